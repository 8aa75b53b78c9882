/*
 * Holds the sample texts for the copywriter: one company's brand voice, two past copies, the stock
 * phrases put around a new text and a general reply. Each call to phrase passes the same text in
 * French, English, Spanish, Russian, Hebrew and Arabic, in that order. The arguments are told
 * apart by position alone, so swapping two of them would show readers the wrong language.
 */
import type { AiBrandVoice, CopyBrief } from '../../../src/business/writing/records';
import { phrase, type Phrase } from '../../language';

/**
 * The company name is the field that signs generated letters. Saving a new voice replaces the
 * entry in the map that points here and leaves this object as it is.
 */
export const brandVoice: Partial<AiBrandVoice> = {
  company_name: 'Atelier Lumen',
  sector: 'luminaires sur mesure',
  description: 'Nous dessinons et posons des luminaires en bois et en laiton.',
  default_tone: 'warm',
  user_role: 'artisan éclairagiste',
  target_audience: 'hôtels, commerces et mairies de la région lyonnaise',
};

/**
 * Each entry joins the order with the text it led to, the same shape that the generate route
 * stores. The seeding reverses this list, and the history route reverses what is stored.
 */
export const pastCopies: (CopyBrief & { generated_text: string })[] = [
  {
    content_type: 'instagram',
    brief: 'Nouvelle suspension en chêne',
    tone: 'warm',
    language: 'fr',
    length_pref: 'short',
    generated_text: 'Un chêne de la Loire, trois ampoules, et tout le salon change. 💡 Notre nouvelle suspension est prête.',
  },
  {
    content_type: 'review_reply',
    brief: 'Noa est contente du hall',
    tone: 'professional',
    language: 'he',
    length_pref: 'short',
    generated_text: 'תודה רבה, נועה! שמחנו לעצב את התאורה של הלובי שלכם ונשמח לחזור.',
  },
];

/**
 * The opening and the closing frame letters alone, while the middle part joins any text that was
 * not ordered short. The code in writing.ts looks up the keys 'plain' and 'close' without a check
 * for undefined, so renaming one of them would make generation fail.
 */
type Part = Record<'opening' | 'more' | 'closing', Phrase>;

/** What stands around the user's own points, by tone. */
export const tones: Record<string, Part> = {
  plain: {
    opening: phrase('Bonjour,', 'Hello,', 'Buenos días:', 'Здравствуйте!', 'שלום,', 'مرحبًا،'),
    more: phrase(
      'Nous restons à votre disposition pour en parler et vous proposer la suite qui vous convient.',
      'We are happy to talk it over and to suggest the next step that suits you.',
      'Quedamos a su disposición para comentarlo y proponerle el siguiente paso.',
      'Мы с удовольствием всё обсудим и предложим удобное продолжение.',
      'נשמח לשוחח על כך ולהציע את ההמשך שמתאים לכם.',
      'يسعدنا أن نناقش الأمر وأن نقترح الخطوة التالية المناسبة لكم.',
    ),
    closing: phrase('Cordialement', 'Kind regards', 'Un cordial saludo', 'С уважением', 'בברכה', 'مع التحية'),
  },
  close: {
    opening: phrase('Bonjour ! 👋', 'Hi there! 👋', '¡Hola! 👋', 'Привет! 👋', 'היי! 👋', 'أهلًا! 👋'),
    more: phrase(
      'Dites-nous ce que vous en pensez, on adore en parler.',
      'Tell us what you think, we love talking about it.',
      'Cuéntenos qué le parece, nos encanta hablar de ello.',
      'Расскажите, что думаете: мы любим об этом поговорить.',
      'ספרו לנו מה דעתכם, אנחנו אוהבים לדבר על זה.',
      'أخبرونا برأيكم، نحب الحديث عن ذلك.',
    ),
    closing: phrase('À très vite', 'See you soon', 'Hasta pronto', 'До скорого', 'נתראה בקרוב', 'إلى اللقاء قريبًا'),
  },
};

/**
 * Names neither the sender nor a subject, so it can follow a message of any content.
 */
export const botReply = phrase(
  'Bonjour, merci pour votre message ! Nous revenons vers vous très vite.',
  'Hello, thank you for your message! We will get back to you shortly.',
  '¡Hola, gracias por su mensaje! Le responderemos muy pronto.',
  'Здравствуйте, спасибо за сообщение! Мы скоро ответим.',
  'שלום, תודה על ההודעה! נחזור אליכם בהקדם.',
  'مرحبًا، شكرًا على رسالتكم! سنعود إليكم قريبًا.',
);
