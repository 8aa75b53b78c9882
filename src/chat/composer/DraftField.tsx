import type { RefObject } from 'react';
import type { TextInput } from 'react-native';
import { TextField, type TextFieldProps } from '@/core/ui/fields/TextField';
import { useShownText } from '@/platform/text/shownText';
import type { Draft } from '../drafts';
import { askForStillness } from '../feed/stillness';

interface DraftFieldProps extends TextFieldProps {
  ref: RefObject<TextInput | null>;
  draft: Draft;
}

/** A letter draws this again at most, and nothing around it. */
export function DraftField({ ref, draft, ...field }: DraftFieldProps) {
  const shown = useShownText(ref, draft.subscribe, () => draft.get().text);
  return (
    <TextField
      {...field}
      {...shown}
      ref={ref}
      onChangeText={(text) => {
        askForStillness();
        draft.set({ text });
      }}
    />
  );
}
