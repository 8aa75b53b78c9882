import type { Translate } from '@/i18n';

/** The moment that the members of a room share. */
interface ContextTypeDefinition {
  key: ContextTypeKey;
  appName: string;
  icon: string;
  /** An example, for the types that are joined by a reference. */
  refPlaceholder: string;
  hasAutoStatusLookup: boolean;
  label: string;
  refLabel: string;
}

type Entry = Omit<ContextTypeDefinition, 'key' | 'label' | 'refLabel'>;

const entry = (icon: string, refPlaceholder = '', appName = 'Orvane', hasAutoStatusLookup = false): Entry => ({
  appName,
  icon,
  refPlaceholder,
  hasAutoStatusLookup,
});

const joinableTypes = {
  flight: entry('✈️', 'LY386', 'Orvane', true),
  cruise: entry('🚢', 'MSC-2026-08-12', 'Marivel'),
  concert: entry('🎤', 'FESTIVAL2026', 'Sonavie'),
  sport: entry('🏟️', 'PSG-OM-2026-09-01', 'Arenzo'),
  other: entry('🎉', 'Anniversaire de Léa'),
};

const allTypes = {
  ...joinableTypes,
  personal: entry('📍'),
  friend_group: entry('👥'),
  business: entry('💼'),
  team_group: entry('\u{1F9D1}\u200D\u{1F91D}\u200D\u{1F9D1}'),
  partner_channel: entry('🤝'),
  nutrition: entry('🥗'),
};

export type ContextTypeKey = keyof typeof allTypes;

const definitionOf = (t: Translate, key: ContextTypeKey): ContextTypeDefinition => ({
  key,
  ...allTypes[key],
  label: t(`contextTypes.${key}.label`),
  refLabel: t(`contextTypes.${key}.refLabel`),
});

/** The types that a user can join or create a room of. */
export function contextTypes(t: Translate): ContextTypeDefinition[] {
  return (Object.keys(joinableTypes) as ContextTypeKey[]).map((key) => definitionOf(t, key));
}

/** A type that this version does not know looks like a flight. */
export function contextTypeDefinition(t: Translate, key: string | null | undefined): ContextTypeDefinition {
  return definitionOf(t, key && Object.hasOwn(allTypes, key) ? (key as ContextTypeKey) : 'flight');
}
