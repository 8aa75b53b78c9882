import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { errorMessage } from '@/core/api/errorTexts';
import type { AuthUser } from '@/core/api/records/account';
import { useAuth } from '@/core/auth/useAuth';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { showDialog } from '@/core/ui/over/dialog';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { Section } from '@/core/ui/Section';

export function NameField({ user }: { user: AuthUser }) {
  const { t } = useTranslation();
  const { setDisplayName } = useAuth();
  const { busy, run } = useBusyAction();
  const [typed, setTyped] = useState(user.display_name ?? '');
  const name = typed.trim();
  const isNew = name !== '' && name !== user.display_name;

  const save = () =>
    run(
      () => setDisplayName(name),
      (failure) =>
        void showDialog({ title: t('common.error'), message: errorMessage(failure, t('profile.errorSaveName')) }),
    );

  return (
    <Section title={t('profile.nameLabel')}>
      <View style={styles.row}>
        <TextField
          value={typed}
          onChangeText={setTyped}
          placeholder={t('profile.namePlaceholder')}
          accessibilityLabel={t('profile.nameLabel')}
          autoCorrect={false}
          returnKeyType="done"
          onSubmitEditing={() => isNew && !busy && void save()}
          style={styles.field}
        />
        <Button label={t('common.save')} loading={busy} disabled={!isNew} onPress={() => void save()} />
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.sm },
  field: { flex: 1, minWidth: 0 },
});
