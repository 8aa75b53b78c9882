/*
 * Builds the requests for a user's health records and for the remedies that go with them. Files
 * arrive as finished forms and go through `upload`; the other calls go through `request`. The
 * lists come first in practice, because downloading, changing or deleting an analysis or photo
 * takes its id. Nothing is remembered between calls, so after a change the caller updates its own
 * copy or reads the list again.
 */
import { VoiceInsights, NutritionProfile } from '../records/nutrition';
import {
  BloodAnalysis,
  BodyPhotoSession,
  type DeficiencyChanges,
  DeficiencyDeclaration,
  DoctorReport,
  NaturalDrink,
  Supplement,
} from '../records/health';
import { json, request, segment } from '../request';
import { list, maybe, number, optional, record, text } from '../shapes';
import { upload } from './upload';

const BLOOD = '/nutrition/blood-analyses';
const PHOTOS = '/nutrition/body-photos';

export const bodyRecords = {
  getBloodAnalyses: (token: string) => request(BLOOD, {}, token, record({ analyses: optional(list(BloodAnalysis)) })),
  uploadBloodAnalysis: (token: string, form: FormData) => upload(BLOOD, token, form),
  // The answer has no shape, so its fields are unchecked by the compiler; the same holds for
  // `getBodyPhotoDownloadToken`.
  getBloodAnalysisDownload: (token: string, analysisId: number) =>
    request(`${BLOOD}/${segment(analysisId)}/download`, {}, token),
  deleteBloodAnalysis: (token: string, analysisId: number) =>
    request(`${BLOOD}/${segment(analysisId)}`, { method: 'DELETE' }, token),
  // Put only the fields that change into `fields`; the id belongs in the path.
  patchBloodAnalysis: (token: string, analysisId: number, fields: Partial<BloodAnalysis>) =>
    request(`${BLOOD}/${segment(analysisId)}`, json('PATCH', fields), token),
  // Bound to one blood analysis and one diet type. `generateComprehensiveDietPlan` in diet.ts is
  // the call that takes several types and needs no analysis.
  generateDietPlan: (token: string, analysisId: number, dietType: string) =>
    request(`${BLOOD}/${segment(analysisId)}/diet-plan`, json('POST', { diet_type: dietType }), token),
  getBodyPhotos: (token: string) => request(PHOTOS, {}, token, record({ photos: optional(list(BodyPhotoSession)) })),
  uploadBodyPhoto: (token: string, form: FormData) => upload(PHOTOS, token, form),
  // The id in the path means that the photo session has to exist before its side view can be sent.
  uploadBodyPhotoSide: (token: string, photoId: number, form: FormData) =>
    upload(`${PHOTOS}/${segment(photoId)}/side`, token, form),
  getBodyPhotoDownloadToken: (token: string, photoId: number) =>
    request(`${PHOTOS}/${segment(photoId)}/download`, {}, token),
  deleteBodyPhoto: (token: string, photoId: number) =>
    request(`${PHOTOS}/${segment(photoId)}`, { method: 'DELETE' }, token),
  /** What was heard fills the profile too. */
  uploadVoiceMemoir: (token: string, form: FormData) =>
    upload(
      '/nutrition/voice-memoir',
      token,
      form,
      record({ memoir: optional(text), insights: maybe(VoiceInsights), profile_updates: maybe(NutritionProfile) }),
    ),
};

export const remedies = {
  getDrinks: (token: string) =>
    request('/nutrition/drinks', {}, token, record({ drinks: optional(list(NaturalDrink)) })),
  // Answers in the same shape as `getDrinks`, so a caller can handle both results alike.
  generateDrinks: (token: string) =>
    request('/nutrition/drinks/generate', { method: 'POST' }, token, record({ drinks: optional(list(NaturalDrink)) })),
  // Sends the wanted state and not a toggle, so repeating the call asks for the same state again.
  selectDrink: (token: string, slug: string, selected: boolean) =>
    request(`/nutrition/drinks/${segment(slug)}/select`, json('PATCH', { selected }), token),
  getSupplements: (token: string) =>
    request('/nutrition/supplements', {}, token, record({ supplements: optional(list(Supplement)) })),
  // Sends one step, not a total: two calls with "increment" ask for two steps, so do not repeat
  // one blindly. The service's words are "up" and "down", translated here. `today_count` may be
  // missing, in which case the caller has no new count to show.
  logSupplement: (token: string, supplementKey: string, direction: 'increment' | 'decrement') =>
    request(
      '/nutrition/supplements/log',
      json('POST', { supplement_key: supplementKey, direction: direction === 'increment' ? 'up' : 'down' }),
      token,
      record({ today_count: optional(number) }),
    ),
  getDeficiencyDeclaration: (token: string) =>
    request('/nutrition/deficiency-declaration', {}, token, DeficiencyDeclaration),
  // Takes only the changes but answers with the same shape as the getter, so the result can
  // replace the copy on screen.
  updateDeficiencyDeclaration: (token: string, fields: DeficiencyChanges) =>
    request('/nutrition/deficiency-declaration', json('PATCH', fields), token, DeficiencyDeclaration),
  /** Written by the service while the request waits. */
  getDoctorReport: (token: string) => request('/nutrition/doctor-report', {}, token, DoctorReport),
  // Typed as any object, so the compiler checks none of the message's fields; the caller answers
  // for them.
  sendDoctorReport: (token: string, message: object) =>
    request('/nutrition/doctor-report/send', json('POST', message), token),
};
