import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { errorMessage } from '@/core/api/errorTexts';
import type { ShabbatSettings, ShabbatUpcoming } from './records';
import { isolated } from '@/core/format/direction';
import { shareText } from '@/core/links/shareText';
import { spacing } from '@/core/theme/scales';
import { AddressSearchField } from '@/core/ui/fields/AddressSearchField';
import { Button } from '@/core/ui/Button';
import { Contained } from '@/core/ui/Contained';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { FormPage } from '@/core/ui/FormPage';
import { PendingPage } from '@/core/ui/Pending';
import { Section } from '@/core/ui/Section';
import { SwitchRow } from '@/core/ui/fields/SwitchRow';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { buildShareText, placeTime } from './shareTimes';
import { useShabbat } from './useShabbat';

/** When Shabbat begins and ends here, with a reminder. */
export function ShabbatScreen() {
  const { t } = useTranslation();
  const shabbat = useShabbat();
  const { data, failure, reload } = shabbat.loaded;

  if (!data) return <PendingPage failure={failure} reload={reload} fallback={t('shabbat.errorLoad')} />;
  const { settings, upcoming } = data;
  const hasPlace = typeof settings.shabbat_lat === 'number' && typeof settings.shabbat_lng === 'number';
  const reminds = settings.shabbat_reminder_enabled;
  return (
    <FormPage>
      <ErrorLine error={shabbat.error ?? (failure ? errorMessage(failure, t('shabbat.errorLoad')) : null)} />
      <Section>
        {!hasPlace ? (
          <Text>{t('shabbat.noLocation')}</Text>
        ) : upcoming ? (
          // An older phone may not know the place's time zone: another place can still be chosen then.
          <Contained subject={upcoming}>
            <Times upcoming={upcoming} settings={settings} />
          </Contained>
        ) : (
          <Text>{t('shabbat.errorLoad')}</Text>
        )}
      </Section>
      <Section title={t('shabbat.locationSection')}>
        {settings.shabbat_location_label ? <Text>📍 {isolated(settings.shabbat_location_label)}</Text> : null}
        <Button
          variant="outline"
          label={t('shabbat.useCurrentPosition')}
          loading={shabbat.isLocating}
          onPress={shabbat.useCurrentPosition}
        />
        <AddressSearchField
          placeholder={t('shabbat.searchCityPlaceholder')}
          editable={!shabbat.isPlacing}
          onSelect={shabbat.pickManualPlace}
        />
        <Text variant="caption" color="secondary">
          {t('shabbat.searchCityHint')}
        </Text>
      </Section>
      <Section>
        <View style={!hasPlace && styles.off}>
          <SwitchRow
            title={`${reminds ? '🔔' : '🔕'} ${t('shabbat.reminderToggle')}`}
            value={reminds}
            disabled={shabbat.isChanging || !hasPlace}
            onChange={shabbat.toggleReminder}
          />
        </View>
        {reminds ? (
          <View style={styles.days}>
            <Text style={styles.daysLabel}>{t('shabbat.reminderDaysBefore')}</Text>
            <Step sign="-" disabled={shabbat.isChanging} onPress={() => shabbat.changeDaysBefore(-1)} />
            <Text accessibilityLiveRegion="polite" style={styles.count}>
              {settings.shabbat_reminder_days_before}
            </Text>
            <Step sign="+" disabled={shabbat.isChanging} onPress={() => shabbat.changeDaysBefore(1)} />
          </View>
        ) : null}
      </Section>
    </FormPage>
  );
}

function Step({ sign, disabled, onPress }: { sign: '-' | '+'; disabled: boolean; onPress: () => void }) {
  const { t } = useTranslation();
  return (
    <Button
      variant="outline"
      label={sign}
      accessibilityLabel={`${sign} ${t('shabbat.reminderDaysBefore')}`}
      disabled={disabled}
      onPress={onPress}
      style={styles.step}
    />
  );
}

function Times({ upcoming, settings }: { upcoming: ShabbatUpcoming; settings: ShabbatSettings }) {
  const { t, language } = useTranslation();
  const navigation = useNavigation();
  const { candleLighting, havdalah, parasha, parashaHebrew, tzid } = upcoming;
  const text = buildShareText(upcoming, settings.shabbat_location_label, t, language);
  return (
    <>
      <Fact title={`🕯️ ${t('shabbat.candleLighting')}`} value={placeTime(candleLighting, tzid)} />
      {havdalah ? <Fact title={`✨ ${t('shabbat.havdalah')}`} value={placeTime(havdalah, tzid)} /> : null}
      {parashaHebrew ? (
        <Fact title={`📖 ${t('shabbat.parasha')}`} value={parasha ? `${isolated(parashaHebrew)} (${parasha})` : parashaHebrew} />
      ) : null}
      <View style={styles.share}>
        <Button label={t('shabbat.share')} onPress={() => void shareText(text)} style={styles.shareButton} />
        <Button
          variant="outline"
          label={t('shabbat.shareInOrvane')}
          onPress={() => navigation.navigate('ForwardMessage', { shareText: text })}
          style={styles.shareButton}
        />
      </View>
    </>
  );
}

const Fact = ({ title, value }: { title: string; value: string }) => (
  <View>
    <Text color="secondary">{title}</Text>
    <Text style={styles.value}>{value}</Text>
  </View>
);

const styles = StyleSheet.create({
  off: { opacity: 0.5 },
  days: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  daysLabel: { flex: 1 },
  count: { minWidth: 24, textAlign: 'center', fontWeight: '700' },
  step: { width: 48, minHeight: 44 },
  share: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  shareButton: { flexGrow: 1 },
  value: { fontSize: 18, fontWeight: '600' },
});
