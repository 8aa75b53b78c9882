import type { AppendFile } from './formFile.types';

/** The phone's HTTP client reads the file itself from a record of this shape. */
export const appendFile: AppendFile = async (form, field, file) => {
  form.append(field, { uri: file.uri, name: file.name, type: file.mimeType } as unknown as Blob);
};
