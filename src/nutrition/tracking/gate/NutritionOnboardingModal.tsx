import { useEffect, useRef, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { nutritionApi } from '../../shared/nutritionApi';
import { useAuth } from '@/core/auth/useAuth';
import { useRightToLeft } from '@/core/hooks/useRightToLeft';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { useColumnWidth } from '@/core/ui/AppColumn';
import { Button } from '@/core/ui/Button';
import { CheckRow } from '@/core/ui/fields/CheckRow';
import { Text } from '@/core/ui/Text';
import { animate, MovingView, useMotion } from '@/platform/motion/motion';
import { PageSheet } from '@/core/ui/over/PageSheet';
import { ONBOARDING_SLIDES, type OnboardingSlide } from './onboardingSlides';

const SLIDE_MS = 300;

interface NutritionOnboardingModalProps {
  onDone: () => void;
  onOpen: (screen: OnboardingSlide['ctaScreen']) => void;
}

/** Where to begin, in four pages that only their buttons turn. */
export function NutritionOnboardingModal({ onDone, onOpen }: NutritionOnboardingModalProps) {
  const { colors } = useTheme();
  const { token } = useAuth();
  const [page, setPage] = useState(0);
  const [neverAgain, setNeverAgain] = useState(false);
  const finishing = useRef(false);
  const slide = ONBOARDING_SLIDES[page]!;
  const isLast = page === ONBOARDING_SLIDES.length - 1;

  async function finish(): Promise<void> {
    if (finishing.current) return;
    finishing.current = true;
    if (neverAgain && token) await nutritionApi.dismissOnboarding(token).catch(() => {});
    onDone();
  }

  function follow(): void {
    onDone();
    onOpen(slide.ctaScreen);
  }

  return (
    <PageSheet onClose={() => void finish()}>
      <SlidingIn key={page} isFirst={page === 0}>
        <ScrollView contentContainerStyle={styles.slide}>
          <Text aria-hidden style={styles.emoji}>
            {slide.emoji}
          </Text>
          <Text variant="h2" style={styles.centred}>
            {slide.title}
          </Text>
          {slide.subtitle ? (
            <Text color="link" style={[styles.centred, styles.bold]}>
              {slide.subtitle}
            </Text>
          ) : null}
          {slide.body ? <Text style={[styles.text, styles.centred]}>{slide.body}</Text> : <CoachBlock />}
          <Button label={slide.ctaLabel} onPress={follow} />
          {isLast ? <Button variant="ghost" label="Continuer sans coach" onPress={() => void finish()} /> : null}
        </ScrollView>
      </SlidingIn>
      <View style={styles.dots}>
        {ONBOARDING_SLIDES.map(({ title }, index) => (
          <View
            key={title}
            style={[
              styles.dot,
              index === page
                ? [styles.currentDot, { backgroundColor: colors.primary }]
                : { backgroundColor: colors.border },
            ]}
          />
        ))}
      </View>
      <View style={styles.footer}>
        {isLast ? (
          <>
            <CheckRow label="Ne plus afficher à l'ouverture" checked={neverAgain} onPress={() => setNeverAgain(!neverAgain)} />
            <Button variant="outline" label="Commencer" onPress={() => void finish()} />
          </>
        ) : (
          <Button key={page} variant="outline" label="Suivant →" onPress={() => setPage(page + 1)} />
        )}
      </View>
    </PageSheet>
  );
}

const shifted = (x: number) => {
  'worklet';
  return { x };
};

function SlidingIn({ isFirst, children }: { isFirst: boolean; children: ReactNode }) {
  const width = useColumnWidth();
  const rightToLeft = useRightToLeft();
  const offset = useMotion(isFirst ? 0 : rightToLeft ? -width : width);
  useEffect(() => animate(offset, { to: 0, ms: SLIDE_MS }), [offset]);
  return (
    <MovingView motion={offset} look={shifted} style={styles.fill}>
      {children}
    </MovingView>
  );
}

function CoachBlock() {
  return (
    <>
      <Text style={styles.text}>
        🤖 <Text style={[styles.text, styles.bold]}>Le coach IA</Text> analyse tes données 24h/24 et te donne des conseils
        instantanés adaptés à tes repas et tes objectifs.
      </Text>
      <Text style={styles.text}>
        👨‍⚕️ <Text style={[styles.text, styles.bold]}>Le coach humain</Text> est là pour l'essentiel : te comprendre, te
        motiver les mauvais jours, ajuster quand ça ne marche pas et ne pas te laisser flancher. Les études montrent que
        l'accompagnement humain multiplie par 3 les chances de tenir sur la durée.
      </Text>
      <View style={styles.highlight}>
        <Text style={[styles.text, styles.bold, styles.highlightText]}>
          ✨ Un vrai coach peut changer ta vie. Pas juste ton alimentation.
        </Text>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  slide: { flexGrow: 1, justifyContent: 'center', gap: spacing.md, paddingHorizontal: spacing.lg, paddingBottom: spacing.md },
  emoji: { fontSize: 64, lineHeight: 76, textAlign: 'center' },
  centred: { textAlign: 'center' },
  bold: { fontWeight: '700' },
  text: { fontSize: 15, lineHeight: 23 },
  highlight: {
    padding: 12,
    borderStartWidth: 3,
    borderStartColor: '#6366f1',
    borderRadius: radius.sm,
    backgroundColor: '#eef2ff',
  },
  highlightText: { color: '#3730a3' },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 6, paddingVertical: spacing.sm },
  dot: { width: 8, height: 8, borderRadius: 4 },
  currentDot: { width: 24 },
  footer: { gap: spacing.sm, padding: spacing.md },
});
