/*
 * Draws the four cards of the health indicators from values that indicatorRules has already
 * judged. They share one frame, with a coloured top edge, a caption and an info button, and fill
 * it with gauges, pressable rows or hints. Colours and figures arrive ready made; only the quality
 * card asks for the judgement of its score itself. The explanations state limits and daily amounts
 * as fixed text, so a change in the rules has to be repeated here.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { Amount } from '@/core/api/records/amount';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { showDialog } from '@/core/ui/over/dialog';
import { Text } from '@/core/ui/Text';
import { InfoButton } from '../../../shared/InfoButton';
import { antiInflammatory, type Gauge, type Glycemia, type Indicator } from './indicatorRules';

interface IndicatorCardProps {
  /** Of the top edge, and of the card's dot in the pager. */
  color: string;
  caption: string;
  title: string;
  /**
   * Goes to the info button together with the title; the card itself shows only the caption.
   */
  message: string;
  children: ReactNode;
}

/**
 * The frame does not limit its children. They are stacked below the caption with the card's gap
 * between them.
 */
function IndicatorCard({ color, caption, title, message, children }: IndicatorCardProps) {
  const { colors } = useTheme();
  return (
    <View style={[styles.card, { backgroundColor: colors.surface, borderTopColor: color }]}>
      <View style={styles.line}>
        <Text color="secondary" style={styles.caption}>
          {caption}
        </Text>
        <InfoButton title={title} message={message} />
      </View>
      {children}
    </View>
  );
}

/** One value in a line; a press explains it. */
function IndicatorRow({ label, value, unit = '', color, info }: Indicator & { unit?: string }) {
  // Label and value are read out as one phrase, and the label is also the title of the dialog. The
  // void drops the result of the call, as nothing here waits for the dialog to close. An empty
  // unit adds no space after the value.
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${label} ${value}`}
      hitSlop={4}
      onPress={() => void showDialog({ title: label, message: info })}
      style={styles.line}
    >
      <Text numberOfLines={1} style={styles.label}>
        {label}
      </Text>
      <Text style={[styles.value, { color }]}>{unit ? `${value} ${unit}` : value}</Text>
    </Pressable>
  );
}

/**
 * The filled part is a percentage used directly as a width. It is not limited here; whatever goes
 * past 100 is cut off by the hidden overflow of the bar. Figure and bar share a colour, so that
 * they give the same verdict.
 */
function GaugeRow({ label, value, detail, color, filled }: Gauge) {
  return (
    <View style={styles.gauge}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.label}>
          {label}
        </Text>
        <Text style={[styles.value, { color }]}>{value}</Text>
      </View>
      {detail ? <Text style={styles.detail}>{detail}</Text> : null}
      <View style={styles.bar}>
        <View style={[styles.filled, { width: `${filled}%`, backgroundColor: color }]} />
      </View>
    </View>
  );
}

/**
 * Stands where a value is missing and says what to do to get one. It takes a plain string, in
 * which a caller may set the line breaks to suit the narrow card.
 */
function Hint({ children }: { children: string }) {
  return <Text style={styles.hint}>{children}</Text>;
}

/**
 * The signs explained in the message are the ones the gauges put before their values: 40 % of a
 * target has "↓", 90 % has "✓" and 112 % has "↑". Labels serve as keys, so they must differ within
 * one card.
 */
export function MacrosCard({ color, gauges }: { color: string; gauges: Gauge[] }) {
  return (
    <IndicatorCard
      color={color}
      caption="Niveau 1 · Macros"
      title="Macros journaliers"
      message={
        'Suivi de vos calories, protéines, glucides et lipides par rapport à vos objectifs du jour.\n\n✓ Dans les normes (80–110% de la cible)\n↓ Apport insuffisant (< 80%)\n↑ Apport excessif (> 110%)\n\nCalculés à partir de tous vos repas du jour.'
      }
    >
      {gauges.map((gauge) => (
        <GaugeRow key={gauge.label} {...gauge} />
      ))}
    </IndicatorCard>
  );
}

/**
 * There are three cases: without a meal only a hint, with a meal the day's rows, and beneath those
 * either one resistance value or a hint to add a blood test. By the formula in the message, an
 * index of 50 and 40 g of carbs give a load of 20, which it calls high.
 */
export function GlycemiaCard({ color, glycemia }: { color: string; glycemia: Glycemia | null }) {
  return (
    <IndicatorCard
      color={color}
      caption="Niveau 2 · Glycémie"
      title="Glycémie & Insuline journaliers"
      message={
        "• IG moyen : indice glycémique moyen de vos repas (< 56 faible, 56–69 modéré, ≥ 70 élevé)\n• Charge glycémique : IG × glucides ÷ 100 (≤ 10 faible, 11–19 modérée, ≥ 20 élevée)\n• Indice insulinique : estimation de la réponse insulinique moyenne\n• HOMA-IR / TyG : résistance à l'insuline estimée depuis vos bilans sanguins\n\nCes données sont informatives et ne remplacent pas un avis médical."
      }
    >
      {glycemia ? (
        <>
          {glycemia.day.map((indicator) => (
            <IndicatorRow key={indicator.label} {...indicator} />
          ))}
          {glycemia.resistance ? (
            <IndicatorRow {...glycemia.resistance} />
          ) : (
            <Hint>Ajoutez un bilan sanguin pour TyG/HOMA-IR</Hint>
          )}
        </>
      ) : (
        <Hint>{'Loggez un repas\npour voir vos\nindicateurs glycémiques'}</Hint>
      )}
    </IndicatorCard>
  );
}

/**
 * Has no hint for an empty list, because the carousel leaves the card out when there are no
 * gauges. The daily amounts in the message are typed by hand and have to agree with those in the
 * gauges, such as 14 mg of iron in "3.5 / 14 mg".
 */
export function MicronutrientsCard({ color, gauges }: { color: string; gauges: Gauge[] }) {
  return (
    <IndicatorCard
      color={color}
      caption="Niveau 3 · Micros"
      title="Micronutriments journaliers"
      message={
        'Comparés aux Apports Journaliers Recommandés (AJR) officiels :\n\n• Fer — AJR : 14 mg\n• Calcium — AJR : 1000 mg\n• Magnésium — AJR : 300 mg\n• Vit. D — AJR : 15 µg\n• Vit. B12 — AJR : 2.5 µg\n• Zinc — AJR : 11 mg\n\nEstimés depuis vos repas analysés (base CIQUAL / ANSES).'
      }
    >
      {gauges.map((gauge) => (
        <GaugeRow key={gauge.label} {...gauge} />
      ))}
    </IndicatorCard>
  );
}

/**
 * The hint stays whether or not there is a score, as the score concerns only the row beneath it. A
 * score of 2.5 shows as "+2.5", a missing one as a dash.
 */
export function QualityCard({ color, score }: { color: string; score: Amount | null | undefined }) {
  return (
    <IndicatorCard
      color={color}
      caption="Niveau 4 · Qualité"
      title="Qualité alimentaire journalière"
      message={
        '• Nutri-Score (A à E) : qualité nutritionnelle globale de vos aliments (A = excellent, E = à limiter)\n• NOVA (1 à 4) : degré de transformation (1 = aliment brut, 4 = ultra-transformé)\n• Anti-inflam. : score anti-inflammatoire de vos repas (-10 pro-inflam. → +10 anti-inflam.)\n\nScannez vos aliments avec le scanner intégré pour voir leur Nutri-Score et NOVA.'
      }
    >
      <Hint>{'Scannez vos repas\npour voir Nutri-Score\n& NOVA'}</Hint>
      <IndicatorRow {...antiInflammatory(score)} />
    </IndicatorCard>
  );
}

/**
 * In a line the label may shrink and the value may not, so a long name is cut short while the
 * figure stays whole. The bar and its filled part have the same height and have to change
 * together.
 */
const styles = StyleSheet.create({
  card: { flex: 1, gap: 10, padding: 12, borderTopWidth: 3, borderRadius: radius.md },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 6 },
  caption: { flex: 1, fontSize: 10, fontWeight: '700', textTransform: 'uppercase', letterSpacing: 0.5 },
  label: { flexShrink: 1, fontSize: 10, color: '#6b7280' },
  value: { flexShrink: 0, fontSize: 11, fontWeight: '700' },
  detail: { fontSize: 10, color: '#9ca3af' },
  gauge: { gap: 3 },
  bar: { height: 3, borderRadius: 2, overflow: 'hidden', backgroundColor: '#e5e7eb' },
  filled: { height: 3, borderRadius: 2 },
  hint: { fontSize: 11, lineHeight: 16, fontStyle: 'italic', textAlign: 'center', color: '#9ca3af' },
});
