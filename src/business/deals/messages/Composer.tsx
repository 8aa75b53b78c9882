import { StyleSheet, View } from 'react-native';
import { businessApi } from '../../shared/businessApi';
import { apiErrorStatus, errorMessage } from '@/core/api/errorTexts';
import type { DealMessage } from '../records';
import { isSameText } from '@/core/attempts';
import { useKept } from '@/core/hooks/useKept';
import { useSend } from '@/core/hooks/useSend';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { TextField } from '@/core/ui/fields/TextField';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { pickDocument } from '@/platform/files/documentPicker';
import { appendFile } from '@/platform/files/formFile';
import type { PickedFile } from '@/platform/files/formFile.types';

const MAX_LENGTH = 4000;

interface ComposerProps {
  dealId: number;
  onSent: () => Promise<void>;
}

/** A text, a file or both for the client. */
export function Composer({ dealId, onSent }: ComposerProps) {
  const { t } = useTranslation();
  const { busy, send } = useSend(
    (failure) =>
      errorMessage(failure, apiErrorStatus(failure) === null ? t('common.errorServerUnreachable') : 'Erreur serveur'),
    { as: 'business' },
  );
  const place = `message about deal ${dealId}`;
  const [text, setText] = useKept(place, '');
  const [file, setFile] = useKept<PickedFile | null>(`file for deal ${dealId}`, null, { staysInMemory: true });

  async function attach(): Promise<void> {
    const picked = await pickDocument(['*/*']).catch(() => null);
    if (!picked) return;
    const { uri, name, mimeType } = picked;
    setFile({ uri, name: name ?? 'document', mimeType: mimeType ?? 'application/octet-stream' });
  }

  function submit(): void {
    const isThis = ({ from, body, attachment }: DealMessage) =>
      from === 'supplier' && isSameText(body, text) && attachment?.name === file?.name;
    send(
      async (token) => {
        const form = new FormData();
        form.append('dealId', String(dealId));
        form.append('body', text);
        if (file) await appendFile(form, 'file', file);
        return businessApi.crmSendDealMessage(token, form);
      },
      () => {
        setText((now) => (now === text ? '' : now));
        setFile((now) => (now === file ? null : now));
        return onSent();
      },
      {
        attempt: {
          place,
          of: [text, file?.uri],
          find: async (token) => (await businessApi.crmDealMessages(token, dealId)).messages?.filter(isThis) ?? [],
        },
      },
    );
  }

  return (
    <>
      <TextField
        multiline
        maxLength={MAX_LENGTH}
        value={text}
        onChangeText={setText}
        placeholder={t('crmDeal.messagesPlaceholder')}
      />
      <View style={styles.line}>
        <TextLink numberOfLines={1} onPress={() => void attach()} style={styles.file}>
          📎 {file?.name ?? t('crmDeal.attach')}
        </TextLink>
        {file ? (
          <TextLink accessibilityLabel={`${t('common.delete')} ${file.name}`} onPress={() => setFile(null)} style={styles.cross}>
            ✕
          </TextLink>
        ) : null}
        <View style={styles.gap} />
        <Button label={`➤ ${t('crmDeal.send')}`} loading={busy} disabled={!text.trim() && !file} onPress={submit} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  file: { flexShrink: 1 },
  cross: { paddingHorizontal: 12 },
  gap: { flex: 1 },
});
