import { StyleSheet, View } from 'react-native';
import { contextTypeDefinition, contextTypes } from '@/core/format/contextTypes';
import { formatDateInputDDMMYYYY } from '@/core/format/dates';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { LabelledField } from '@/core/ui/fields/LabelledField';
import { RoamingMascot } from '@/core/ui/RoamingMascot';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { FormScrollView } from '@/platform/layout/FormScrollView';
import { EventFields } from './EventFields';
import { useTicketForm } from './useTicketForm';

const ABOVE_KEYBOARD = 80;

const codeField = { autoCapitalize: 'characters', autoCorrect: false } as const;

export function AddTicketScreen(props: ScreenProps<'AddTicket'>) {
  const { t } = useTranslation();
  const { form, change, submit, submitting, error, browseDate } = useTicketForm(props);
  const type = contextTypeDefinition(t, form.contextType);
  const isEvent = type.key === 'other';
  const editable = !submitting;
  const dateField = { keyboardType: 'number-pad', maxLength: 10, editable } as const;

  return (
    <Screen>
      <FormScrollView bottomOffset={ABOVE_KEYBOARD} contentContainerStyle={styles.form}>
        <Text variant="caption" color="secondary">
          {t('addTicket.joinVia')}
        </Text>
        <ChoiceChips
          label={t('addTicket.joinVia')}
          choices={contextTypes(t)}
          chosen={type.key}
          onChoose={(contextType) => change({ contextType, eventType: '' })}
          disabled={submitting}
        />
        <View style={styles.intro}>
          <RoamingMascot accessory={type.icon} />
          <Text variant="subtitle" color="secondary" style={styles.introText}>
            {type.hasAutoStatusLookup ? t('addTicket.introAuto') : t('addTicket.introManual', { label: type.label })}
          </Text>
        </View>
        {isEvent ? <EventFields form={form} onChange={change} editable={editable} /> : null}
        <LabelledField
          {...codeField}
          label={isEvent ? t('addTicket.eventNameLabel') : type.refLabel}
          placeholder={isEvent ? t('addTicket.eventNamePlaceholder') : type.refPlaceholder}
          value={form.reference}
          onChangeText={(reference) => change({ reference })}
          editable={editable}
        />
        <View style={styles.pair}>
          <View style={styles.half}>
            <LabelledField
              {...dateField}
              label={t('addTicket.dateLabel')}
              placeholder={t('addTicket.datePlaceholder')}
              value={form.date}
              onChangeText={(text) => change({ date: formatDateInputDDMMYYYY(text) })}
            />
          </View>
          <View style={styles.half}>
            <LabelledField
              {...dateField}
              label={t('addTicket.endDateLabel')}
              placeholder={t('addTicket.endDatePlaceholder')}
              value={form.endDate}
              onChangeText={(text) => change({ endDate: formatDateInputDDMMYYYY(text) })}
            />
          </View>
        </View>
        {isEvent ? null : (
          <>
            <LabelledField
              label={t('addTicket.pnrLabel')}
              placeholder="ABC123"
              value={form.bookingReference}
              onChangeText={(bookingReference) => change({ bookingReference })}
              editable={editable}
            />
            <LabelledField
              {...codeField}
              label={t('addTicket.seatLabel')}
              placeholder="14C"
              value={form.seat}
              onChangeText={(seat) => change({ seat })}
              editable={editable}
            />
          </>
        )}
        <ErrorLine error={error} />
        {browseDate ? (
          <Button
            variant="ghost"
            label={t('addTicket.browseActiveFlights')}
            onPress={() => props.navigation.navigate('FlightBrowser', { date: browseDate })}
          />
        ) : null}
        <Button label={t('addTicket.submit')} loading={submitting} onPress={submit} />
      </FormScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  form: { padding: spacing.md, paddingBottom: spacing.xl, gap: spacing.md },
  intro: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  introText: { flex: 1 },
  pair: { flexDirection: 'row', alignItems: 'flex-end', gap: spacing.sm },
  half: { flex: 1 },
});
