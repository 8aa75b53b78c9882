import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ChatMessage } from '@/core/api/records/chat';
import { spacing } from '@/core/theme/scales';
import { BottomSheet } from '@/core/ui/over/BottomSheet';
import { Button } from '@/core/ui/Button';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { toggled } from '@/core/ui/fields/toggled';
import { ChoiceRow } from '../forward/ChoiceRow';
import { senderNameOf } from '../bubble/quotes';
import { SheetRow } from './SheetRow';

interface ResolveSignalSheetProps {
  /** The signal to resolve; the sheet shows while there is one. */
  message: ChatMessage | null;
  onClose: () => void;
  /** Gets the helpers in the order in which they were chosen. */
  onConfirm: (helperUserIds: number[]) => void;
}

/** Marks an own signal as resolved and thanks those who helped. */
export function ResolveSignalSheet({ message, onClose, onConfirm }: ResolveSignalSheetProps) {
  const { t } = useTranslation();
  const [chosen, setChosen] = useState<number[]>([]);
  const helpers = message?.helpers ?? [];

  const leave = () => {
    setChosen([]);
    onClose();
  };
  const confirm = () => {
    setChosen([]);
    onConfirm(chosen);
  };

  return (
    <BottomSheet visible={message !== null} onClose={leave} title={t('resolveSignal.title')}>
      <View style={styles.content}>
        <Text color="secondary" style={styles.question}>
          {t(helpers.length > 0 ? 'resolveSignal.whoHelped' : 'resolveSignal.noHelpers')}
        </Text>
        {helpers.map(({ user_id, display_name }) => (
          <ChoiceRow
            key={user_id}
            label={senderNameOf(user_id, display_name)}
            chosen={chosen.includes(user_id)}
            onToggle={() => setChosen((before) => toggled(before, user_id))}
          />
        ))}
        <Button label={t('resolveSignal.confirm')} onPress={confirm} />
        <SheetRow label={t('common.cancel')} color="secondary" onPress={leave} />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { gap: spacing.sm },
  question: { marginBottom: spacing.xs, fontSize: 14, lineHeight: 20 },
});
