import { useState } from 'react';
import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import type { PickedFile } from '@/core/api/records/chat';
import { radius } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { CentredCard } from '@/core/ui/over/CentredCard';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import type { ChatRoomState } from '@/chat/useChatRoom';

interface ReceiptTagSheetProps {
  receipt: PickedFile | null;
  isSending: boolean;
  onSend: ChatRoomState['sendPendingReceipt'];
  onCancel: () => void;
}

const TAGS = ['fuel', 'supplies', 'meal', 'other'] as const;
const LONGEST_TAG = 80;

/** Asks what a photographed receipt is for before it is sent. */
export function ReceiptTagSheet({ receipt, isSending, onSend, onCancel }: ReceiptTagSheetProps) {
  const { t } = useTranslation();
  const [chosen, setChosen] = useState<(typeof TAGS)[number] | null>(null);
  const [typed, setTyped] = useState('');
  const tag = chosen === 'other' ? typed.trim() : chosen ? t(`chatInput.receiptTag_${chosen}`) : '';

  function clear(): void {
    setChosen(null);
    setTyped('');
  }

  async function send(): Promise<void> {
    // A receipt that could not be sent waits here, and so does what was said about it.
    if ((await onSend(tag)) !== 'kept') clear();
  }

  return (
    <CentredCard
      visible={receipt !== null}
      title={t('chatInput.receiptTagTitle')}
      onClose={() => !isSending && onCancel()}
      head={receipt && <Image source={receipt.uri} contentFit="contain" style={styles.photo} />}
    >
      <ChoiceChips
        label={t('chatInput.receiptTagTitle')}
        choices={TAGS.map((key) => ({ key, label: t(`chatInput.receiptTag_${key}`) }))}
        chosen={chosen}
        onChoose={setChosen}
        disabled={isSending}
      />
      {chosen === 'other' ? (
        <TextField
          value={typed}
          onChangeText={setTyped}
          maxLength={LONGEST_TAG}
          placeholder={t('chatInput.receiptTagOtherPlaceholder')}
          autoFocus
        />
      ) : null}
      <Button
        label={t(isSending ? 'chatInput.receiptSending' : 'chatInput.receiptSend')}
        disabled={!tag || isSending}
        onPress={() => void send()}
      />
      <Button
        variant="ghost"
        label={t('common.cancel')}
        disabled={isSending}
        onPress={() => {
          clear();
          onCancel();
        }}
      />
    </CentredCard>
  );
}

const styles = StyleSheet.create({ photo: { height: 160, borderRadius: radius.md } });
