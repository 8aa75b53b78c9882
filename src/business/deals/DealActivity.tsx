import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { CrmActivityEntry } from './records';
import { isSameText } from '@/core/attempts';
import { dateIn } from '@/core/format/dates';
import { isolated } from '@/core/format/direction';
import { useKept } from '@/core/hooks/useKept';
import { useSend } from '@/core/hooks/useSend';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { proApiExtra } from '../shared/proApiExtra';

const SHOWN = 20;

const textOf = ({ body, content }: CrmActivityEntry) => body || content;

function stamp({ created_at, author, actor_name }: CrmActivityEntry, language: string): string {
  const at = dateIn(language, created_at ?? '', { dateStyle: 'short', timeStyle: 'short' });
  return [at, author || actor_name].flatMap((part) => (part ? isolated(part) : [])).join(' · ');
}

interface DealActivityProps {
  dealId: number;
  activity: readonly CrmActivityEntry[];
  onAdded: () => Promise<void>;
}

/** What the company noted about a deal, and what happened with it. */
export function DealActivity({ dealId, activity, onAdded }: DealActivityProps) {
  const { t, language } = useTranslation();
  const { busy, send } = useSend(() => t('crmDeal.noteError'), { as: 'business' });
  const place = `note on deal ${dealId}`;
  const [note, setNote] = useKept(place, '');
  const text = note.trim();

  const add = () =>
    send(
      (token) => proApiExtra.addCrmDealNote(token, dealId, text),
      () => {
        setNote((now) => (now === note ? '' : now));
        void onAdded();
      },
      {
        attempt: {
          place,
          of: [text],
          async find(token) {
            const { activity: stored = [] } = await businessApi.getCrmDeal(token, dealId);
            return stored.filter((entry) => isSameText(textOf(entry), text));
          },
        },
      },
    );

  return (
    <Card style={styles.card}>
      <Text variant="h4">📝 {t('crmDeal.notesActivity')}</Text>
      <View style={styles.composer}>
        <TextField multiline value={note} onChangeText={setNote} placeholder={t('crmList.addNote')} style={styles.field} />
        <Button
          label="↑"
          accessibilityLabel={t('crmList.noteSubmit')}
          loading={busy}
          disabled={!text}
          onPress={add}
        />
      </View>
      {activity.length === 0 ? <Text color="secondary">{t('crmDeal.noActivity')}</Text> : null}
      {activity.slice(0, SHOWN).map((entry) => (
        <View key={entry.id}>
          <Text>{textOf(entry)}</Text>
          <Text variant="caption" color="secondary">
            {stamp(entry, language)}
          </Text>
        </View>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  composer: { flexDirection: 'row', alignItems: 'flex-end', gap: spacing.sm },
  field: { flex: 1, maxHeight: 100 },
});
