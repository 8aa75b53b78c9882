/*
 * Holds the terms of use of the nutrition section as one constant record, with a version, a date
 * of effect and the full French text.
 */
import type { NutritionTerms } from '../../../../src/nutrition/tracking/gate/records';

/**
 * The text is a template literal, so its line breaks and any indentation are part of what is
 * delivered; that is why the paragraphs start at the margin. Sections are numbered by hand and
 * need renumbering when one is put in between. The date is a French phrase for display, not a day
 * that code could compare.
 */
export const terms: NutritionTerms = {
  version: '2026-1',
  effective_date: '1er janvier 2026',
  content_text: `1. Ce que propose cette rubrique

La rubrique Nutrition & Santé t'aide à suivre tes repas, ton activité, ton sommeil et ton poids, et te donne des conseils généraux tirés de ce que tu notes.

2. Ce qu'elle n'est pas

Les indications affichées, y compris celles écrites par une intelligence artificielle, ne sont pas un avis médical. Elles ne remplacent ni un diagnostic, ni une ordonnance, ni une consultation. En cas de maladie, de grossesse, de traitement en cours ou de trouble du comportement alimentaire, parles-en d'abord à un professionnel de santé.

3. Les valeurs nutritionnelles

Les calories et les nutriments sont des estimations faites à partir de tes descriptions, de tes photos et de bases de données publiques. Elles peuvent s'écarter de la réalité.

4. Tes données

Tes mesures, tes photos et tes analyses servent uniquement à ton suivi. Elles ne sont visibles que par toi et, si tu en choisis un, par ton coach, dans les limites que tu fixes. Tu peux les effacer à tout moment.

5. Les coachs

Les coachs exercent en leur nom propre. Leurs qualifications sont celles qu'ils ont déclarées. Tu peux mettre fin à un suivi quand tu le souhaites.

6. Âge

Cette rubrique est réservée aux adultes. Un objectif de perte de poids n'est jamais proposé à une personne mineure.

7. Modifications

Si ces conditions changent, la nouvelle version te sera présentée avant que tu ne continues.`,
};
