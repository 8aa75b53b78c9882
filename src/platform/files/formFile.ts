import type { AppendFile } from './formFile.types';

/** The system reads the file from its uri while it sends the form. */
export const appendFile: AppendFile = async (form, field, { uri, name, mimeType }) => {
  form.append(field, { uri, name, type: mimeType } as unknown as Blob);
};
