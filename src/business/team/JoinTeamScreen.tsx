/*
 * Lets a signed-in person join a team by typing a code. The code is redeemed through useSend,
 * which also supplies the busy state and the error shown above the button. On success a dialog
 * names the member, and closing it leads back to 'Rooms'.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { attendanceApi } from '../attendance/attendanceApi';
import { teamActivationApi } from './teamActivationApi';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { Button } from '@/core/ui/Button';
import { showDialog } from '@/core/ui/over/dialog';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';

export function JoinTeamScreen({ navigation }: ScreenProps<'JoinTeam'>) {
  const { t } = useTranslation();
  const [code, setCode] = useState('');

  const { busy, error, setError, send } = useSend(t('joinTeam.error'), { inPage: true });

  function join(): void {
    // Spaces around the code are dropped, and a blank entry ends here without a request or an
    // error. The same trimmed text is sent and used to identify the attempt.
    const typed = code.trim();
    if (!typed) return;
    // Navigation waits for the dialog to close and then happens only if this screen still has the
    // focus, so someone who has moved on is not pulled back.
    send(
      (token) => teamActivationApi.redeem(token, typed),
      ({ teamMemberName }) =>
        void showDialog({
          title: t('joinTeam.successTitle'),
          message: t('joinTeam.successBody', { name: teamMemberName }),
        }).then(() => navigation.isFocused() && navigation.popTo('Rooms')),
      {
        attempt: {
          place: 'team code',
          of: [typed],
          // Asks the attendance status whether the account belongs to a team by now. A member is
          // returned with teamMemberName, the field that the success handler reads; no member
          // gives an empty list.
          async find(token) {
            const { member } = await attendanceApi.getStatus(token);
            return member ? [{ id: member.name, teamMemberName: member.name }] : [];
          },
        },
      },
    );
  }

  return (
    <FormPage centred>
      <Text color="secondary" style={styles.centred}>
        {t('joinTeam.intro')}
      </Text>
      <TextField
        value={code}
        onChangeText={(text) => {
          // Typed letters are raised here because autoCapitalize only guides the on-screen
          // keyboard; pasted text and hardware keys go past it. Any edit also clears the last
          // error.
          setCode(text.toUpperCase());
          setError(null);
        }}
        placeholder={t('joinTeam.placeholder')}
        autoFocus
        autoCapitalize="characters"
        autoCorrect={false}
        returnKeyType="go"
        onSubmitEditing={join}
        style={[styles.centred, styles.code]}
      />
      <ErrorLine error={error} />
      <Button label={t('joinTeam.submit')} loading={busy} onPress={join} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  centred: { textAlign: 'center' },
  code: { fontSize: 22, letterSpacing: 4 },
});
