import { phrase } from '../../language';

/** Nobody listens to the recordings: this is what two people say to each other, turn by turn. */
export const spokenTurns = [
  phrase('Bonjour, où est la gare ?', 'Hello, where is the station?', 'Hola, ¿dónde está la estación?', 'Здравствуйте, где вокзал?', 'שלום, איפה התחנה?', 'مرحبًا، أين المحطة؟'),
  phrase('Tout droit, puis à gauche.', 'Straight on, then left.', 'Todo recto y luego a la izquierda.', 'Прямо, потом налево.', 'ישר ואז שמאלה.', 'إلى الأمام ثم يسارًا.'),
  phrase('C’est loin à pied ?', 'Is it far on foot?', '¿Está lejos a pie?', 'Пешком далеко?', 'זה רחוק ברגל?', 'هل هي بعيدة سيرًا؟'),
  phrase('Dix minutes, pas plus.', 'Ten minutes, no more.', 'Diez minutos, no más.', 'Десять минут, не больше.', 'עשר דקות, לא יותר.', 'عشر دقائق لا أكثر.'),
  phrase('Merci beaucoup !', 'Thank you very much!', '¡Muchas gracias!', 'Большое спасибо!', 'תודה רבה!', 'شكرًا جزيلًا!'),
];
