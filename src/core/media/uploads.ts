/*
 * Sends files to the service as forms and makes sure that a success names what was stored. Each
 * upload runs through send, which handles the time limit and the connection, and then upload,
 * which judges status and body. Failures in either become an ApiError: status 0 when no readable
 * success arrived, otherwise the status of the answer. uploadForRoom tries the conversation's own
 * store first and turns to uploadApi only for the one refusal that says there is none.
 */
import { ApiError } from '@/core/api/ApiError';
import { apiErrorCode } from '@/core/api/errorTexts';
import type { ConversationType } from '@/core/api/records/chat';
import { fieldOf, parseJson, segment, TUNNEL_HEADERS } from '@/core/api/request';
import i18n from '@/i18n';
import { appendFile } from '@/platform/files/formFile';
import type { PickedFile } from '@/platform/files/formFile.types';
import { postForm } from '@/platform/files/postForm';
import type { FormAnswer } from '@/platform/files/postForm.types';
import { API_BASE_URL } from '@/platform/settings';

/**
 * Five minutes, counted from before the file is added to the form.
 */
export const UPLOAD_TIMEOUT_MS = 300_000;

/** What a message or record keeps of an upload: a path, an address or a secure reference. */
interface UploadResult {
  url: string;
}

interface VideoUploadResult extends UploadResult {
  posterUrl: string | null;
  durationSec: number;
  width: number;
  height: number;
}

/** Told the share that has been sent, from 0 to 1. */
type UploadProgress = (share: number) => void;

/**
 * Anything can be thrown, so a failure without a message is shown as its text; null gives 'null'.
 */
const unreachable = (failure: unknown) =>
  new ApiError(i18n.t('upload.errorUnreachable', { detail: (failure as Error | null)?.message || String(failure) }), 0);

async function send(path: string, field: string, token: string, file: PickedFile, onProgress?: UploadProgress): Promise<FormAnswer> {
  const exchange = new AbortController();
  const timer = setTimeout(() => exchange.abort(), UPLOAD_TIMEOUT_MS);
  try {
    const form = new FormData();
    await appendFile(form, field, file);
    // The await matters: without it the finally block would stop the timer at once, and a failed
    // request would slip past the catch.
    return await postForm({
      url: API_BASE_URL + path,
      headers: { ...TUNNEL_HEADERS, Authorization: `Bearer ${token}` },
      form,
      signal: exchange.signal,
      onProgress,
    });
  } catch (failure) {
    throw unreachable(failure);
  } finally {
    clearTimeout(timer);
  }
}

/** `reference` names the field without which a success would leave a message or record empty. */
async function upload(
  path: string,
  field: string,
  token: string,
  file: PickedFile,
  reference: 'url' | 'ref',
  onProgress?: UploadProgress,
): Promise<Record<string, unknown>> {
  const { status, text } = await send(path, field, token, file, onProgress);
  const accepted = status >= 200 && status < 300;
  // Stays empty when a refusal has no readable body, so the caller still learns its status.
  let body: unknown = {};
  try {
    body = parseJson(await text);
  } catch (failure) {
    // An accepted upload with an unreadable answer is a failure, as nobody knows where the file
    // lies.
    if (accepted) throw unreachable(failure);
  }
  const stored = fieldOf(body, reference);
  if (accepted && typeof stored === 'string' && stored !== '') return body as Record<string, unknown>;
  // Only a refusal may speak for itself. A success without its reference gets the general text,
  // and so does a refusal whose error is missing or empty.
  const refusal = accepted ? undefined : (fieldOf(body, 'error') as string | undefined);
  throw new ApiError(refusal || i18n.t('upload.errorGeneric'), status, false, null, body);
}

/**
 * Only url has been checked by the time the answer takes its type; a video's poster, duration and
 * size are passed on as they came.
 */
const publicUpload =
  <Result extends UploadResult>(path: string, field: string) =>
  async (token: string, file: PickedFile, onProgress?: UploadProgress) =>
    (await upload(path, field, token, file, 'url', onProgress)) as unknown as Result;

/**
 * The form field differs by kind: a document travels as 'file', the others under their own name.
 */
export const uploadApi = {
  image: publicUpload<UploadResult>('/upload/image', 'image'),
  document: publicUpload<UploadResult>('/upload/document', 'file'),
  audio: publicUpload<UploadResult>('/upload/audio', 'audio'),
  video: publicUpload<VideoUploadResult>('/upload/video', 'video'),
};

/** Stores a file for the members of one conversation, or publicly where that conversation keeps no files. */
export async function uploadForRoom(
  token: string,
  roomType: ConversationType,
  roomId: number,
  kind: 'image' | 'audio' | 'document',
  file: PickedFile,
  onProgress?: UploadProgress,
): Promise<UploadResult> {
  try {
    const path = `/chat-attachments/${segment(roomType)}/${segment(roomId)}`;
    const { ref } = await upload(path, 'file', token, file, 'ref', onProgress);
    // upload has already made sure that ref is a string with content.
    return { url: ref as string };
  } catch (failure) {
    // Every other failure goes to the caller: a public copy after a 403 or a lost connection would
    // expose a file meant for members.
    if (apiErrorCode(failure) !== 'salon_sans_magasin') throw failure;
    // The whole file is sent again, so onProgress may start over from a low share.
    return uploadApi[kind](token, file, onProgress);
  }
}
