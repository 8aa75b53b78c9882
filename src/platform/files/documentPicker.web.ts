import { chooseFiles } from './browserFileChooser';
import type { PickDocument } from './documentPicker.types';

export const pickDocument: PickDocument = async (types) => {
  const [file] = await chooseFiles({ accept: types.join(',') });
  return file ? { uri: URL.createObjectURL(file), name: file.name || null, mimeType: file.type || null } : null;
};
