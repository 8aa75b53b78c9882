import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { KeyboardAvoidingView } from '@/platform/layout/KeyboardAvoidingView';
import { messagesApi } from '@/core/api/messagesApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Avatar } from '@/core/ui/Avatar';
import { Button } from '@/core/ui/Button';
import { eachContained } from '@/core/ui/Contained';
import { showDialog } from '@/core/ui/over/dialog';
import { showError, useShownError } from '@/core/ui/over/showError';
import { EmptyState } from '@/core/ui/EmptyState';
import { SCREENS_KEPT } from '@/core/ui/ListPage';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { PendingPage } from '@/core/ui/Pending';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { toggled } from '@/core/ui/fields/toggled';
import { ChoiceRow } from './ChoiceRow';
import { copyOnce } from './copies';
import { forwardRows, roomIcon, roomLabel, type ForwardRow, type ForwardTargetLists } from './forwardTargets';

const nothing: ForwardTargetLists = { rooms: [], dms: [] };

/** Sends a message, a contact or a text to several conversations at once. */
export function ForwardMessageScreen({ route, navigation }: ScreenProps<'ForwardMessage'>) {
  const { shareContact } = route.params;
  const { colors } = useTheme();
  const { t } = useTranslation();
  const userId = useAuth().user?.id;
  const { busy, send } = useSend(t('forwardMessage.errorSend'));
  const { data: targets, failure, isLoading, reload } = useLoaded(['forward targets'], messagesApi.forwardTargets, {
    onFocus: false,
  });
  useShownError(failure, t('forwardMessage.errorLoad'));
  const [filter, setFilter] = useState('');
  const [roomIds, setRoomIds] = useState<number[]>([]);
  const [dmRoomIds, setDmRoomIds] = useState<number[]>([]);
  const count = roomIds.length + dmRoomIds.length;

  const forward = () =>
    send(
      copyOnce(userId, route.key, route.params, { roomIds, dmRoomIds }),
      (copies) => {
        if (copies === 0) return showError(t('forwardMessage.errorSend'));
        void showDialog({
          title: t(shareContact ? 'forwardMessage.sentTitleContact' : 'forwardMessage.sentTitle'),
          message: t('forwardMessage.sentBody', { count: copies }),
        });
        // The user may have left meanwhile.
        if (navigation.isFocused()) navigation.goBack();
      },
    );

  function drawRow(row: ForwardRow) {
    switch (row.kind) {
      case 'header':
        return (
          <Text accessibilityRole="header" color="secondary" style={styles.header}>
            {row.text}
          </Text>
        );
      case 'room': {
        const { room_id } = row.room;
        const icon = roomIcon(t, row.room);
        return (
          <ChoiceRow
            label={roomLabel(t, row.room)}
            chosen={roomIds.includes(room_id)}
            onToggle={() => setRoomIds((before) => toggled(before, room_id))}
          >
            {icon ? <Text>{icon}</Text> : null}
          </ChoiceRow>
        );
      }
      case 'dm': {
        const { room_id, other_user_id, other_display_name, other_avatar_url } = row.dm;
        return (
          <ChoiceRow
            label={other_display_name || `#${other_user_id}`}
            chosen={dmRoomIds.includes(room_id)}
            onToggle={() => setDmRoomIds((before) => toggled(before, room_id))}
          >
            <Avatar userId={other_user_id} displayName={other_display_name} avatarUrl={other_avatar_url} size={32} />
          </ChoiceRow>
        );
      }
    }
  }

  if (!targets && (isLoading || !failure)) return <PendingPage />;
  return (
    <Screen>
      <KeyboardAvoidingView behavior="padding" automaticOffset style={styles.fill}>
        <TextField
          value={filter}
          onChangeText={setFilter}
          placeholder={t('forwardMessage.searchPlaceholder')}
          returnKeyType="search"
          style={styles.search}
        />
        <FlatList
          windowSize={SCREENS_KEPT}
          data={forwardRows(t, targets ?? nothing, filter)}
          keyExtractor={({ key }) => key}
          renderItem={eachContained(({ item }) => drawRow(item))}
          extraData={[roomIds, dmRoomIds]}
          keyboardShouldPersistTaps="handled"
          ListEmptyComponent={
            failure ? <LoadFailure onRetry={reload} /> : <EmptyState text={t('forwardMessage.empty')} />
          }
          contentContainerStyle={styles.list}
        />
        <View style={[styles.footer, { backgroundColor: colors.surface, borderTopColor: colors.border }]}>
          <Button
            label={count > 0 ? t('forwardMessage.sendCount', { count }) : t('forwardMessage.send')}
            disabled={count === 0}
            loading={busy}
            onPress={forward}
          />
        </View>
      </KeyboardAvoidingView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  search: { margin: spacing.md, marginBottom: 0 },
  list: { flexGrow: 1, gap: spacing.sm, padding: spacing.md },
  header: { marginTop: spacing.sm, fontSize: 14, fontWeight: '600' },
  footer: { padding: spacing.md, borderTopWidth: StyleSheet.hairlineWidth },
});
