import { withPlainDigits } from '@/core/format/numbers';
import type { TextKey } from '@/i18n';
import { appendFile } from '@/platform/files/formFile';
import type { PickedFile } from '@/platform/files/formFile.types';

export const MAX_RECIPIENTS = 3;
export const SIGNING_ORDERS = ['parallel', 'sequential'] as const;
/** With WhatsApp the sender hands each signer the link. */
export const CHANNELS = ['orvane', 'email', 'whatsapp'] as const;

export interface Recipient {
  name: string;
  email: string;
  phone: string;
}

export interface EnvelopeForm {
  title: string;
  /** What a file has called it. */
  titleOfFile: string;
  senderName: string;
  senderEmail: string;
  hasInitials: boolean;
  initialsPages: string;
  signaturePage: string;
  order: (typeof SIGNING_ORDERS)[number];
  channel: (typeof CHANNELS)[number];
  recipients: Recipient[];
}

export const NOBODY: Recipient = { name: '', email: '', phone: '' };

export const newEnvelope = (senderName: string): EnvelopeForm => ({
  title: '',
  titleOfFile: '',
  senderName,
  senderEmail: '',
  hasInitials: false,
  initialsPages: '',
  signaturePage: '1',
  order: 'parallel',
  channel: 'orvane',
  recipients: [NOBODY],
});

/** A title that was given already stays, but for that of a file which was lost when the app ended: no field shows it. */
export function titledAfter(form: EnvelopeForm, file: PickedFile, isFirst: boolean): EnvelopeForm {
  if (form.title && !(isFirst && form.title === form.titleOfFile)) return form;
  const title = file.name.replace(/\.pdf$/i, '');
  return { ...form, title, titleOfFile: title };
}

export function envelopeProblem(form: EnvelopeForm, file: PickedFile | null): TextKey | null {
  const { title, senderName, senderEmail, recipients } = form;
  if (!file) return 'sign.errorNoFile';
  if (!title.trim()) return 'sign.errorNoTitle';
  if (!senderName.trim() || !senderEmail.trim()) return 'sign.errorNoSender';
  if (recipients.some(({ name }) => !name.trim())) return 'sign.errorRecipientName';
  return null;
}

/** "1, 2" as numbers; what doesn't begin with one is left out. */
export const pageNumbers = (typed: string): number[] =>
  withPlainDigits(typed).split(',').flatMap((piece) => Number.parseInt(piece.trim(), 10) || []);

/** The service reads the parts in this order. */
export async function envelopeParts(form: EnvelopeForm, file: PickedFile): Promise<FormData> {
  const parts = new FormData();
  await appendFile(parts, 'file', { ...file, mimeType: 'application/pdf' });
  const fields = {
    title: form.title.trim(),
    sender_name: form.senderName.trim(),
    sender_email: form.senderEmail.trim(),
    has_initials: String(form.hasInitials),
    initials_pages: JSON.stringify(pageNumbers(form.initialsPages)),
    signature_page: form.signaturePage,
    signing_order: form.order,
    channel: form.channel,
    recipients: JSON.stringify(form.recipients.map(({ name, email, phone }) => ({ name, email, phone }))),
  };
  for (const [name, value] of Object.entries(fields)) parts.append(name, value);
  return parts;
}
