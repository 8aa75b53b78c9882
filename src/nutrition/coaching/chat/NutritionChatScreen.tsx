import { useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { BannerStrip } from '@/chat/room/strips/BannerStrip';
import type { CoachChatMessage } from '../records';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { eachContained } from '@/core/ui/Contained';
import { showDialog } from '@/core/ui/over/dialog';
import { EmptyState } from '@/core/ui/EmptyState';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { PendingPage } from '@/core/ui/Pending';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { KeyboardAvoidingView } from '@/platform/layout/KeyboardAvoidingView';
import { CheckingRow, ChatRow } from './ChatRow';
import type { CoachChat, CoachChatState } from './coachChat';
import { COACH_SIGN, coachName, newestFirst } from './chatTexts';
import { RecordingRow, TypingRow } from './InputRows';
import { RecipientChips } from './RecipientChips';
import { SpeechBar } from './SpeechBar';
import { useCoachChat } from './useCoachChat';
import { useVoiceQuestion } from './useVoiceQuestion';

const BEFORE_SCROLLING_MS = 150;

export function NutritionChatScreen({ navigation }: ScreenProps<'NutritionChat'>) {
  const { t } = useTranslation();
  const conversation = useCoachChat();
  const voice = useVoiceQuestion(conversation.sendSpoken);
  const { chat, failure, recipients, hasCoach } = conversation;
  useEffect(() => chat.listen(voice.isRecording), [chat, voice.isRecording]);
  const rows = newestFirst(conversation.messages);
  const findCoach = () => navigation.navigate('NutritionCoachSelection');

  const offerDoctor = () =>
    void showDialog({
      title: '🩺 Formule Médecin',
      message:
        'Discutez directement avec un médecin nutritionniste. Découvrez nos praticiens disponibles sur la marketplace.',
      buttons: [
        { label: 'Voir les médecins', onPress: findCoach },
        { label: 'Plus tard', style: 'cancel' },
      ],
    });

  if (conversation.isLoading) return <PendingPage />;
  return (
    <Screen>
      <BannerStrip flightNumber="" position="top" contextType="nutrition" />
      <SpeechBar
        isSpeaking={conversation.speaking !== null}
        isAutoReading={conversation.isAutoReading}
        onStop={chat.stopSpeaking}
        onToggle={chat.toggleAutoReading}
      />
      {failure ? (
        <LoadFailure compact failure={failure} fallback={t('nutrition.errorGeneric')} onRetry={chat.loadChat} />
      ) : null}
      <KeyboardAvoidingView behavior="padding" automaticOffset style={styles.fill}>
        <Messages
          chat={chat}
          rows={rows}
          arrivals={conversation.arrivals}
          speaking={conversation.speaking}
          isChecking={conversation.isChecking}
          onReplay={conversation.resendMessage}
        />
        <CoachLine latest={rows.find(({ sender_type }) => sender_type !== 'client')} />
        {voice.isRecording || voice.isTranscribing ? (
          <RecordingRow
            isTranscribing={voice.isTranscribing}
            onCancel={() => void voice.cancelVoice()}
            onSend={voice.sendVoice}
          />
        ) : (
          <>
            <RecipientChips
              recipients={recipients}
              hasCoach={hasCoach}
              onToggle={conversation.toggleRecipient}
              onFindCoach={findCoach}
              onDoctor={offerDoctor}
            />
            <TypingRow
              placeholder={recipients.includes('coach') ? "Message à l'IA et à votre coach…" : 'Message à votre coach IA…'}
              value={conversation.input}
              onChange={conversation.setInput}
              isSending={conversation.isSending}
              onSend={conversation.sendText}
              onSpeak={() => void voice.startVoice()}
            />
          </>
        )}
      </KeyboardAvoidingView>
    </Screen>
  );
}

interface MessagesProps extends Pick<CoachChatState, 'arrivals' | 'speaking' | 'isChecking'> {
  chat: CoachChat;
  /** The newest first, at the top. */
  rows: readonly CoachChatMessage[];
  onReplay: (content: string) => void;
}

function Messages({ chat, rows, arrivals, speaking, isChecking, onReplay }: MessagesProps) {
  const [selected, setSelected] = useState<CoachChatMessage['id'] | null>(null);
  const list = useRef<FlatList<CoachChatMessage>>(null);

  useEffect(() => {
    const timer = setTimeout(() => list.current?.scrollToOffset({ offset: 0, animated: true }), BEFORE_SCROLLING_MS);
    return () => clearTimeout(timer);
  }, [arrivals]);

  return (
    <FlatList
      ref={list}
      data={rows}
      extraData={[speaking, selected]}
      keyExtractor={({ id }) => String(id)}
      keyboardShouldPersistTaps="handled"
      renderItem={eachContained(({ item }) => (
        <ChatRow
          message={item}
          isSpeaking={item.id === speaking}
          isSelected={item.id === selected}
          onSpeak={chat.speakMessage}
          onStop={chat.stopSpeaking}
          onHold={(id) => setSelected((now) => (now === id ? null : id))}
          onReplay={(content) => {
            setSelected(null);
            onReplay(content);
          }}
        />
      ))}
      ListHeaderComponent={isChecking ? CheckingRow : null}
      ListEmptyComponent={
        <EmptyState icon="🥗" text="Votre coach IA">
          <Text color="secondary" style={styles.invitation}>
            Posez vos questions sur la nutrition, partagez vos repas, demandez un programme personnalisé...
          </Text>
        </EmptyState>
      }
      contentContainerStyle={styles.messages}
    />
  );
}

/** The human coach wrote last: an answer reaches them from here. */
function CoachLine({ latest }: { latest: CoachChatMessage | undefined }) {
  const { colors } = useTheme();
  if (latest?.sender_type !== 'coach') return null;
  return (
    <View style={[styles.coachLine, { backgroundColor: `${colors.primary}18` }]}>
      <Text style={styles.coachLineText}>
        {`${COACH_SIGN} ${coachName(latest)} vous a écrit — tapez votre réponse ci-dessous, il la verra directement`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  messages: { flexGrow: 1, gap: 12, padding: 12 },
  invitation: { fontSize: 14, lineHeight: 20, textAlign: 'center' },
  coachLine: { paddingHorizontal: 12, paddingVertical: spacing.sm },
  coachLineText: { fontSize: 13, lineHeight: 18 },
});
