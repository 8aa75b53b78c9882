import type { Translate } from '@/i18n';

/** What is celebrated in a room of the context type "other". */
export interface EventTypeDefinition {
  key: EventTypeKey;
  /** What a chosen suggestion writes into the new room, whatever the language. */
  frLabel: string;
  label: string;
}

const frenchLabels = {
  anniversary: 'Anniversaire',
  baptism: 'Bapteme',
  barMitzvah: 'Bar-mitsva',
  batMitzvah: 'Bat-mitsva',
  bachelorParty: 'Enterrement de vie de garcon',
  bacheloretteParty: 'Enterrement de vie de fille',
  britMilah: 'Brit Mila',
  engagement: 'Fiancailles',
  familyReunion: 'Reunion de famille',
  funeral: 'Enterrement',
  graduation: 'Remise de diplome',
  reunion: "Reunion d'anciens eleves",
  restaurant: 'Restaurant',
  retirementParty: 'Pot de depart',
  seminar: "Seminaire d'entreprise",
  party: 'Soiree entre amis',
  wedding: 'Mariage',
  other: 'Autre',
};

export type EventTypeKey = keyof typeof frenchLabels;

/** In alphabetical order of the labels, with "other" at the end. */
export function eventTypes(t: Translate): EventTypeDefinition[] {
  return (Object.keys(frenchLabels) as EventTypeKey[])
    .map((key) => ({ key, frLabel: frenchLabels[key], label: t(`eventTypes.${key}`) }))
    .sort((a, b) => Number(a.key === 'other') - Number(b.key === 'other') || a.label.localeCompare(b.label));
}
