/*
 * Lets the user look up what foods do to organs, from either side: by choosing an organ in a grid
 * or by searching for a food. The outer component holds the chosen organ and sets the colours; the
 * inner one holds the search, loads the organs and the declared deficiencies, and picks what to
 * show. Typed text becomes a query on submit, and a query puts results in place of the grid. The
 * declared deficiencies become a set of priority organs that grid and results both use.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { nutritionApi } from '../../shared/nutritionApi';
import type { BoussoleOrgan } from './records';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Loading } from '@/core/ui/Loading';
import { Press } from '@/core/ui/Press';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { AiThinkingDots } from '@/nutrition/shared/AiThinkingDots';
import { Palette } from '../frame/Palette';
import { TopBar } from '@/nutrition/shared/TopBar';
import { priorityOrgans } from './compassRules';
import { FoodDetailModal } from './FoodDetailModal';
import { FoodResults } from './FoodResults';
import { OrganDetailScreen } from './OrganDetailScreen';
import { OrganGrid } from './OrganGrid';
import { themeOf, useCompassPalette } from './palette';

/**
 * Counted after trimming, so "a " has length 1 and is turned down, while "ail" passes.
 */
const SHORTEST_QUERY = 2;

export function NutritionBoussoleSanteScreen({ navigation }: ScreenProps<'NutritionBoussoleSante'>) {
  // The whole organ is kept, not just its key, because the detail screen draws its title and
  // description from it.
  const [organ, setOrgan] = useState<BoussoleOrgan | null>(null);
  // Compass is hidden by style and not taken out of the tree. Unmounting it would throw away the
  // typed text, the query and the opened food, and the way back would end at a fresh grid.
  return (
    <Palette colors={themeOf(useCompassPalette())} fixedTexts>
      {organ ? <OrganDetailScreen organ={organ} onBack={() => setOrgan(null)} /> : null}
      {/* Stays as it was while an organ is looked at. */}
      <View style={organ ? styles.away : styles.fill}>
        <Compass onBack={() => navigation.goBack()} onChooseOrgan={setOrgan} />
      </View>
    </Palette>
  );
}

function Compass({ onBack, onChooseOrgan }: { onBack: () => void; onChooseOrgan: (organ: BoussoleOrgan) => void }) {
  // Follows each keystroke, but no load depends on it, so typing alone starts no search.
  const [typed, setTyped] = useState('');
  // The text last submitted. An empty one means that no search is on and the grid is shown.
  const [query, setQuery] = useState('');
  // Key of the food in the sheet, null while it is closed.
  const [openedFood, setOpenedFood] = useState<string | null>(null);

  const organs = useLoaded(['compass organs'], nutritionApi.boussoleOrgans, { onFocus: false });
  // A failure here is not shown. Without data the priority set is empty, and the organs and foods
  // appear as usual with none marked.
  const declaration = useLoaded(['compass deficiencies'], nutritionApi.getDeficiencyDeclaration, { onFocus: false });
  // The query is part of the load key, so a new submit loads anew, and an empty query gives a null
  // key.
  const results = useLoaded(
    query ? ['compass search', query] : null,
    (token) => nutritionApi.boussoleFoodSearch(token, query),
    { onFocus: false },
  );
  const priority = priorityOrgans(declaration.data?.declared_deficiencies);

  // A text that is too short changes nothing: the former query and its results stay. "  fer "
  // becomes "fer", has length 3 and is searched.
  function submit(): void {
    const wanted = typed.trim();
    if (wanted.length >= SHORTEST_QUERY) setQuery(wanted);
  }

  // Both have to go. With the query left in place, the results would stay on screen under an empty
  // field.
  function clear(): void {
    setTyped('');
    setQuery('');
  }

  // A query takes precedence over the grid, whatever state the organs are in.
  function content() {
    if (query) {
      // Data is checked before failure, so results in hand stay visible even if there is a failure
      // beside them.
      if (results.data) {
        return <FoodResults query={query} foods={results.data.foods ?? []} priority={priority} onOpen={setOpenedFood} />;
      }
      return results.failure ? <LoadFailure message="Recherche impossible." onRetry={results.reload} /> : <Searching />;
    }
    // The full loading view is for the time before any outcome. After a failure the grid is drawn
    // all the same, with no organs if none were loaded, and offers the retry itself.
    if (!organs.data && !organs.failure) return <Loading />;
    return (
      <OrganGrid
        organs={organs.data?.organs ?? []}
        priority={priority}
        onRetry={organs.failure ? organs.reload : undefined}
        onChoose={onChooseOrgan}
      />
    );
  }

  // The sheet stands outside content(), so it belongs to neither view. The clear button appears
  // once something is typed, and submit is reached from the keyboard and from the button alike.
  return (
    <Screen>
      <TopBar title="🧭 Boussole Santé" subtitle="Aliments & organes — données ANSES/INSERM" onBack={onBack} />
      <View style={styles.search}>
        <TextField
          placeholder="Rechercher un aliment…"
          value={typed}
          onChangeText={setTyped}
          onSubmitEditing={submit}
          returnKeyType="search"
          style={styles.input}
        />
        {typed ? <IconButton icon="✕" label="Effacer" onPress={clear} /> : null}
        <IconButton icon="🔍" label="Rechercher" onPress={submit} />
      </View>
      {content()}
      <FoodDetailModal foodKey={openedFood} onClose={() => setOpenedFood(null)} />
    </Screen>
  );
}

/**
 * The icon is a bare sign, so the label has to carry the meaning for screen readers.
 */
function IconButton({ icon, label, onPress }: { icon: string; label: string; onPress: () => void }) {
  return (
    <Press label={label} onPress={onPress} style={styles.icon}>
      <Text>{icon}</Text>
    </Press>
  );
}

/**
 * Stands in while a query has neither data nor failure. Its words are fixed and follow no progress
 * of the request.
 */
function Searching() {
  const { accent } = useCompassPalette();
  return (
    <View style={styles.searching}>
      <Text aria-hidden style={styles.sign}>
        🔬
      </Text>
      <AiThinkingDots color={accent} />
      <Text style={styles.strong}>Analyse nutritionnelle…</Text>
      <Text color="secondary">Consultation ANSES · INSERM · EFSA</Text>
    </View>
  );
}

/**
 * "away" removes the view from the layout but leaves it mounted, which is what keeps its state.
 * The icon buttons are 44 by 44 to stay easy to hit.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  away: { display: 'none' },
  search: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs, padding: 12 },
  input: { flex: 1, minWidth: 0 },
  icon: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  searching: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 },
  sign: { fontSize: 44 },
  strong: { fontWeight: '600' },
});
