export type WelcomeTab = 'perso' | 'pro';

/** What the app offers, as text key and icon. */
export const welcomeFeatures = {
  perso: {
    travelRooms: '✈️',
    multilingualChat: '💬',
    voiceTranslate: '🌐',
    help: '🤝',
    followMe: '📍',
    meet: '\u{1F9D1}\u200D\u{1F91D}\u200D\u{1F9D1}',
    orvanePhoto: '📔',
    zindo: '🎙️',
    nutrition: '🥗',
    trading: '📈',
    shabbat: '🕯️',
    dataSecurity: '🔒',
  },
  pro: {
    crm: '👥',
    erp: '🧾',
    agenda: '📅',
    helpdesk: '📋',
    sign: '✍️',
    attendance: '🕐',
    sequences: '📩',
    cee: '🌿',
    businessAccount: '🏢',
    analytics: '📊',
  },
} as const;

export type WelcomeFeature = keyof (typeof welcomeFeatures)['perso'] | keyof (typeof welcomeFeatures)['pro'];
