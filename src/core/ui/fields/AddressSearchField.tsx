import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { PlaceSuggestion } from '@/core/api/records/rooms';
import { geocode } from '@/core/api/geocode';
import { useTypedSearch } from '@/core/hooks/useTypedSearch';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { useTranslation } from '@/i18n';
import { Suggestions } from './Suggestions';
import { Text } from '../Text';
import { TextField } from './TextField';

interface AddressSearchFieldProps {
  /** The text at first, and again whenever this changes. */
  initialValue?: string;
  placeholder?: string;
  accessibilityLabel?: string;
  onSelect: (place: PlaceSuggestion) => void;
  /** The text no longer names the place that was selected. */
  onWithdraw?: () => void;
  editable?: boolean;
}

const TYPING_PAUSE_MS = 350;
const SHORTEST_QUERY = 3;
const MOST_PLACES = 6;

/** A text field that suggests places while the user types. */
export function AddressSearchField({
  initialValue = '',
  onSelect,
  onWithdraw,
  editable = true,
  ...field
}: AddressSearchFieldProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const [text, setText] = useState(initialValue);
  const [picked, setPicked] = useState(initialValue !== '');

  const [givenValue, setGivenValue] = useState(initialValue);
  if (initialValue !== givenValue) {
    setGivenValue(initialValue);
    // The place that goes away because its text is being changed leaves that text alone.
    if (initialValue !== '' || picked) {
      setText(initialValue);
      setPicked(initialValue !== '');
    }
  }

  const typed = text.trim();
  const query = picked || typed.length < SHORTEST_QUERY ? null : typed;
  const { rows, isSearching } = useTypedSearch(
    query,
    async (token, wanted) => (await geocode(token, wanted, MOST_PLACES)).places,
    { pauseMs: TYPING_PAUSE_MS },
  );

  function changeText(value: string): void {
    setText(value);
    if (picked) onWithdraw?.();
    setPicked(false);
  }

  function pick(place: PlaceSuggestion): void {
    setText(place.name);
    setPicked(true);
    onSelect(place);
  }

  return (
    <View style={styles.column}>
      <TextField {...field} value={text} onChangeText={changeText} editable={editable} autoCorrect={false} />
      <Suggestions rows={rows} describe={({ name }) => ({ title: name })} onPick={pick} disabled={!editable} />
      {/* Below the places, which else moved under a finger that is about to choose. */}
      {isSearching ? <ActivityIndicator size="small" color={colors.primary} /> : null}
      {query !== null && !isSearching && rows.length === 0 ? (
        <Text variant="caption" color="secondary">
          {t('addressSearch.noResults')}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: spacing.xs } });
