/** What the AI coach knows something about, and what it says when it recognises nothing. */
export const answers: [about: RegExp, answer: string][] = [
  [
    /courir|sport|entra[iî]n|muscu|vélo/i,
    'Avant un effort, mange deux à trois heures avant : du riz ou du pain, un peu de protéines, peu de gras.\n\nS’il reste moins d’une heure, une banane suffit. 🍌',
  ],
  [
    /petit[- ]d[ée]j|matin/i,
    'Le matin, commence par des protéines : deux œufs ou un yaourt grec, puis des flocons d’avoine et un fruit. Tu tiendras jusqu’à midi sans grignoter. ☀️',
  ],
  [/eau|boire|soif/i, 'Vise 1,5 à 2 litres par jour, et un verre avant chaque repas. S’il fait chaud ou si tu cours, ajoute un demi-litre par heure d’effort. 💧'],
  [/prot[ée]ine|viande|œuf/i, 'Compte environ 1,6 g de protéines par kilo et par jour, réparties sur tes repas : poisson, œufs, lentilles, fromage blanc.'],
  [/sucre|dessert|chocolat|craqu/i, 'Une envie de sucre passe souvent en dix minutes. Sinon, deux carrés de chocolat noir après le repas : le sucre monte moins vite qu’à jeun. 🍫'],
];

/**
 * Used when none of the patterns above matches, as for 'Bonjour'. It asks for details instead of
 * naming a subject, so it can follow whatever was written.
 */
export const otherAnswer =
  'Bonne question ! Pour te répondre au plus juste, raconte-moi ce que tu as mangé aujourd’hui et à quelle heure tu as faim.';

/**
 * Opens a conversation that has no message yet; a later init finds messages and does not send it
 * again. It is stored as a message from the AI, so it stays in the history like the other answers.
 */
export const welcome =
  'Bonjour ! Je suis ton coach IA. 🥗 Pose-moi tes questions, raconte-moi tes repas : je regarde tes journées avec toi et je te réponds ici.';

/** Nobody listens to the recording: everybody is heard to ask this. */
export const heard = 'Que manger avant de courir ?';
