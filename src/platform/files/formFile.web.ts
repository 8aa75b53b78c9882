import type { AppendFile } from './formFile.types';

export const appendFile: AppendFile = async (form, field, file) => {
  const content = await (await fetch(file.uri)).blob();
  form.append(field, new File([content], file.name, { type: file.mimeType }), file.name);
};
