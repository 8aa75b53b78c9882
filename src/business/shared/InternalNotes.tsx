import { StyleSheet, View } from 'react-native';
import { useKept } from '@/core/hooks/useKept';
import { useSend } from '@/core/hooks/useSend';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';

interface InternalNote {
  key: string | number;
  text: string;
  /** A timestamp, shown as it is written: in its own time zone. */
  at?: string | null;
}

interface InternalNotesProps<Answer> {
  /** What the notes are about, for keeping one that is half written. */
  about: string;
  title: string;
  placeholder: string;
  sendLabel: string;
  notes: readonly InternalNote[];
  write: (token: string, text: string) => Promise<Answer>;
  onWritten: (answer: Answer) => unknown;
}

export const stampText = (at: string | null | undefined): string => (at ?? '').slice(0, 16).replace('T', ' ');

/** What the company writes beside a record for itself. */
export function InternalNotes<Answer>(props: InternalNotesProps<Answer>) {
  const { about, title, placeholder, sendLabel, notes, write, onWritten } = props;
  const { t } = useTranslation();
  const [typed, setTyped] = useKept(`note on ${about}`, '');
  const { busy, send } = useSend(() => ({ title: t('business.errorGeneric') }), { as: 'business' });
  const text = typed.trim();

  const add = () =>
    send(
      (token) => write(token, text),
      (answer) => {
        setTyped((now) => (now === typed ? '' : now));
        return onWritten(answer);
      },
    );

  return (
    <View style={styles.notes}>
      <Text variant="h3">{title}</Text>
      {notes.map(({ key, text: body, at }) => (
        <Card key={key} style={styles.note}>
          <Text>{body}</Text>
          {at ? (
            <Text variant="caption" color="secondary">
              {stampText(at)}
            </Text>
          ) : null}
        </Card>
      ))}
      <View style={styles.composer}>
        <TextField multiline value={typed} onChangeText={setTyped} placeholder={placeholder} style={styles.field} />
        <Button label={sendLabel} loading={busy} disabled={!text} onPress={add} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  notes: { gap: spacing.sm },
  note: { padding: 12, gap: spacing.xs },
  composer: { flexDirection: 'row', alignItems: 'flex-end', gap: spacing.sm },
  field: { flex: 1, minHeight: 60 },
});
