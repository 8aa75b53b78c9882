import { Pressable, ScrollView, StyleSheet, Switch, View } from 'react-native';
import { eventTypes } from '@/core/format/eventTypes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { AddressSearchField } from '@/core/ui/fields/AddressSearchField';
import { Labelled, LabelledField } from '@/core/ui/fields/LabelledField';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { suggestEventTypes, type TicketForm } from './ticketForm';

/** The browser's switch has a colour of its own while it is on. */
const browserThumb = { activeThumbColor: '#FFFFFF' };

interface EventFieldsProps {
  form: TicketForm;
  onChange: (changes: Partial<TicketForm>) => void;
  editable: boolean;
}

/** What only the room of an event has: who may find it, where it is and what is celebrated. */
export function EventFields({ form, onChange, editable }: EventFieldsProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const suggestions = suggestEventTypes(eventTypes(t), form.eventType);
  const visibility = t(form.isPublic ? 'addTicket.roomPublic' : 'addTicket.roomPrivate');

  return (
    <>
      <View style={styles.visibility}>
        <Text>{visibility}</Text>
        <Switch
          accessibilityLabel={t('addTicket.roomPrivate')}
          value={!form.isPublic}
          onValueChange={(isPrivate) => onChange({ isPublic: !isPrivate })}
          disabled={!editable}
          trackColor={{ false: colors.border, true: colors.primary }}
          thumbColor="#FFFFFF"
          {...browserThumb}
        />
      </View>
      <Labelled label={t('addTicket.locationLabel')}>
        <AddressSearchField
          initialValue={form.place?.name}
          placeholder={t('addTicket.locationPlaceholder')}
          accessibilityLabel={t('addTicket.locationLabel')}
          onSelect={(place) => onChange({ place })}
          onWithdraw={() => onChange({ place: null })}
          editable={editable}
        />
        <Text variant="caption" color="secondary">
          {t('addTicket.locationHint')}
        </Text>
      </Labelled>
      <View style={styles.eventType}>
        <LabelledField
          label={t('addTicket.eventTypeLabel')}
          placeholder={t('addTicket.eventTypePlaceholder')}
          value={form.eventType}
          onChangeText={(eventType) => onChange({ eventType })}
          editable={editable}
        />
        {suggestions.length > 0 ? (
          <ScrollView
            nestedScrollEnabled
            keyboardShouldPersistTaps="handled"
            style={[styles.suggestions, { backgroundColor: colors.surface, borderColor: colors.border }]}
          >
            {suggestions.map(({ key, label, frLabel }) => (
              <Pressable
                key={key}
                accessibilityRole="button"
                disabled={!editable}
                onPress={() => onChange({ eventType: frLabel })}
                style={({ pressed }) => [styles.suggestion, pressed && { backgroundColor: colors.background }]}
              >
                <Text variant="subtitle">{label}</Text>
              </Pressable>
            ))}
          </ScrollView>
        ) : null}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  visibility: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  eventType: { gap: spacing.xs },
  suggestions: { maxHeight: 180, borderWidth: 1, borderRadius: radius.md },
  suggestion: { minHeight: 44, justifyContent: 'center', paddingHorizontal: spacing.md },
});
