import { File } from 'expo-file-system';
import type { AppendFile } from './formFile.types';

/**
 * XMLHttpRequest streams the file from its uri, while fetch asks the part for its bytes.
 * `bytes` stays out of enumeration because the native side takes no functions.
 */
export const appendFile: AppendFile = async (form, field, file) => {
  const part = { uri: file.uri, name: file.name, type: file.mimeType };
  Object.defineProperty(part, 'bytes', { value: () => new File(file.uri).bytes() });
  form.append(field, part as unknown as Blob);
};
