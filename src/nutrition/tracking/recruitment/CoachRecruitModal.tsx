import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CoachRecruitCheckResult } from '../../coaching/records';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { BottomSheet } from '@/core/ui/over/BottomSheet';
import { Button } from '@/core/ui/Button';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

const CLOSING_MS = 200;
const BENEFITS = ['coachRecruit.benefit1', 'coachRecruit.benefit2', 'coachRecruit.benefit3'] as const;

interface CoachRecruitModalProps {
  visible: boolean;
  message: CoachRecruitCheckResult['message'];
  onDiscoverFormation: () => void;
  onDismiss: () => void;
}

export function CoachRecruitModal({ visible, message, onDiscoverFormation, onDismiss }: CoachRecruitModalProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const [isClosing, setIsClosing] = useState(false);

  function close(): void {
    if (isClosing) return;
    setIsClosing(true);
    setTimeout(() => {
      onDismiss();
      setIsClosing(false);
    }, CLOSING_MS);
  }

  return (
    <BottomSheet visible={visible && !isClosing} onClose={close}>
      <View style={styles.content}>
        <Text aria-hidden style={styles.trophy}>
          🏆
        </Text>
        <Text variant="h2" style={styles.centred}>
          {message?.title || t('coachRecruit.discoverFormation')}
        </Text>
        {message?.body ? (
          <Text color="secondary" style={styles.centred}>
            {message.body}
          </Text>
        ) : null}
        <View style={[styles.benefits, { backgroundColor: colors.background }]}>
          {BENEFITS.map((key) => (
            <View key={key} style={styles.benefit}>
              <Text aria-hidden>✅</Text>
              <Text style={styles.words}>{t(key)}</Text>
            </View>
          ))}
        </View>
        <Button label={t('coachRecruit.discoverFormation')} onPress={onDiscoverFormation} />
        <Button variant="ghost" label={t('coachRecruit.notNow')} onPress={close} />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { gap: 12 },
  trophy: { fontSize: 48, lineHeight: 58, textAlign: 'center' },
  centred: { textAlign: 'center' },
  benefits: { gap: spacing.sm, padding: spacing.md, borderRadius: radius.md },
  benefit: { flexDirection: 'row', gap: spacing.sm },
  words: { flex: 1, minWidth: 0 },
});
