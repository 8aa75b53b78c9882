import type { RouteName } from '@/core/navigation/routes';

interface Module {
  icon: string;
  route: RouteName;
  /** Unread notifications of these types show on the tile. */
  notifications?: readonly string[];
  /** How many features the page that presents it lists; the catalogue describes them. */
  features?: number;
  /** On that page, where it isn't the tile's. */
  presentedWith?: string;
}

export const BUSINESS_MODULES = {
  crm: {
    icon: '🤝',
    route: 'CrmList',
    features: 4,
    notifications: [
      'crm_lead',
      'crm_reply_draft',
      'crm_reschedule_request',
      'crm_client_message',
      'crm_client_activity',
      'crm_client_replied',
      'crm_document_requested',
    ],
  },
  devis: { icon: '📄', route: 'DevisList', notifications: ['devis_confirmed'] },
  contacts: { icon: '👥', route: 'ContactsList', features: 3 },
  sequences: { icon: '📧', route: 'Sequences' },
  articles: { icon: '🗂️', route: 'ArticlesList' },
  invoices: { icon: '🧾', route: 'InvoicesList', features: 3, notifications: ['invoice_received', 'invoice_pending'] },
  erp: { icon: '📦', route: 'ErpWebView', features: 4 },
  cee: { icon: '⚡', route: 'CeeWebView' },
  mpr: { icon: '🏠', route: 'MprWebView' },
  helpdesk: { icon: '🎫', route: 'HelpdeskList', features: 3, notifications: ['helpdesk_ticket'] },
  chatbot: { icon: '🤖', route: 'ChatbotSettings', features: 3 },
  conferences: { icon: '🎥', route: 'Conferences' },
  copywriter: { icon: '✍️', route: 'CopywriterList', features: 3 },
  agenda: { icon: '📅', route: 'AgendaList', features: 3, notifications: ['agenda_booking_pending', 'agenda_rsvp'] },
  sign: { icon: '📋', route: 'SignList', features: 3, presentedWith: '✍️', notifications: ['sign_declined', 'sign_signed'] },
  attendance: { icon: '🏢', route: 'Attendance' },
  tasks: { icon: '✅', route: 'Tasks' },
  analytics: { icon: '📊', route: 'AnalyticsDashboard' },
  trading: { icon: '📈', route: 'TradingSalons' },
} as const satisfies Record<string, Module>;

export type BusinessModuleKey = keyof typeof BUSINESS_MODULES;

export const BUSINESS_MODULE_SECTIONS = {
  commercial: ['crm', 'devis', 'contacts', 'sequences', 'articles'],
  billing: ['invoices', 'erp', 'cee', 'mpr'],
  support: ['helpdesk', 'chatbot', 'conferences', 'copywriter'],
  productivity: ['agenda', 'sign', 'attendance', 'tasks'],
  analytics: ['analytics', 'trading'],
} as const satisfies Record<string, readonly BusinessModuleKey[]>;

export const ACCOUNTANT_NOTIFICATION_TYPES = ['accountant_request'];

type NotificationCounts = Readonly<Record<string, number>>;

export const sumCounts = (counts: NotificationCounts, types: readonly string[]): number =>
  types.reduce((sum, type) => sum + ((Object.hasOwn(counts, type) && counts[type]) || 0), 0);

/** Attendance is open to everybody; the rest is what the company has switched on. */
export const isModuleEnabled = (key: BusinessModuleKey, enabled: readonly string[]): boolean =>
  key === 'attendance' || enabled.includes(key);

export const moduleBadge = (key: BusinessModuleKey, counts: NotificationCounts): number =>
  sumCounts(counts, (BUSINESS_MODULES[key] as Module).notifications ?? []);

/** What the page shows that presents a module. */
export function presentation(key: string): { icon: string; features: number } {
  const { icon, features = 0, presentedWith }: Partial<Module> = Object.hasOwn(BUSINESS_MODULES, key)
    ? BUSINESS_MODULES[key as BusinessModuleKey]
    : {};
  return { icon: (features && (presentedWith ?? icon)) || '🔧', features };
}

/** Where a tile leads: the module itself, or the page that presents it. */
export function moduleTarget(
  key: BusinessModuleKey,
  isPro: boolean,
  enabled: readonly string[],
): { name: RouteName; params?: { moduleKey: string } } {
  const isOpen = key === 'attendance' || key === 'tasks' || (isPro && enabled.includes(key));
  return isOpen ? { name: BUSINESS_MODULES[key].route } : { name: 'BusinessModuleLanding', params: { moduleKey: key } };
}
