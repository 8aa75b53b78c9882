import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AuthUser } from '@/core/api/records/account';
import { useAuth } from '@/core/auth/useAuth';
import { useSend } from '@/core/hooks/useSend';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { Section } from '@/core/ui/Section';

export function NameField({ user }: { user: AuthUser }) {
  const { t } = useTranslation();
  const { setDisplayName } = useAuth();
  const { busy, send } = useSend(t('profile.errorSaveName'));
  /** Until something is typed, the field follows the account, also when another phone changes the name. */
  const [typed, setTyped] = useState<string | null>(null);
  const shown = typed ?? user.display_name ?? '';
  const name = shown.trim();
  const isNew = name !== '' && name !== user.display_name;

  const save = () =>
    send(
      () => setDisplayName(name),
      () => setTyped((now) => (now === typed ? null : now)),
    );

  return (
    <Section title={t('profile.nameLabel')}>
      <View style={styles.row}>
        <TextField
          value={shown}
          onChangeText={setTyped}
          placeholder={t('profile.namePlaceholder')}
          accessibilityLabel={t('profile.nameLabel')}
          autoCorrect={false}
          returnKeyType="done"
          onSubmitEditing={() => isNew && save()}
          style={styles.field}
        />
        <Button label={t('common.save')} loading={busy} disabled={!isNew} onPress={save} style={styles.save} />
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  // Beside the button where a name has room there; a button below takes the whole line.
  field: { minWidth: 0, flexBasis: 160, flexGrow: 99 },
  save: { flexGrow: 1 },
});
