import { TextField, type TextFieldProps } from '@/core/ui/fields/TextField';
import { useDraftField, type Draft } from '../drafts';
import { askForStillness } from '../feed/stillness';

/** A letter draws this again, and nothing around it. */
export function DraftField({ draft, ...field }: TextFieldProps & { draft: Draft }) {
  return (
    <TextField
      {...field}
      value={useDraftField(draft, 'text')}
      onChangeText={(text) => {
        askForStillness();
        draft.set({ text });
      }}
    />
  );
}
