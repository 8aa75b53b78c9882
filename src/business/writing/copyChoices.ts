export const COPY_TYPE_ICONS = {
  email: '📧',
  whatsapp: '💬',
  linkedin: '💼',
  instagram: '📸',
  product: '🛍️',
  review_reply: '⭐',
  proposal: '📄',
  newsletter: '📰',
  bio: '👤',
  custom: '✏️',
} as const;

type CopyContentType = keyof typeof COPY_TYPE_ICONS;

export const COPY_CONTENT_TYPES = Object.keys(COPY_TYPE_ICONS) as CopyContentType[];
export const COPY_TONES = ['professional', 'warm', 'punchy', 'formal', 'casual'] as const;
export const COPY_LENGTHS = ['short', 'medium', 'long'] as const;
export const COPY_LANGUAGES = ['fr', 'he', 'en', 'ar', 'ru', 'es'] as const;

export const isContentType = (type: string): type is CopyContentType => Object.hasOwn(COPY_TYPE_ICONS, type);
