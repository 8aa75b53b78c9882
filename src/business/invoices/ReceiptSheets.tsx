import { Image } from 'expo-image';
import { useEffect, useRef } from 'react';
import { StyleSheet, type TextInput } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { BottomSheet } from '@/core/ui/over/BottomSheet';
import { Button } from '@/core/ui/Button';
import { ListRow } from '@/core/ui/ListRow';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import type { Receipt } from './useReceipt';

const KEYBOARD_DELAY_MS = 300;

export function ReceiptSheets({ receipt }: { receipt: Receipt }) {
  const { t } = useTranslation();
  return (
    <>
      <BottomSheet visible={receipt.sheet === 'source'} title={t('invoicesList.addReceiptTitle')} onClose={receipt.close}>
        <ListRow icon="📷" title={t('invoicesList.sourceCamera')} onPress={receipt.openCamera} style={styles.row} />
        <ListRow icon="🖼" title={t('invoicesList.sourceLibrary')} onPress={receipt.chooseFromLibrary} style={styles.row} />
        {/* A photo whose label was put aside can still be sent. */}
        {receipt.photo ? (
          <ListRow icon="🧾" title={t('invoicesList.designationTitle')} onPress={receipt.resume} style={styles.row} />
        ) : null}
      </BottomSheet>
      <BottomSheet
        visible={receipt.sheet === 'label'}
        title={t('invoicesList.designationTitle')}
        onClose={receipt.close}
      >
        <LabelForm receipt={receipt} />
      </BottomSheet>
    </>
  );
}

function LabelForm({ receipt: { photo, label, setLabel, send } }: { receipt: Receipt }) {
  const { t } = useTranslation();
  const field = useRef<TextInput>(null);
  useEffect(() => {
    // The keyboard stays away from a field that is still sliding in.
    const timer = setTimeout(() => field.current?.focus(), KEYBOARD_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <>
      {photo ? <Image source={{ uri: photo.uri }} cachePolicy="memory" contentFit="contain" style={styles.photo} /> : null}
      <TextField
        ref={field}
        value={label}
        onChangeText={setLabel}
        placeholder={t('invoicesList.designationPlaceholder')}
        returnKeyType="done"
        submitBehavior="submit"
        onSubmitEditing={send}
      />
      <Button
        label={t('invoicesList.uploadSend')}
        disabled={!label.trim()}
        onPress={send}
        style={styles.send}
      />
    </>
  );
}

const styles = StyleSheet.create({
  row: { marginBottom: spacing.sm },
  photo: { height: 160, marginBottom: spacing.md, borderRadius: radius.md },
  send: { marginTop: spacing.md },
});
