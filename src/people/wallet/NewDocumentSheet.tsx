import type { RoomTicket } from '@/core/api/records/rooms';
import { contextTypeDefinition } from '@/core/format/contextTypes';
import { spacing } from '@/core/theme/scales';
import { BottomSheet } from '@/core/ui/over/BottomSheet';
import { Button } from '@/core/ui/Button';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { Labelled } from '@/core/ui/fields/LabelledField';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { StyleSheet, View } from 'react-native';
import type { NewDocument } from './useNewDocument';

/** What the document is called and what it is for; leaving the sheet drops it. */
export function NewDocumentSheet({ document, rooms }: { document: NewDocument; rooms: readonly RoomTicket[] }) {
  const { t } = useTranslation();
  const { draft, setDraft, add, isAdding } = document;
  return (
    <BottomSheet visible={draft !== null} title={t('wallet.docNameLabel')} onClose={() => setDraft(null)}>
      {draft ? (
        <View style={styles.form}>
          <TextField
            autoFocus
            value={draft.label}
            onChangeText={(label) => setDraft({ ...draft, label })}
            placeholder={t('wallet.docNamePlaceholder')}
            accessibilityLabel={t('wallet.docNameLabel')}
          />
          <Labelled label={t('wallet.scopeLabel')}>
            <ChoiceChips
              label={t('wallet.scopeLabel')}
              choices={[
                { key: 'permanent', label: t('wallet.scopePermanent') },
                { key: 'room', label: t('wallet.scopeRoom') },
              ]}
              chosen={draft.scope}
              onChoose={(scope) => setDraft({ ...draft, scope })}
            />
          </Labelled>
          {draft.scope === 'room' ? (
            rooms.length > 0 ? (
              <ChoiceChips
                label={t('wallet.chooseRoomTitle')}
                choices={rooms.map(({ room_id, context_type, flight_number }) => ({
                  key: String(room_id),
                  icon: contextTypeDefinition(t, context_type).icon,
                  label: flight_number,
                }))}
                chosen={draft.roomId === null ? null : String(draft.roomId)}
                onChoose={(key) => setDraft({ ...draft, roomId: Number(key) })}
              />
            ) : (
              <Text color="secondary">{t('wallet.noRoomYet')}</Text>
            )
          ) : null}
          <Button label={t('wallet.addToWallet')} loading={isAdding} onPress={add} />
        </View>
      ) : null}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({ form: { gap: spacing.md, paddingBottom: spacing.sm } });
