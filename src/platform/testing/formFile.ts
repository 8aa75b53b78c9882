import type { AppendFile } from '../files/formFile.types';

/** The uri is a data URL or any address that fetch can read. */
export const appendFile: AppendFile = async (form, field, file) => {
  const content = await (await fetch(file.uri)).blob();
  form.append(field, new File([content], file.name, { type: file.mimeType }));
};
