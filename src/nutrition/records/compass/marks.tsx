/*
 * Holds the small marks that the compass views share: the badge for an impact, the pill for the
 * strength of evidence and the box for sources. Two plain functions turn a word from the data into
 * colours of the current palette, and the components draw with them. Views that need an impact's
 * colours for something else call impactLook directly.
 */
import { StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { intensityDots } from './compassRules';
import { useCompassPalette, type CompassPalette } from './palette';

/**
 * Text colour and the background it stands on, picked as a pair so that they go together in light
 * and dark.
 */
interface Colors {
  ink: string;
  ground: string;
}

/**
 * Amber is the fallback, not just the look of "conditionnel": an unknown word gets it too. The
 * words must match exactly, accents included, so "negatif" would come out amber and not red.
 */
export function impactLook(impact: string, palette: CompassPalette): Colors & { sign: string } {
  if (impact === 'positif') return { sign: '✅', ink: palette.accent, ground: palette.accentBg };
  if (impact === 'négatif') return { sign: '⛔', ink: palette.danger, ground: palette.dangerBg };
  return { sign: '⚠️', ink: palette.warn, ground: palette.warnBg };
}

/**
 * The impact's own word is printed, with its capital coming from the style. "positif" with
 * "modéré" reads "✅ Positif ●●○".
 */
export function ImpactBadge({ impact, intensity }: { impact: string; intensity: string }) {
  const { sign, ink, ground } = impactLook(impact, useCompassPalette());
  return (
    <View style={[styles.pill, { backgroundColor: ground }]}>
      <Text style={[styles.text, styles.capitals, { color: ink }]}>{`${sign} ${impact} ${intensityDots(intensity)}`}</Text>
    </View>
  );
}

/**
 * Any level but the two named ones gets a fixed grey pair that is not in the palette, so it looks
 * the same in light and dark.
 */
function evidenceColors(level: string, palette: CompassPalette): Colors {
  if (level === 'élevé') return { ink: palette.accent, ground: palette.accentBg };
  if (level === 'modéré') return { ink: palette.warn, ground: palette.warnBg };
  return { ink: '#475569', ground: '#f1f5f9' };
}

/**
 * The level is printed as it comes, so an unknown one still shows its word, on grey.
 */
export function EvidencePill({ level }: { level: string }) {
  const { ink, ground } = evidenceColors(level, useCompassPalette());
  return (
    <View style={[styles.pill, { backgroundColor: ground }]}>
      <Text style={[styles.text, { color: ink }]}>{`Niveau de preuve : ${level}`}</Text>
    </View>
  );
}

/** What the compass is and what it can't replace. */
export function SourcesBox({ children }: { children: string }) {
  // The ground is the palette's amber, but the text sets no colour here and takes the default of
  // Text.
  const palette = useCompassPalette();
  return (
    <View style={[styles.sources, { backgroundColor: palette.warnBg }]}>
      <Text style={styles.sourcesText}>{children}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: { alignSelf: 'flex-start', paddingHorizontal: 10, paddingVertical: spacing.xs, borderRadius: radius.pill },
  text: { fontSize: 12, fontWeight: '600' },
  capitals: { textTransform: 'capitalize' },
  sources: { padding: 12, borderRadius: radius.md },
  sourcesText: { fontSize: 12, lineHeight: 18 },
});
