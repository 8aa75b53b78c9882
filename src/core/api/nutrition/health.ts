import type { VoiceInsights, NutritionProfile } from '../records/nutrition';
import type {
  BloodAnalysis,
  BodyPhotoSession,
  DeficiencyChanges,
  DeficiencyDeclaration,
  DoctorReport,
  NaturalDrink,
  Supplement,
} from '../records/health';
import { json, request, segment } from '../request';
import { upload } from './upload';

const BLOOD = '/nutrition/blood-analyses';
const PHOTOS = '/nutrition/body-photos';

export const bodyRecords = {
  getBloodAnalyses: (token: string) => request<{ analyses?: BloodAnalysis[] }>(BLOOD, {}, token),
  uploadBloodAnalysis: (token: string, form: FormData) => upload(BLOOD, token, form),
  getBloodAnalysisDownload: (token: string, analysisId: number) =>
    request(`${BLOOD}/${segment(analysisId)}/download`, {}, token),
  deleteBloodAnalysis: (token: string, analysisId: number) =>
    request(`${BLOOD}/${segment(analysisId)}`, { method: 'DELETE' }, token),
  patchBloodAnalysis: (token: string, analysisId: number, fields: Partial<BloodAnalysis>) =>
    request(`${BLOOD}/${segment(analysisId)}`, json('PATCH', fields), token),
  generateDietPlan: (token: string, analysisId: number, dietType: string) =>
    request(`${BLOOD}/${segment(analysisId)}/diet-plan`, json('POST', { diet_type: dietType }), token),
  getBodyPhotos: (token: string) => request<{ photos?: BodyPhotoSession[] }>(PHOTOS, {}, token),
  uploadBodyPhoto: (token: string, form: FormData) => upload(PHOTOS, token, form),
  uploadBodyPhotoSide: (token: string, photoId: number, form: FormData) =>
    upload(`${PHOTOS}/${segment(photoId)}/side`, token, form),
  getBodyPhotoDownloadToken: (token: string, photoId: number) => request(`${PHOTOS}/${segment(photoId)}/download`, {}, token),
  deleteBodyPhoto: (token: string, photoId: number) => request(`${PHOTOS}/${segment(photoId)}`, { method: 'DELETE' }, token),
  /** What was heard fills the profile too. */
  uploadVoiceMemoir: (token: string, form: FormData) =>
    upload<{ memoir?: string; insights?: VoiceInsights | null; profile_updates?: NutritionProfile | null }>(
      '/nutrition/voice-memoir',
      token,
      form,
    ),
};

export const remedies = {
  getDrinks: (token: string) => request<{ drinks?: NaturalDrink[] }>('/nutrition/drinks', {}, token),
  generateDrinks: (token: string) =>
    request<{ drinks?: NaturalDrink[] }>('/nutrition/drinks/generate', { method: 'POST' }, token),
  selectDrink: (token: string, slug: string, selected: boolean) =>
    request(`/nutrition/drinks/${segment(slug)}/select`, json('PATCH', { selected }), token),
  getSupplements: (token: string) => request<{ supplements?: Supplement[] }>('/nutrition/supplements', {}, token),
  logSupplement: (token: string, supplementKey: string, direction: 'increment' | 'decrement') =>
    request<{ today_count?: number }>(
      '/nutrition/supplements/log',
      json('POST', { supplement_key: supplementKey, direction: direction === 'increment' ? 'up' : 'down' }),
      token,
    ),
  getDeficiencyDeclaration: (token: string) =>
    request<DeficiencyDeclaration>('/nutrition/deficiency-declaration', {}, token),
  updateDeficiencyDeclaration: (token: string, fields: DeficiencyChanges) =>
    request<DeficiencyDeclaration>('/nutrition/deficiency-declaration', json('PATCH', fields), token),
  /** Written by the service while the request waits. */
  getDoctorReport: (token: string) => request<DoctorReport>('/nutrition/doctor-report', {}, token),
  sendDoctorReport: (token: string, message: object) =>
    request('/nutrition/doctor-report/send', json('POST', message), token),
};
