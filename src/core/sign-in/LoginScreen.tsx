import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { type ContextTypeKey, contextTypeDefinition, contextTypes } from '@/core/format/contextTypes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { ChoiceGroup } from '@/core/ui/fields/ChoiceGroup';
import { DateField } from '@/core/ui/fields/DateField';
import { HandleField, handleOf } from './HandleField';
import { Mascot } from './Mascot';
import { NoDeviceLockPanel, Panel } from './NoDeviceLockPanel';
import { useSignUp } from './useSignUp';

/** Makes the account of this phone, or opens the one that waits behind its lock. */
export function LoginScreen() {
  const { isLocked } = useAuth();
  return (
    <FormPage centred>
      <Mascot size={136} />
      {isLocked ? <UnlockForm /> : <SignUpForm />}
    </FormPage>
  );
}

function UnlockForm() {
  const { t } = useTranslation();
  const { pendingDisplayName } = useAuth();
  const { unlock, busy, error } = useSignUp();
  return (
    <>
      <Heading title={pendingDisplayName || 'Orvane'} subtitle={t('login.unlockSubtitle')} />
      <Text variant="caption" color="secondary" style={styles.centredText}>
        {t('login.unlockHint')}
      </Text>
      <ErrorLine error={error} />
      <Button label={t('login.unlock')} loading={busy} onPress={unlock} />
    </>
  );
}

function SignUpForm() {
  const { t } = useTranslation();
  const form = useSignUp();
  const [contextType, setContextType] = useState<ContextTypeKey>('flight');
  return (
    <>
      <Heading title={contextTypeDefinition(t, contextType).appName} subtitle={t('login.createSubtitle')} />
      <ContextTypeChips chosen={contextType} onChoose={setContextType} disabled={form.busy} />
      <HandleField
        value={form.handle}
        onChange={form.changeHandle}
        placeholder={t('login.namePlaceholder')}
        editable={!form.busy}
        onSubmit={form.create}
      />
      {(form.obstacle === 'nameTaken' || form.obstacle === 'nameMaybeOwn') && <NameTakenPanel form={form} />}
      {form.obstacle === 'noDeviceLock' && (
        <NoDeviceLockPanel busy={form.busy} onSkip={form.createWithoutDeviceLock} onSetUp={form.goOn} />
      )}
      <ErrorLine error={form.error} />
      {form.obstacle === null && (
        <Button label={t('login.createAccount')} loading={form.busy} onPress={form.create} />
      )}
    </>
  );
}

function Heading({ title, subtitle }: { title: string; subtitle: string }) {
  return (
    <View style={styles.heading}>
      <Text variant="title" accessibilityRole="header" style={styles.centredText}>
        {title}
      </Text>
      <Text variant="subtitle" color="secondary" style={styles.centredText}>
        {subtitle}
      </Text>
    </View>
  );
}

interface ContextTypeChipsProps {
  chosen: ContextTypeKey;
  onChoose: (key: ContextTypeKey) => void;
  disabled: boolean;
}

function ContextTypeChips({ chosen, onChoose, disabled }: ContextTypeChipsProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <View style={styles.chips}>
      <Text variant="caption" color="secondary">
        {t('login.joinVia')}
      </Text>
      <ChoiceGroup
        choices={contextTypes(t).map((type) => ({ ...type, label: `${type.appName}, ${type.label}` }))}
        {...{ chosen, onChoose, disabled }}
        style={styles.chips}
        choiceStyle={(isChosen) => [
          styles.chip,
          { borderColor: isChosen ? colors.primary : colors.border },
          isChosen && { backgroundColor: `${colors.primary}18` },
        ]}
      >
        {(isChosen, { icon, appName }) => (
          <>
            <Text style={styles.chipIcon}>{icon}</Text>
            <Text color={isChosen ? 'link' : undefined}>{appName}</Text>
          </>
        )}
      </ChoiceGroup>
    </View>
  );
}

type SignUp = ReturnType<typeof useSignUp>;

function NameTakenPanel({ form }: { form: SignUp }) {
  const { t } = useTranslation();
  const body = form.obstacle === 'nameMaybeOwn' ? 'login.nameMaybeOwnBody' : 'login.nameTakenBody';
  return (
    <Panel title={t('login.nameTakenTitle')} body={t(body, { name: handleOf(form.handle) })}>
      <DateField
        value={form.birthDate}
        onChange={form.setBirthDate}
        placeholder={t('login.dobPlaceholder')}
        editable={!form.busy}
      />
      <Button label={t('login.continueWithName')} loading={form.busy} onPress={form.createWithBirthDate} />
    </Panel>
  );
}

const styles = StyleSheet.create({
  heading: { gap: spacing.xs },
  centredText: { textAlign: 'center' },
  chips: { gap: spacing.sm },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  chipIcon: { fontSize: 20 },
});
