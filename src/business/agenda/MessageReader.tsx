import { useState } from 'react';
import { businessApi } from '@/core/api/businessApi';
import { errorMessage } from '@/core/api/errorTexts';
import type { ExtractedMeeting } from '@/core/api/records/agenda';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { Button } from '@/core/ui/Button';
import { showDialog } from '@/core/ui/over/dialog';
import { Section } from '@/core/ui/Section';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { useProRequest } from '../shared/useProRequest';

interface MessageReaderProps {
  /** What was pasted stays while the form shows something else. */
  visible: boolean;
  onRead: (extracted: ExtractedMeeting) => void;
}

/** Has the service read a meeting out of a pasted message. */
export function MessageReader({ visible, onRead }: MessageReaderProps) {
  const { t } = useTranslation();
  const ask = useProRequest();
  const [text, setText] = useState('');
  const { busy, run } = useBusyAction();

  const handleParse = () =>
    run(
      async () => {
        const { extracted = {} } = await ask((token) => businessApi.aiParseMeeting(token, { text: text.trim() }));
        onRead(extracted);
      },
      (failure) =>
        void showDialog({ title: t('common.error'), message: errorMessage(failure, t('agenda.parseError'), 'none') }),
    );

  if (!visible) return null;
  return (
    <Section hint={t('agenda.aiParseHint')}>
      <TextField
        multiline
        numberOfLines={5}
        value={text}
        onChangeText={setText}
        placeholder={t('agenda.aiParsePlaceholder')}
      />
      <Button
        label={t(busy ? 'agenda.aiParsing' : 'agenda.aiParseBtn')}
        disabled={busy || !text.trim()}
        onPress={() => void handleParse()}
      />
    </Section>
  );
}
