import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { dmApi } from '@/core/api/dmApi';
import { invitesApi } from './invitesApi';
import type { InviteRedemption } from '@/core/api/records/rooms';
import { isSilent } from '@/core/api/unanswered';
import { useLatestRequest } from '@/core/hooks/useLatestRequest';
import { useSend } from '@/core/hooks/useSend';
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

/** What a private code opens. */
async function openedChats(token: string) {
  const { rooms } = await dmApi.rooms(token);
  return rooms.map(({ id, other_user_id }) => ({ id, type: 'private' as const, dmRoomId: id, otherUserId: other_user_id }));
}

/**
 * Whoever is in a room already is let in again. A private code is used up by then, so its refusal says nothing: there
 * is a new conversation if it was this phone that used it.
 */
const redeemedOrOpened = (token: string, code: string) =>
  invitesApi.redeem(token, code).then(
    (redemption) => [{ id: code, ...redemption }],
    (refusal: unknown) => {
      if (isSilent(refusal)) throw refusal;
      return openedChats(token);
    },
  );

export function JoinByCodeScreen({ navigation, route }: ScreenProps<'JoinByCode'>) {
  const { t } = useTranslation();
  const beginRequest = useLatestRequest();
  const { busy, error, setError, send } = useSend(t('joinByCode.error'), { inPage: true });
  const [code, setCode] = useState('');

  async function follow(status: string): Promise<void> {
    const isKnown = status === 'already_following' || status === 'already_pending';
    await showDialog({
      title: t(isKnown ? 'joinByCode.followAlreadyTitle' : 'joinByCode.followSentTitle'),
      message: t(isKnown ? 'joinByCode.followAlreadyBody' : 'joinByCode.followSentBody'),
    });
    navigation.popTo('Rooms');
  }

  function enter(redemption: InviteRedemption): void {
    if (redemption.type === 'private') {
      const { dmRoomId, otherUserId } = redemption;
      navigation.replace('DmChat', { dmRoomId, otherUserId, otherDisplayName: null });
    } else if (redemption.type === 'follow_request') {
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

  function join(): void {
    const typed = code.trim();
    if (!typed) return;
    // Who has left the page meanwhile stays where they are.
    const isStillHere = beginRequest();
    send(
      (token) => invitesApi.redeem(token, typed),
      (redemption) => isStillHere() && enter(redemption),
      {
        attempt: {
          place: `code on ${route.key}`,
          of: [typed],
          find: (token, known) => (known ? redeemedOrOpened(token, typed) : openedChats(token)),
        },
      },
    );
  }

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
            setError(null);
          }}
          placeholder={t('joinByCode.placeholder')}
          autoFocus
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="go"
          onSubmitEditing={join}
          style={styles.code}
        />
        <ErrorLine error={error} />
        <Button label={t('joinByCode.submit')} loading={busy} onPress={join} />
      </FormScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, justifyContent: 'center', padding: spacing.lg, gap: spacing.md },
  intro: { textAlign: 'center' },
  code: { fontSize: 20, letterSpacing: 2, textAlign: 'center' },
});
