/*
 * Supplies the sample e-mail sequences that sequences.ts hands to its per-owner store as starting
 * records. They cover an active sequence of several steps, one with a single step, and an inactive
 * one without steps, whose list entry gets a `step_count` of 0.
 */
import type { EmailSequence, SequenceStep } from '../../../src/business/sequences/records';

export const sequences: (Omit<EmailSequence, 'id'> & { steps: SequenceStep[] })[] = [
  {
    name: 'Bienvenue',
    trigger: 'lead_created',
    is_active: true,
    steps: [
      {
        subject: 'Merci pour votre demande',
        delay_days: 0,
        body_text: 'Bonjour, nous avons bien reçu votre demande et revenons vers vous sous 48 heures.',
      },
      { subject: '', delay_days: 3, body_text: 'Avez-vous quelques photos de la pièce à éclairer ?' },
      { subject: 'Trois idées pour votre intérieur', delay_days: 10, body_text: '' },
    ],
  },
  {
    name: 'Relance de devis',
    trigger: 'quote_sent',
    is_active: true,
    steps: [{ subject: 'Votre devis', delay_days: 5, body_text: 'Une question sur notre devis ? Appelez-nous.' }],
  },
  { name: 'Anciens clients', trigger: 'manual', is_active: false, steps: [] },
];
