import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { teamActivationApi } from '@/core/api/teamActivationApi';
import { useAuth } from '@/core/auth/useAuth';
import { useForm } from '@/core/hooks/useForm';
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
  const { token } = useAuth();
  const [code, setCode] = useState('');

  async function join(): Promise<void> {
    if (!token || !code.trim()) return;
    const { teamMemberName } = await teamActivationApi.redeem(token, code.trim());
    void showDialog({
      title: t('joinTeam.successTitle'),
      message: t('joinTeam.successBody', { name: teamMemberName }),
      buttons: [{ label: t('common.ok'), onPress: () => navigation.isFocused() && navigation.popTo('Rooms') }],
    });
  }
  const form = useForm({ send: join, fallback: t('joinTeam.error') });

  return (
    <FormPage centred>
      <Text color="secondary" style={styles.centred}>
        {t('joinTeam.intro')}
      </Text>
      <TextField
        value={code}
        onChangeText={(text) => {
          setCode(text.toUpperCase());
          form.clear();
        }}
        placeholder={t('joinTeam.placeholder')}
        autoFocus
        autoCapitalize="characters"
        autoCorrect={false}
        returnKeyType="go"
        onSubmitEditing={() => void form.submit()}
        style={[styles.centred, styles.code]}
      />
      <ErrorLine error={form.error} />
      <Button label={t('joinTeam.submit')} loading={form.busy} onPress={() => void form.submit()} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  centred: { textAlign: 'center' },
  code: { fontSize: 22, letterSpacing: 4 },
});
