/*
 * Lists the shared categories with their icon, colour and texts in six languages. Ids are not
 * written here: vignettes.ts takes them from the position, so the second entry, the charger, is 2.
 * Inserting, removing or reordering entries shifts the ids after them, while adding at the end
 * keeps them all.
 */
import { phrase } from '../../language';

/** The categories that every room starts with; their ids are 1, 2, 3 … */
export const categories: {
  icon: string;
  color: string;
  /**
   * French has to be present, because it is what a reader gets when their own language is missing.
   */
  label: Record<string, string>;
  /**
   * The start of a message, for categories that have one; the others are answered with null. Each
   * text ends in a space, which separates it from what follows.
   */
  prefill?: Record<string, string>;
}[] = [
  {
    icon: '🆘',
    color: '#EB5757',
    label: phrase("Besoin d'aide", 'Need help', 'Necesito ayuda', 'Нужна помощь', 'צריך עזרה', 'أحتاج مساعدة'),
  },
  {
    icon: '🔌',
    color: '#27AE60',
    label: phrase('Chargeur', 'Charger', 'Cargador', 'Зарядка', 'מטען', 'شاحن'),
    prefill: phrase(
      "Quelqu'un a un chargeur ",
      'Does anybody have a charger ',
      '¿Alguien tiene un cargador ',
      'У кого есть зарядка ',
      'למישהו יש מטען ',
      'هل لدى أحد شاحن ',
    ),
  },
  {
    icon: '🚕',
    color: '#F2994A',
    label: phrase(
      'Partager un taxi',
      'Share a taxi',
      'Compartir taxi',
      'Поделить такси',
      'לחלוק מונית',
      'مشاركة سيارة أجرة',
    ),
    prefill: phrase(
      'Qui partage un taxi vers ',
      'Who shares a taxi to ',
      '¿Quién comparte un taxi a ',
      'Кто поедет вместе на такси до ',
      'מי חולק מונית אל ',
      'من يشاركني سيارة أجرة إلى ',
    ),
  },
  {
    icon: '🧳',
    color: '#9B51E0',
    label: phrase('Objet perdu', 'Lost item', 'Objeto perdido', 'Потерянная вещь', 'אבדה', 'غرض مفقود'),
  },
  {
    icon: '⏰',
    color: '#F2C94C',
    label: phrase('Retard', 'Delay', 'Retraso', 'Задержка', 'עיכוב', 'تأخير'),
  },
  {
    icon: '☕',
    color: '#8A6D5C',
    label: phrase('Un café ?', 'Coffee?', '¿Un café?', 'Кофе?', 'קפה?', 'قهوة؟'),
    prefill: phrase(
      'Un café près de ',
      'Coffee near ',
      'Un café cerca de ',
      'Кофе рядом с ',
      'קפה ליד ',
      'قهوة بالقرب من ',
    ),
  },
  {
    icon: '💡',
    color: '#2F80ED',
    label: phrase('Bon à savoir', 'Good to know', 'Dato útil', 'Полезно знать', 'כדאי לדעת', 'من المفيد معرفته'),
  },
];
