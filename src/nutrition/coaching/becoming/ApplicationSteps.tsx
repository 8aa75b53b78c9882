import { Fragment } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Press } from '@/core/ui/Press';
import { ChoiceGroup } from '@/core/ui/fields/ChoiceGroup';
import { LabelledField } from '@/core/ui/fields/LabelledField';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { toggled } from '@/core/ui/fields/toggled';
import { hasIdentity, isComplete, requiredPapers } from './applicationForm';
import { COACH_QUALIFICATION_TYPES } from './qualifications';
import type { Application } from './useApplication';

const GREEN = { light: '#15803d', dark: '#4ade80' };

function Heading({ title, detail }: { title: string; detail: string }) {
  return (
    <View style={styles.heading}>
      <Text variant="h3">{title}</Text>
      <Text color="secondary" style={styles.small}>
        {detail}
      </Text>
    </View>
  );
}

function Back({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  return <Button variant="ghost" label={t('nutrition.coachAppBack')} onPress={onPress} />;
}

export function IdentityStep({ form, change, leaveIdentity }: Application) {
  const { t } = useTranslation();
  return (
    <>
      <Heading title={t('nutrition.coachAppInfoTitle')} detail={t('nutrition.coachAppInfoSub')} />
      <LabelledField
        label={`${t('nutrition.coachAppFirstName')} *`}
        placeholder={t('nutrition.coachAppFirstNamePh')}
        autoComplete="given-name"
        value={form.firstName}
        onChangeText={(firstName) => change({ firstName })}
      />
      <LabelledField
        label={`${t('nutrition.coachAppLastName')} *`}
        placeholder={t('nutrition.coachAppLastNamePh')}
        autoComplete="family-name"
        value={form.lastName}
        onChangeText={(lastName) => change({ lastName })}
      />
      <LabelledField
        label={`${t('nutrition.coachAppEmail')} *`}
        placeholder={t('nutrition.coachAppEmailPh')}
        keyboardType="email-address"
        autoCapitalize="none"
        autoComplete="email"
        value={form.email}
        onChangeText={(email) => change({ email })}
      />
      <LabelledField
        label={`${t('nutrition.coachAppPhone')} *`}
        placeholder={t('nutrition.coachAppPhonePh')}
        keyboardType="phone-pad"
        autoComplete="tel"
        value={form.phone}
        onChangeText={(phone) => change({ phone })}
      />
      <Button label={t('nutrition.coachAppContinue')} disabled={!hasIdentity(form)} onPress={leaveIdentity} />
    </>
  );
}

export function QualificationStep({ form, change, setStep }: Application) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  return (
    <>
      <Heading title={t('nutrition.coachAppQualTitle')} detail={t('nutrition.coachAppQualSub')} />
      <ChoiceGroup
        choices={COACH_QUALIFICATION_TYPES.map((type) => ({ ...type, label: t(type.text) }))}
        chosen={form.qualifications}
        onChoose={(key) => change({ qualifications: toggled(form.qualifications, key) })}
        style={styles.choices}
        choiceStyle={(isChosen) => [
          styles.choice,
          { backgroundColor: colors.surface, borderColor: isChosen ? colors.primary : colors.border },
        ]}
      >
        {(isChosen, { icon, label, needsDiploma }) => (
          <>
            <View style={styles.choiceTexts}>
              <Text color={isChosen ? 'link' : undefined} style={styles.bold}>{`${icon} ${label}`}</Text>
              {needsDiploma ? (
                <Text variant="caption" color="secondary">
                  {t('nutrition.coachAppDiplomaRequired')}
                </Text>
              ) : null}
            </View>
            <View
              style={[
                styles.mark,
                { borderColor: isChosen ? colors.primary : colors.placeholder },
                isChosen && { backgroundColor: colors.primary },
              ]}
            >
              {isChosen ? <Text style={[styles.tick, { color: colors.primaryText }]}>✓</Text> : null}
            </View>
          </>
        )}
      </ChoiceGroup>
      <Button
        label={t('nutrition.coachAppContinue')}
        disabled={form.qualifications.length === 0}
        onPress={() => setStep(3)}
      />
      <Back onPress={() => setStep(1)} />
    </>
  );
}

export function TermsStep({ terms, hasAccepted, isAccepting, acceptCgvAndNext, setStep }: Application) {
  const { colors, isDark } = useTheme();
  const { t } = useTranslation();
  return (
    <>
      <Heading title={t('nutrition.coachAppCgvTitle')} detail={t('nutrition.coachAppCgvSub')} />
      <ScrollView
        nestedScrollEnabled
        style={[styles.terms, { backgroundColor: colors.surface, borderColor: colors.border }]}
        contentContainerStyle={styles.termsContent}
      >
        <Text style={styles.small}>{terms}</Text>
      </ScrollView>
      {hasAccepted ? (
        <>
          <Text style={[styles.accepted, { color: GREEN[isDark ? 'dark' : 'light'] }]}>
            {t('nutrition.coachAppCgvAccepted')}
          </Text>
          <Button label={t('nutrition.coachAppContinue')} onPress={() => setStep(4)} />
        </>
      ) : (
        <Button
          label={t('nutrition.coachAppCgvAccept')}
          loading={isAccepting}
          onPress={acceptCgvAndNext}
        />
      )}
      <Back onPress={() => setStep(2)} />
    </>
  );
}

export function DocumentsStep({ form, choosePaper, isSending, submit, setStep }: Application) {
  const { colors, isDark } = useTheme();
  const { t } = useTranslation();
  return (
    <>
      <Heading title={t('nutrition.coachAppDocsTitle')} detail={t('nutrition.coachAppDocsSub')} />
      {requiredPapers(form.qualifications).map(({ key, icon, text }) => {
        const file = form.papers[key];
        return (
          <Press
            key={key}
            disabled={isSending}
            onPress={() => choosePaper(key)}
            style={[styles.paper, { backgroundColor: colors.surface, borderColor: colors.border }]}
          >
            <Text style={styles.bold}>{`${icon} ${t(text)} *`}</Text>
            {file ? (
              <Text numberOfLines={1} style={[styles.small, { color: GREEN[isDark ? 'dark' : 'light'] }]}>
                {`✅ ${file.name}`}
              </Text>
            ) : (
              <Text color="secondary" style={styles.small}>
                {t('nutrition.coachAppDocHint')}
              </Text>
            )}
          </Press>
        );
      })}
      <View style={[styles.notice, { backgroundColor: `${colors.primary}14` }]}>
        <BoldText text={t('nutrition.coachAppReviewNotice')} />
      </View>
      <Button
        label={t('nutrition.coachAppSubmit')}
        loading={isSending}
        disabled={!isComplete(form)}
        onPress={submit}
      />
      <Back onPress={() => setStep(3)} />
    </>
  );
}

/** What stands between two "**" is bold. */
function BoldText({ text }: { text: string }) {
  return (
    <Text style={styles.small}>
      {text.split('**').map((part, index) =>
        index % 2 === 1 ? (
          <Text key={index} style={[styles.small, styles.bold]}>
            {part}
          </Text>
        ) : (
          <Fragment key={index}>{part}</Fragment>
        ),
      )}
    </Text>
  );
}

const styles = StyleSheet.create({
  heading: { gap: 4 },
  small: { fontSize: 14, lineHeight: 20 },
  bold: { fontWeight: '700' },
  choices: { gap: spacing.md },
  choice: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: spacing.md,
    paddingVertical: 10,
    borderWidth: 1.5,
    borderRadius: radius.md,
  },
  choiceTexts: { flex: 1, minWidth: 0, gap: 2 },
  mark: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center', borderWidth: 2, borderRadius: 12 },
  tick: { fontSize: 13, lineHeight: 17, fontWeight: '700' },
  terms: { maxHeight: 320, flexGrow: 0, borderWidth: 1, borderRadius: radius.md },
  termsContent: { padding: 12 },
  accepted: { paddingVertical: 12, fontWeight: '700', textAlign: 'center' },
  paper: { minHeight: 72, justifyContent: 'center', gap: 4, padding: 12, borderWidth: 1, borderStyle: 'dashed', borderRadius: radius.md },
  notice: { padding: 12, borderRadius: radius.md },
});
