/*
 * Composes texts from the user's own brief and stock phrases picked by tone, language and length.
 * The generate route reads the order, waits a while, writes the text and stores it under the user,
 * where the history route finds it. The brand voice is kept per user beside the texts, and its
 * company name ends up under letters.
 */
import type { AiBrandVoice, CopyBrief, CopyGeneration } from '../../../src/business/writing/records';
import { trimmedField } from '../../fields';
import { inLanguage } from '../../language';
import { OwnedRecords } from '../../ownedRecords';
import { perService } from '../../perService';
import type { Service } from '../../service';
import { takeTime } from '../nutrition/records/thinking';
import { brandVoice, pastCopies, tones } from './writing.seed';

const COPYWRITER = '/admin/mini-apps/copywriter';
const THINKING_MS = 1800;
const SEEDED_COMPANY = 100;

/** What each company has told about itself, for all that is written in its name. */
const brandVoicesOf = perService(
  () => new Map<number, Partial<AiBrandVoice>>([[SEEDED_COMPANY, brandVoice]]),
);

/** The user's points between a greeting and a farewell, as long and as close as was asked for. */
function write({ brief, tone, language, length_pref, content_type }: CopyBrief, company: string | undefined): string {
  // Any tone outside these three, even an unknown one, falls back to 'plain', so the lookup finds
  // an entry.
  const { opening, more, closing } = tones[['warm', 'punchy', 'casual'].includes(tone) ? 'close' : 'plain']!;
  // A brief without closing punctuation gets a full stop, so that the stock sentence can follow
  // it.
  const sentence = /[.!?…]$/.test(brief) ? brief : `${brief}.`;
  const body = length_pref === 'short' ? [sentence] : [sentence, inLanguage(more, language)];
  // A long text says the user's sentence again at the end: short has one part, long has three and
  // any other length two.
  if (length_pref === 'long') body.push(sentence);
  const isLetter = ['email', 'proposal', 'newsletter', 'review_reply'].includes(content_type);
  if (!isLetter) return body.join(' ');
  // Blank lines part the paragraphs. The farewell is followed by a comma and the company on the
  // next line; without a company name, filter drops the gap and no comma is left hanging.
  return [inLanguage(opening, language), ...body, [inLanguage(closing, language), company].filter(Boolean).join(',\n')].join('\n\n');
}

/** Texts written to order, and what they are told about the company. */
export function writing(service: Service): void {
  const voices = brandVoicesOf(service);
  // Owner 100 alone starts with past copies; the others start empty.
  const generations = new OwnedRecords<CopyGeneration & { id: number }>(service, (ownerId) =>
    ownerId === SEEDED_COMPANY ? pastCopies.toReversed() : [],
  );

  service.route('POST', `${COPYWRITER}/generate`, 'admin', async ({ userId, body }) => {
    const order: CopyBrief = {
      content_type: trimmedField(body, 'content_type', 40),
      brief: trimmedField(body, 'brief'),
      tone: trimmedField(body, 'tone', 40),
      language: trimmedField(body, 'language', 5),
      length_pref: trimmedField(body, 'length_pref', 40),
    };
    await takeTime(service, THINKING_MS);
    // The voice is looked up after the wait, so a company name saved in the meantime already signs
    // this text.
    const generated_text = write(order, voices.get(userId)?.company_name);
    return { generation: generations.add(userId, { ...order, generated_text }) };
  });
  service.route('GET', `${COPYWRITER}/history`, 'admin', ({ userId }) => ({
    generations: generations.of(userId).toReversed(),
  }));

  service.route('GET', '/admin/ai-settings/brand-voice', 'admin', ({ userId }) => ({ settings: voices.get(userId) }));
  service.route('PUT', '/admin/ai-settings/brand-voice', 'admin', ({ userId, body }) => {
    // The body replaces the whole voice: a field that is left out is gone, not kept from before.
    voices.set(userId, body);
    return { settings: body };
  });
}
