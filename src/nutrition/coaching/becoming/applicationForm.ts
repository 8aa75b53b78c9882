import type { PickedFile } from '@/platform/files/formFile.types';
import { appendFile } from '@/platform/files/formFile';
import { PAPERS, type PaperKey } from './documents';
import { needDiploma } from './qualifications';

/** What is typed and chosen; the papers come on top of it. */
export interface ApplicationTexts {
  firstName: string;
  lastName: string;
  email: string;
  phone: string;
  /** In the order in which they were chosen. */
  qualifications: readonly string[];
}

export interface ApplicationForm extends ApplicationTexts {
  papers: Partial<Record<PaperKey, PickedFile>>;
}

export const emptyApplication: ApplicationTexts = {
  firstName: '',
  lastName: '',
  email: '',
  phone: '',
  qualifications: [],
};

export const hasIdentity = ({ firstName, lastName, email, phone }: ApplicationForm): boolean =>
  [firstName, lastName, email, phone].every((text) => text.trim());

export const requiredPapers = (qualifications: readonly string[]) =>
  PAPERS.filter(({ key }) => key !== 'diploma' || needDiploma(qualifications));

export const isComplete = ({ qualifications, papers }: ApplicationForm): boolean =>
  requiredPapers(qualifications).every(({ key }) => papers[key]);

/** A diploma that was chosen goes along, even when it is no longer needed. */
export async function formDataOf(form: ApplicationForm): Promise<FormData> {
  const data = new FormData();
  data.append('first_name', form.firstName.trim());
  data.append('last_name', form.lastName.trim());
  data.append('professional_email', form.email.trim().toLowerCase());
  data.append('phone', form.phone.trim());
  data.append('qualification_types', JSON.stringify(form.qualifications));
  for (const { key } of PAPERS) {
    const file = form.papers[key];
    if (file) await appendFile(data, key, file);
  }
  return data;
}
