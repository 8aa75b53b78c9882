/*
 * Puts a text field above the places found for it and, where a search is given, a note when
 * nothing came of it. Text and results belong to the caller, which makes the same field fit for
 * cities, streets, stations and stop numbers.
 */
import { StyleSheet, View } from 'react-native';
import type { TypedSearch } from '@/core/hooks/useTypedSearch';
import { Suggestions } from '@/core/ui/fields/Suggestions';
import { TextField } from '@/core/ui/fields/TextField';
import { SearchNote } from '../parts/SearchNote';
import type { TransitLocation } from '../types';

interface ResultFieldProps {
  placeholder: string;
  value: string;
  onChangeText: (text: string) => void;
  results: readonly TransitLocation[];
  /** The search behind the results, where there is one: says when it found nothing or failed. */
  search?: TypedSearch<unknown>;
  onSelect: (location: TransitLocation) => void;
}

/**
 * Longer results are cut here, so callers may pass more: of 60 stations the first ten are shown.
 */
const SHOWN = 10;

/** A text field and the places that it finds. */
export function ResultField({ placeholder, value, onChangeText, results, search, onSelect }: ResultFieldProps) {
  // Spaces alone do not count as asking, so they bring up no note. Rows of kind 'place' may take
  // two lines.
  return (
    <View style={styles.column}>
      <TextField placeholder={placeholder} value={value} onChangeText={onChangeText} autoCorrect={false} />
      <Suggestions
        rows={results.slice(0, SHOWN)}
        describe={({ kind, label, sublabel }) => ({
          icon: kind === 'stop' ? '🚏' : '📍',
          title: label,
          detail: sublabel,
          lines: kind === 'place' ? 2 : 1,
        })}
        onPick={onSelect}
      />
      {search ? <SearchNote search={search} isAsked={value.trim() !== ''} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: 4 } });
