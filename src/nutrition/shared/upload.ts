/*
 * Posts forms to the service and builds them from a picked file. The file is appended
 * asynchronously, so a form has to be awaited before it is uploaded.
 */
import { request } from '@/core/api/request';
import type { RecordOf } from '@/core/api/shapes';
import { appendFile } from '@/platform/files/formFile';
import type { PickedFile } from '@/platform/files/formFile.types';

export const upload = <Answer>(path: string, token: string, form: FormData, answer?: RecordOf<Answer>) =>
  request(path, { method: 'POST', body: form }, token, answer);

export async function formWith(field: string, file: PickedFile): Promise<FormData> {
  const form = new FormData();
  await appendFile(form, field, file);
  return form;
}

/**
 * Name and type are fixed, whatever the uri ends in.
 */
export const formWithVoice = (uri: string) => formWith('audio', { uri, name: 'voice.m4a', mimeType: 'audio/mp4' });
