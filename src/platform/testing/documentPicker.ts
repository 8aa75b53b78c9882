import type { PickDocument } from '../files/documentPicker.types';

/** Replace `run` to choose a file; without that the user leaves the picker. */
export const picker: { run: PickDocument } = { run: async () => null };

export const pickDocument: PickDocument = (types) => picker.run(types);
