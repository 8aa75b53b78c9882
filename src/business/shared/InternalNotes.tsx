import { StyleSheet, View } from 'react-native';
import { isSameText } from '@/core/attempts';
import { useKept } from '@/core/hooks/useKept';
import { useSend } from '@/core/hooks/useSend';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';

interface InternalNotesProps<Note> {
  /** What the notes are about, for keeping one that is half written. */
  about: string;
  title: string;
  placeholder: string;
  sendLabel: string;
  notes: readonly Note[];
  textOf: (note: Note) => string;
  /** A timestamp, shown as it is written: in its own time zone. */
  timeOf: (note: Note) => string | null | undefined;
  read: (token: string) => Promise<readonly Note[]>;
  /** Answers the note where the service does. */
  write: (token: string, text: string) => Promise<Note | null | undefined>;
  onWritten: (note: Note | null | undefined) => unknown;
}

export const stampText = (at: string | null | undefined): string => (at ?? '').slice(0, 16).replace('T', ' ');

/** The notes with a new one, which who came back to the app meanwhile has read already. */
export const withNote = <Note extends { id?: number }>(notes: Note[], note: Note): Note[] =>
  note.id !== undefined && notes.some(({ id }) => id === note.id) ? notes : [...notes, note];

const keyOf = ({ id }: { id?: number }, index: number) => id ?? `at ${index}`;

/** What the company writes beside a record for itself. */
export function InternalNotes<Note extends { id?: number }>(props: InternalNotesProps<Note>) {
  const { about, title, placeholder, sendLabel, notes, textOf, timeOf, read, write, onWritten } = props;
  const { t } = useTranslation();
  const place = `note on ${about}`;
  const [typed, setTyped] = useKept(place, '');
  const { busy, send } = useSend(() => ({ title: t('business.errorGeneric') }), { as: 'business' });
  const text = typed.trim();

  const add = () =>
    send(
      async (token) => ({ note: await write(token, text) }),
      ({ note }) => {
        setTyped((now) => (now === typed ? '' : now));
        return onWritten(note);
      },
      {
        attempt: {
          place,
          of: [text],
          async find(token) {
            const stored = (await read(token)).map((note, index) => ({ id: keyOf(note, index), note }));
            return stored.filter(({ note }) => isSameText(textOf(note), text));
          },
        },
      },
    );

  return (
    <View style={styles.notes}>
      <Text variant="h3">{title}</Text>
      {notes.map((note, index) => (
        <Card key={keyOf(note, index)} style={styles.note}>
          <Text>{textOf(note)}</Text>
          {timeOf(note) ? (
            <Text variant="caption" color="secondary">
              {stampText(timeOf(note))}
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
