import { businessApi } from '../shared/businessApi';
import { errorMessage } from '@/core/api/errorTexts';
import type { ExtractedMeeting } from './records';
import { useSend } from '@/core/hooks/useSend';
import { Button } from '@/core/ui/Button';
import { Section } from '@/core/ui/Section';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';

interface MessageReaderProps {
  /** What was pasted stays while the form shows something else. */
  visible: boolean;
  text: string;
  onType: (text: string) => void;
  onRead: (extracted: ExtractedMeeting) => void;
}

/** Has the service read a meeting out of a pasted message. */
export function MessageReader({ visible, text, onType, onRead }: MessageReaderProps) {
  const { t } = useTranslation();
  const { busy, send } = useSend((failure) => errorMessage(failure, t('agenda.parseError'), 'none'), { as: 'business' });

  const handleParse = () =>
    send(
      (token) => businessApi.aiParseMeeting(token, { text: text.trim() }),
      ({ extracted = {} }) => onRead(extracted),
    );

  if (!visible) return null;
  return (
    <Section hint={t('agenda.aiParseHint')}>
      <TextField
        multiline
        numberOfLines={5}
        value={text}
        onChangeText={onType}
        placeholder={t('agenda.aiParsePlaceholder')}
      />
      <Button
        label={t(busy ? 'agenda.aiParsing' : 'agenda.aiParseBtn')}
        disabled={busy || !text.trim()}
        onPress={handleParse}
      />
    </Section>
  );
}
