/*
 * Redeems an invite code and goes where the result leads: to a private chat, to a room, or, after
 * a follow request, through a dialog to the room list. useForm runs join for both the key and the
 * button and supplies the error and the busy state. join passes the redemption to enter, which
 * chooses the way by its type.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { invitesApi } from '@/core/api/invitesApi';
import type { InviteRedemption } from '@/core/api/records/rooms';
import { useAuth } from '@/core/auth/useAuth';
import { useForm } from '@/core/hooks/useForm';
import { useLatestRequest } from '@/core/hooks/useLatestRequest';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { FormScrollView } from '@/platform/layout/FormScrollView';

export function JoinByCodeScreen({ navigation }: ScreenProps<'JoinByCode'>) {
  const { t } = useTranslation();
  const { token } = useAuth();
  const beginRequest = useLatestRequest();
  const [code, setCode] = useState('');

  async function follow(status: string): Promise<void> {
    // The status only chooses the words: these two say that nothing new was sent, and any other
    // counts as a request just sent.
    const isKnown = status === 'already_following' || status === 'already_pending';
    await showDialog({
      title: t(isKnown ? 'joinByCode.followAlreadyTitle' : 'joinByCode.followSentTitle'),
      message: t(isKnown ? 'joinByCode.followAlreadyBody' : 'joinByCode.followSentBody'),
    });
    navigation.popTo('Rooms');
  }

  // Chat and room replace this screen, so going back doesn't lead to a code that has been
  // redeemed.
  function enter(redemption: InviteRedemption): void {
    if (redemption.type === 'private') {
      const { dmRoomId, otherUserId } = redemption;
      navigation.replace('DmChat', { dmRoomId, otherUserId, otherDisplayName: null });
    } else if (redemption.type === 'follow_request') {
      // Not awaited, so join ends while the dialog may still be open.
      void follow(redemption.status);
    } else {
      const { id, flight_number, flight_date, context_type } = redemption.room;
      navigation.replace('Room', {
        roomId: id,
        flightNumber: flight_number,
        flightDate: flight_date,
        contextType: context_type,
      });
    }
  }

  async function join(): Promise<void> {
    // Spaces around a pasted code are dropped: ' AB12 ' goes out as 'AB12'. Spaces alone send
    // nothing.
    const typed = code.trim();
    if (!token || !typed) return;
    const isLatest = beginRequest();
    // A failure isn't caught here; it rejects join, and so reaches useForm.
    const redemption = await invitesApi.redeem(token, typed);
    // An outdated answer moves no screen, though its code has been redeemed.
    if (isLatest()) enter(redemption);
  }
  const form = useForm({ send: join, fallback: t('joinByCode.error') });

  return (
    <Screen>
      <FormScrollView contentContainerStyle={styles.page}>
        <Text color="secondary" style={styles.intro}>
          {t('joinByCode.intro')}
        </Text>
        <TextField
          value={code}
          onChangeText={(text) => {
            setCode(text);
            // The error belongs to the code before this edit.
            form.clear();
          }}
          placeholder={t('joinByCode.placeholder')}
          autoFocus
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="go"
          onSubmitEditing={() => void form.submit()}
          style={styles.code}
        />
        <ErrorLine error={form.error} />
        <Button label={t('joinByCode.submit')} loading={form.busy} onPress={() => void form.submit()} />
      </FormScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, justifyContent: 'center', padding: spacing.lg, gap: spacing.md },
  intro: { textAlign: 'center' },
  code: { fontSize: 20, letterSpacing: 2, textAlign: 'center' },
});
