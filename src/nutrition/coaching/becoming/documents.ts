import type { CoachApplication } from '../records';
import type { TextKey } from '@/i18n';
import { pickDocument } from '@/platform/files/documentPicker';
import type { PickedFile } from '@/platform/files/formFile.types';

/** The papers of an application, in the order in which they are sent. */
export const PAPERS = [
  { key: 'id_card', icon: '🪪', text: 'nutrition.coachDocId' },
  { key: 'electricity_bill', icon: '⚡', text: 'nutrition.coachDocBill' },
  { key: 'diploma', icon: '🎓', text: 'nutrition.coachDocDiploma' },
] as const satisfies { key: string; icon: string; text: TextKey }[];

export type PaperKey = (typeof PAPERS)[number]['key'];

const TYPES = ['image/jpeg', 'image/png', 'image/webp', 'application/pdf'];

/** Null when the user left without choosing. */
export async function pickPaper(): Promise<PickedFile | null> {
  const file = await pickDocument(TYPES);
  return file && { uri: file.uri, name: file.name ?? 'document', mimeType: file.mimeType ?? 'application/octet-stream' };
}

export const isReceived = (application: CoachApplication, key: PaperKey): boolean => application[`has_${key}`];
