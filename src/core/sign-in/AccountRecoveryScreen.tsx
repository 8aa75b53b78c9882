/*
 * Shows the form on which a user sets up account recovery, by an email address or by a password
 * with a birth date, or puts the question off. The screen holds the state of both methods, and
 * `confirm` checks the chosen one before anything is sent. Saving goes through `send`, which also
 * supplies the busy state and the error shown. Putting it off raises a count kept on the device,
 * and that count decides whether the choice is still offered.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { useSend } from '@/core/hooks/useSend';
import { useFromPhone } from '@/core/hooks/useFromPhone';
import type { ScreenProps } from '@/core/navigation/routes';
import {
  getRecoveryReminderCount,
  incrementRecoveryReminderCount,
  setRecoverySnoozedAt,
} from '@/core/preferences/devicePreferences';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { ChoiceGroup } from '@/core/ui/fields/ChoiceGroup';
import { useTranslation } from '@/i18n';
import { DateField } from '@/core/ui/fields/DateField';
import { checkRecoveryPassword, isEmail, MAX_REMINDERS, type RecoveryPasswordForm } from './recoveryRules';

/**
 * The keys are the faults that `checkRecoveryPassword` reports, so a new fault there needs a text
 * here. `as const` keeps the translation keys as literal types instead of plain strings.
 */
const faultTexts = {
  'short password': 'accountRecovery.errorPasswordTooShort',
  'other confirmation': 'accountRecovery.errorPasswordMismatch',
  'no date': 'accountRecovery.errorDobFormat',
} as const;

export function AccountRecoveryScreen({ navigation }: ScreenProps<'AccountRecovery'>) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { user, setRecoveryEmail, setRecoveryPassword } = useAuth();
  /** How often the question has been put off; null while that is being read. */
  const [reminders] = useFromPhone<number | null>(null, () => getRecoveryReminderCount(user?.id), user?.id);
  // Stays 0 until the count has been read, so the offer to postpone doesn't flash up for someone
  // who has used up the reminders. It can also fall to 0 or below, which is why the page tests for
  // more than 0.
  const remindersLeft = reminders === null ? 0 : MAX_REMINDERS - reminders;
  // The method is kept apart from the two forms. Switching back and forth therefore loses nothing
  // that was typed, although the fields themselves leave the page.
  const [method, setMethod] = useState<'email' | 'password'>('email');
  const [email, setEmail] = useState('');
  const [secret, setSecret] = useState<RecoveryPasswordForm>({ password: '', confirmation: '', birthDate: '' });
  const { busy, error, setError, send } = useSend(t('accountRecovery.errorGeneric'), { inPage: true });

  // Both methods save through here, so they share the same busy state, error line and way back to
  // Rooms.
  const save = (write: () => Promise<void>) => send(write, () => navigation.popTo('Rooms'));

  // A failed check sets its error and returns before `save`, so nothing is sent for input that is
  // known to be wrong.
  function confirm(): void {
    if (method === 'email') {
      // The trimmed text is both checked and sent, so a space left behind by the keyboard's
      // completion neither fails the check nor reaches the service.
      const address = email.trim();
      if (!isEmail(address)) return setError(t('accountRecovery.errorEmail'));
      return save(() => setRecoveryEmail(address));
    }
    // The result holds either a `fault` or a `date`, and the `in` check tells the compiler which.
    // What is sent is `check.date`, not the birth date as it stands in the form.
    const check = checkRecoveryPassword(secret);
    if ('fault' in check) return setError(t(faultTexts[check.fault]));
    return save(() => setRecoveryPassword(secret.password, check.date));
  }

  // Both entries are written under the user's id, or under the shared bare key when there is no
  // user. `allSettled` waits for both and never rejects, so one failed write neither stops the
  // other nor keeps the user on this page.
  async function remindLater(): Promise<void> {
    // Where it can't be noted, on a full phone, the question returns at the next start.
    await Promise.allSettled([incrementRecoveryReminderCount(user?.id), setRecoverySnoozedAt(user?.id)]);
    navigation.popTo('Rooms');
  }

  return (
    <FormPage>
      <View style={styles.heading}>
        <Text style={styles.shield}>🛡️</Text>
        <Text accessibilityRole="header" style={styles.title}>
          {t('accountRecovery.title')}
        </Text>
        <Text color="secondary" style={styles.centredText}>
          {t('accountRecovery.subtitle')}
        </Text>
      </View>
      <ChoiceGroup
        choices={[
          { key: 'email', label: t('accountRecovery.emailOption') },
          { key: 'password', label: t('accountRecovery.passwordOption') },
        ]}
        chosen={method}
        disabled={busy}
        onChoose={(option) => {
          // Only the method changes here. The error is cleared along with it, because it speaks of
          // the fields that are about to disappear.
          setMethod(option);
          setError(null);
        }}
        style={styles.options}
        choiceStyle={(isChosen) => [
          styles.option,
          { borderColor: isChosen ? colors.primary : colors.border },
          isChosen && { backgroundColor: `${colors.primary}18` },
        ]}
      >
        {(isChosen, { label }) => (
          <Text variant="subtitle" color={isChosen ? 'link' : undefined} style={styles.centredText}>
            {label}
          </Text>
        )}
      </ChoiceGroup>
      {method === 'email' ? (
        <TextField
          value={email}
          onChangeText={setEmail}
          placeholder={t('accountRecovery.emailPlaceholder')}
          accessibilityLabel={t('accountRecovery.emailOption')}
          keyboardType="email-address"
          autoCapitalize="none"
          autoComplete="email"
          editable={!busy}
        />
      ) : (
        <PasswordFields form={secret} onChange={setSecret} editable={!busy} />
      )}
      <ErrorLine error={error} />
      <Button label={t(busy ? 'accountRecovery.saving' : 'accountRecovery.confirm')} loading={busy} onPress={confirm} />
      {remindersLeft > 0 && (
        <Text
          variant="caption"
          color="secondary"
          accessibilityRole="button"
          disabled={busy}
          style={styles.later}
          onPress={() => void remindLater()}
        >
          {t('accountRecovery.remindLater', { count: remindersLeft })}
        </Text>
      )}
    </FormPage>
  );
}

/**
 * The fields keep no state of their own: what they show comes from `form`, and each change goes
 * back to the screen.
 */
interface PasswordFieldsProps {
  form: RecoveryPasswordForm;
  /**
   * Receives the whole form with one field replaced, not just the field that changed, so it can be
   * the state setter itself.
   */
  onChange: (form: RecoveryPasswordForm) => void;
  /**
   * False while a save is running, so that what is shown stays what was sent.
   */
  editable: boolean;
}

/**
 * Each handler copies the `form` of the current render and overwrites one field. A further field
 * has to follow the same pattern, or the others would be lost from the state.
 */
function PasswordFields({ form, onChange, editable }: PasswordFieldsProps) {
  const { t } = useTranslation();
  return (
    <>
      <TextField
        value={form.password}
        onChangeText={(password) => onChange({ ...form, password })}
        placeholder={t('accountRecovery.passwordPlaceholder')}
        secureTextEntry
        autoCapitalize="none"
        editable={editable}
      />
      <TextField
        value={form.confirmation}
        onChangeText={(confirmation) => onChange({ ...form, confirmation })}
        placeholder={t('accountRecovery.confirmPasswordPlaceholder')}
        secureTextEntry
        autoCapitalize="none"
        editable={editable}
      />
      <DateField
        value={form.birthDate}
        onChange={(birthDate) => onChange({ ...form, birthDate })}
        placeholder={t('accountRecovery.dobPlaceholder')}
        editable={editable}
      />
      <Text variant="caption" color="secondary">
        {t('accountRecovery.dobHint')}
      </Text>
    </>
  );
}

/**
 * Only what doesn't depend on the theme or on the choice stands here; the colours of an option are
 * added where it is drawn. With `flex: 1` the two options share the row equally, whatever the
 * length of their labels.
 */
const styles = StyleSheet.create({
  heading: { alignItems: 'center', gap: spacing.sm },
  shield: { fontSize: 48 },
  title: { fontSize: 22, fontWeight: '700', textAlign: 'center' },
  centredText: { textAlign: 'center' },
  options: { flexDirection: 'row', gap: spacing.sm },
  option: {
    flex: 1,
    justifyContent: 'center',
    padding: spacing.md,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  later: { textAlign: 'center', padding: spacing.sm },
});
