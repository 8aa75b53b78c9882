/*
 * Holds the meetings that a company's agenda starts with, dated by their distance from the current
 * day so that there are always past and coming ones. The agenda fills fields left out here from
 * its defaults, an in-person meeting that is scheduled. Together with those defaults, the list
 * shows every status and every meeting type.
 */
import type { AgendaMeeting } from '../../../../src/business/agenda/records';

/**
 * The three required fields have no default. `inDays` is replaced by a date: -12 on 20 March gives
 * 8 March. Times are written with seconds, as the agenda stores them, because it sorts them as
 * text.
 */
type Seed = Partial<AgendaMeeting> & { inDays: number; start_time: string; title: string };

/** What stands in a company's agenda when it is first opened. */
export const meetings: Seed[] = [
  {
    inDays: -12,
    title: 'Relevé à l’Hôtel des Quais',
    start_time: '09:00:00',
    end_time: '10:30:00',
    status: 'completed',
    contact_name: 'Noa Levi',
    contact_email: 'noa@quais.example',
    location: 'Hôtel des Quais, hall',
    notes: 'Hauteur sous plafond 4,20 m. Noa préfère le laiton. Envoyer deux variantes.',
    ai_summary: 'Le hall fait 4,20 m de haut. Le laiton est retenu ; deux variantes sont à envoyer.',
  },
  { inDays: -5, title: 'Essai des ampoules', start_time: '14:00:00', status: 'no_show', contact_name: 'Oliver Hart' },
  { inDays: -3, title: 'Terrasse de la crèmerie', start_time: '11:00:00', status: 'cancelled', contact_name: 'Sofia Blanc' },
  {
    inDays: 0,
    title: 'Point de chantier',
    start_time: '08:30:00',
    end_time: '09:00:00',
    meeting_type: 'phone',
    status: 'confirmed',
    contact_name: 'Mairie de Givors',
    contact_phone: '+33 4 72 49 18 18',
  },
  {
    inDays: 1,
    title: 'Présentation du devis',
    start_time: '16:00:00',
    end_time: '16:45:00',
    meeting_type: 'video',
    contact_name: 'Camille Roche',
    contact_email: 'camille.roche@exemple.example',
    notes: 'Montrer les deux teintes de chêne.',
  },
  { inDays: 1, title: 'Livraison des abat-jour', start_time: '10:00:00', meeting_type: 'other', location: 'Atelier' },
  {
    inDays: 6,
    title: 'Choix des finitions',
    start_time: '15:30:00',
    contact_name: 'Paul Meynier',
    location: 'Showroom',
    description: 'Vernis, câbles et interrupteurs',
  },
];
