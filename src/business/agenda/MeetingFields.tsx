import { StyleSheet, View } from 'react-native';
import { withPlainDigits } from '@/core/format/numbers';
import { spacing } from '@/core/theme/scales';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { Labelled, LabelledField } from '@/core/ui/fields/LabelledField';
import { useTranslation } from '@/i18n';
import type { MeetingForm } from './meetingForm';
import { MEETING_STATUSES, MEETING_TYPES } from './meetings';

interface MeetingFieldsProps {
  form: MeetingForm;
  onChange: (changes: Partial<MeetingForm>) => void;
  disabled: boolean;
}

export function MeetingFields({ form, onChange, disabled }: MeetingFieldsProps) {
  const { t } = useTranslation();
  const field = (name: keyof MeetingForm) => ({
    value: form[name],
    onChangeText: (text: string) => onChange({ [name]: text }),
    editable: !disabled,
  });
  const moment = (name: 'meeting_date' | 'start_time' | 'end_time') => ({
    ...field(name),
    onChangeText: (text: string) => onChange({ [name]: withPlainDigits(text) }),
  });
  return (
    <>
      <LabelledField label={`${t('agenda.fieldTitle')} *`} placeholder={t('agenda.fieldTitle')} {...field('title')} />
      <LabelledField
        label={`${t('agenda.fieldDate')} *`}
        placeholder={t('agenda.datePlaceholder')}
        autoCorrect={false}
        {...moment('meeting_date')}
      />
      <View style={styles.times}>
        <View style={styles.time}>
          <LabelledField label={`${t('agenda.fieldStartTime')} *`} placeholder="HH:MM" {...moment('start_time')} />
        </View>
        <View style={styles.time}>
          <LabelledField label={t('agenda.fieldEndTime')} placeholder="HH:MM" {...moment('end_time')} />
        </View>
      </View>
      <Labelled label={t('agenda.fieldType')}>
        <ChoiceChips
          label={t('agenda.fieldType')}
          choices={Object.entries(MEETING_TYPES).map(([key, { icon, label }]) => ({ key, icon, label: t(label) }))}
          chosen={form.meeting_type}
          onChoose={(meeting_type) => onChange({ meeting_type })}
          disabled={disabled}
        />
      </Labelled>
      <Labelled label={t('agenda.fieldStatus')}>
        <ChoiceChips
          label={t('agenda.fieldStatus')}
          choices={Object.entries(MEETING_STATUSES).map(([key, { label }]) => ({ key, label: t(label) }))}
          chosen={form.status}
          onChoose={(status) => onChange({ status })}
          disabled={disabled}
        />
      </Labelled>
      <LabelledField
        label={t('agenda.fieldLocation')}
        placeholder={t('agenda.locationPlaceholder')}
        {...field('location')}
      />
      <LabelledField label={t('agenda.fieldContactName')} placeholder="Camille Roche" {...field('contact_name')} />
      <LabelledField
        label={t('agenda.fieldContactEmail')}
        placeholder="camille@exemple.example"
        keyboardType="email-address"
        autoCapitalize="none"
        autoCorrect={false}
        {...field('contact_email')}
      />
      <LabelledField
        label={t('agenda.fieldContactPhone')}
        placeholder="+33 6 …"
        keyboardType="phone-pad"
        {...field('contact_phone')}
      />
      <LabelledField
        label={t('agenda.fieldDescription')}
        placeholder={t('agenda.descriptionPlaceholder')}
        multiline
        numberOfLines={3}
        {...field('description')}
      />
      <LabelledField
        label={t('agenda.fieldNotes')}
        placeholder={t('agenda.notesPlaceholder')}
        multiline
        numberOfLines={3}
        {...field('notes')}
      />
    </>
  );
}

const styles = StyleSheet.create({
  times: { flexDirection: 'row', gap: spacing.md },
  time: { flex: 1, minWidth: 0 },
});
