import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import type { PlaceSuggestion } from '@/core/api/records/rooms';
import { transitApi } from '@/core/api/transitApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLatestRequest } from '@/core/hooks/useLatestRequest';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { useTranslation } from '@/i18n';
import { Text } from './Text';
import { TextField } from './TextField';

export interface AddressSearchFieldProps {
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
  const { token } = useAuth();
  const beginRequest = useLatestRequest();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const [text, setText] = useState(initialValue);
  const [picked, setPicked] = useState(initialValue !== '');
  const [places, setPlaces] = useState<PlaceSuggestion[]>([]);
  const [searching, setSearching] = useState(false);

  const [givenValue, setGivenValue] = useState(initialValue);
  if (initialValue !== givenValue) {
    setGivenValue(initialValue);
    setText(initialValue);
    setPicked(initialValue !== '');
  }

  async function search(query: string, isLatest: () => boolean): Promise<void> {
    if (!token) return;
    setSearching(true);
    const answer = await transitApi.geocode(token, query, MOST_PLACES).catch(() => null);
    if (!isLatest()) return;
    setPlaces(answer?.places ?? []);
    setSearching(false);
  }

  function stopSearching(): () => boolean {
    clearTimeout(timer.current);
    setSearching(false);
    return beginRequest();
  }

  function changeText(value: string): void {
    setText(value);
    if (picked) onWithdraw?.();
    setPicked(false);
    const isLatest = stopSearching();
    const query = value.trim();
    if (!token || query.length < SHORTEST_QUERY) setPlaces([]);
    else timer.current = setTimeout(() => void search(query, isLatest), TYPING_PAUSE_MS);
  }

  function pick(place: PlaceSuggestion): void {
    stopSearching();
    setText(place.name);
    setPlaces([]);
    setPicked(true);
    onSelect(place);
  }

  const foundNothing = !picked && !searching && places.length === 0 && text.trim().length >= SHORTEST_QUERY;
  return (
    <View style={styles.column}>
      <TextField {...field} value={text} onChangeText={changeText} editable={editable} autoCorrect={false} />
      {searching ? <ActivityIndicator size="small" color={colors.primary} /> : null}
      {!picked && places.length > 0 ? (
        <View style={[styles.places, { backgroundColor: colors.surface, borderColor: colors.border }]}>
          {places.map((place, index) => (
            <Pressable
              key={index}
              accessibilityRole="button"
              disabled={!editable}
              onPress={() => pick(place)}
              style={({ pressed }) => [
                styles.place,
                index > 0 && { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.border },
                pressed && { backgroundColor: colors.background },
              ]}
            >
              <Text variant="subtitle">{place.name}</Text>
            </Pressable>
          ))}
        </View>
      ) : null}
      {foundNothing ? (
        <Text variant="caption" color="secondary">
          {t('addressSearch.noResults')}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: spacing.xs },
  places: { borderWidth: 1, borderRadius: radius.md, overflow: 'hidden' },
  place: { minHeight: 44, justifyContent: 'center', paddingHorizontal: spacing.md, paddingVertical: spacing.sm },
});
