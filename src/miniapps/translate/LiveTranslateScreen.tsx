import { useLayoutEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { languageDefinition, useTranslation } from '@/i18n';
import { MicrophoneButton } from '../MicrophoneButton';
import { LanguagePickerPill } from './LanguagePickerPill';
import { TurnBubble } from './TurnBubble';
import { useInterpreter, type Side } from './useInterpreter';

const sides: readonly Side[] = ['me', 'them'];

/** An interpreter for two people beside one phone. */
export function LiveTranslateScreen({ navigation }: ScreenProps<'LiveTranslate'>) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { languages, setLanguage, entries, speaker, translating, ...interpreter } = useInterpreter();

  useLayoutEffect(() => {
    navigation.setOptions({
      headerRight: () => (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('nav.liveTranslateHistory')}
          hitSlop={10}
          onPress={() => navigation.navigate('LiveTranslateHistory')}
          style={styles.history}
        >
          <Text style={styles.clock}>🕓</Text>
        </Pressable>
      ),
    });
  }, [navigation, t]);

  const renderSide = (side: Side) => {
    const { flag, label } = languageDefinition(languages[side]);
    return (
      <View key={side} style={styles.side}>
        <Text style={styles.caption}>{t(`liveTranslate.${side}`)}</Text>
        <MicrophoneButton
          label={`🎤 ${t(`liveTranslate.${side}`)}`}
          size={72}
          isRecording={speaker === side}
          busy={translating.includes(side)}
          disabled={speaker !== null && speaker !== side}
          onPress={() => interpreter.handlePress(side)}
          recordingSign={<Text style={styles.stop}>⏹</Text>}
        />
        <Text color="secondary" style={styles.caption}>
          {flag} {label}
        </Text>
      </View>
    );
  };

  return (
    <FormPage>
      <Text color="secondary" style={styles.caption}>
        {t('liveTranslate.intro')}
      </Text>
      <View style={styles.languages}>
        <LanguagePickerPill
          title={t('liveTranslate.me')}
          value={languages.me}
          onChange={(language) => setLanguage('me', language)}
        />
        <TextLink onPress={interpreter.handleSwap} style={styles.swap}>
          ⇄
        </TextLink>
        <LanguagePickerPill
          title={t('liveTranslate.them')}
          value={languages.them}
          onChange={(language) => setLanguage('them', language)}
        />
      </View>
      {Object.values(languages).includes('ar') ? (
        <Text variant="caption" color="secondary" style={styles.caption}>
          {t('common.arabicVoiceDialectNoticeShort')}
        </Text>
      ) : null}
      <View style={styles.sides}>{sides.map(renderSide)}</View>
      {speaker ? (
        <TextLink
          onPress={() => void interpreter.cancelRecording()}
          style={[styles.caption, { color: colors.danger }]}
        >
          ✕ {t('liveTranslate.cancelRecording')}
        </TextLink>
      ) : null}
      {entries.length > 0 ? (
        <>
          <Button
            variant="outline"
            label={`💾 ${t('liveTranslate.save')}`}
            loading={interpreter.isSaving}
            onPress={interpreter.handleSave}
          />
          <TextLink color="danger" disabled={interpreter.isSaving} onPress={() => void interpreter.handleDelete()} style={styles.caption}>
            {t('common.delete')}
          </TextLink>
        </>
      ) : (
        <Text color="secondary" style={styles.caption}>
          {t('liveTranslate.empty')}
        </Text>
      )}
      {entries.map((entry) => (
        <TurnBubble key={entry.id} turn={entry} />
      ))}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  history: { paddingHorizontal: spacing.sm },
  clock: { fontSize: 22 },
  languages: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.sm },
  swap: { fontSize: 22 },
  sides: { flexDirection: 'row' },
  side: { flex: 1, alignItems: 'center', gap: spacing.sm },
  caption: { textAlign: 'center' },
  stop: { fontSize: 28 },
});
