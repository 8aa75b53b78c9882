import { StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import type { NovaGroup, NutriScore } from './product';

const grades: [grade: NutriScore, color: string, ink?: string][] = [
  ['a', '#038141'],
  ['b', '#85BB2F'],
  ['c', '#FECB02', '#000'],
  ['d', '#EE8100'],
  ['e', '#E63E11'],
];
const groupColors: Record<NovaGroup, string> = { 1: '#85BB2F', 2: '#FECB02', 3: '#EE8100', 4: '#E63E11' };
/** For the grades that the product doesn't have. */
const FAINT = '66';

export function NutriScoreBadge({ grade }: { grade: NutriScore }) {
  return (
    <View role="img" aria-label={`Nutri-Score ${grade.toUpperCase()}`} style={styles.strip}>
      <Text style={styles.caption}>{'NUTRI\nSCORE'}</Text>
      {grades.map(([letter, color, ink = '#fff']) =>
        letter === grade ? (
          <View key={letter} style={[styles.cell, styles.ownCell, { backgroundColor: color }]}>
            <Text style={[styles.ownLetter, { color: ink }]}>{letter.toUpperCase()}</Text>
          </View>
        ) : (
          <View key={letter} style={[styles.cell, { backgroundColor: color + FAINT }]}>
            <Text style={styles.letter}>{letter.toUpperCase()}</Text>
          </View>
        ),
      )}
    </View>
  );
}

export function NovaBadge({ group }: { group: NovaGroup }) {
  return (
    <View role="img" aria-label={`NOVA ${group}`} style={styles.strip}>
      <Text style={styles.caption}>NOVA</Text>
      <View style={[styles.disc, { backgroundColor: groupColors[group] }]}>
        <Text style={styles.group}>{String(group)}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingHorizontal: 6,
    borderRadius: radius.sm,
    backgroundColor: '#1a1a2e',
  },
  caption: { marginEnd: spacing.xs, fontSize: 8, lineHeight: 10, fontWeight: '700', color: '#fff' },
  cell: { width: 20, height: 24, alignItems: 'center', justifyContent: 'center', borderRadius: 4 },
  ownCell: { width: 32, height: 30 },
  letter: { fontSize: 11, color: '#fff' },
  ownLetter: { fontSize: 16, fontWeight: '800' },
  disc: { width: 26, height: 26, alignItems: 'center', justifyContent: 'center', borderRadius: 13 },
  group: { fontSize: 15, fontWeight: '900', color: '#fff' },
});
