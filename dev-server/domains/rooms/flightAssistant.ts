/*
 * Answers a question about a room's flight with one of a few set sentences, chosen by keywords.
 * The one route it registers checks the question and the membership, pauses, takes the flight's
 * status from roomStatus and tries the belt words, then the gate words; whatever matches neither
 * is answered with the delay. Nothing is remembered between calls, and the sentence comes in the
 * language the asking user prefers.
 */
import { trimmedField } from '../../fields';
import { inLanguage, phrase, type Phrase } from '../../language';
import { memberRoom } from '../../membership';
import type { Service } from '../../service';
import { takeTime } from '../nutrition/records/thinking';
import { cityOf, findFlight, roomStatus } from './flights';

const THINKING_MS = 1500;

/**
 * Stems of six languages are searched together, so a question is understood whatever language the
 * user has set. The patterns have no g flag; with it, test() would keep its position from one
 * request to the next.
 */
const about = {
  gate: /porte|embarq|gate|board|puerta|embarque|выход|посадк|שער|עלייה|بوابة|صعود/i,
  belt: /tapis|bagage|belt|baggage|luggage|cinta|equipaje|лент|багаж|מסוע|מזווד|سير|أمتعة|حقائب/i,
};

/**
 * Each phrase lists its wordings in the order French, English, Spanish, Russian, Hebrew, Arabic,
 * and has at most one {} because say fills only the first.
 */
const says = {
  gate: phrase('Porte {}.', 'Gate {}.', 'Puerta {}.', 'Выход {}.', 'שער {}.', 'البوابة {}.'),
  noGate: phrase(
    "La porte n'est pas encore affichée. Elle l'est en général trois heures avant le départ.",
    'The gate is not shown yet. It usually is three hours before departure.',
    'La puerta aún no aparece. Suele aparecer tres horas antes de la salida.',
    'Выход ещё не объявлен. Обычно его объявляют за три часа до вылета.',
    'השער עדיין לא פורסם. בדרך כלל הוא מתפרסם שלוש שעות לפני ההמראה.',
    'لم تُعلن البوابة بعد. تُعلن عادةً قبل الإقلاع بثلاث ساعات.',
  ),
  belt: phrase('Tapis {}.', 'Belt {}.', 'Cinta {}.', 'Лента {}.', 'מסוע {}.', 'السير {}.'),
  noBelt: phrase(
    "Le tapis sera connu après l'atterrissage.",
    'The belt will be known after landing.',
    'La cinta se sabrá después de aterrizar.',
    'Лента будет известна после посадки.',
    'המסוע יהיה ידוע אחרי הנחיתה.',
    'سيُعرف السير بعد الهبوط.',
  ),
  late: phrase(
    'Le vol a {} minutes de retard.',
    'The flight is {} minutes late.',
    'El vuelo tiene {} minutos de retraso.',
    'Рейс задерживается на {} мин.',
    'הטיסה מתעכבת ב־{} דקות.',
    'الرحلة متأخرة {} دقيقة.',
  ),
  onTime: phrase(
    "Aucun retard n'est annoncé vers {}.",
    'No delay is announced to {}.',
    'No se anuncia ningún retraso a {}.',
    'О задержке рейса в {} не сообщают.',
    'לא דווח על עיכוב בטיסה ל־{}.',
    'لم يُعلن عن أي تأخير إلى {}.',
  ),
  noFlight: phrase(
    'Je ne connais aucun vol pour ce salon.',
    'I know of no flight for this room.',
    'No conozco ningún vuelo para esta sala.',
    'Я не знаю рейса для этой комнаты.',
    'אני לא מכיר טיסה לחדר הזה.',
    'لا أعرف أي رحلة لهذه الغرفة.',
  ),
};

/** Answers from what is known of the flight, each question by itself. */
export function flightAssistant(service: Service): void {
  service.route('POST', '/assistant/ask', 'user', async (call) => {
    const question = trimmedField(call.body, 'question', 1000);
    const room = memberRoom(service, call, call.body.roomId);
    // The pause follows the checks, so their errors come at once, and precedes reading the status,
    // so the answer fits the moment it is sent.
    await takeTime(service, THINKING_MS);

    const say = (words: Phrase, value: unknown = '') =>
      inLanguage(words, service.world.users.get(call.userId)?.preferred_language).replace('{}', String(value));
    const status = roomStatus(service, room);
    if (!status) return { answer: say(says.noFlight) };
    const { gate, baggage_belt, delay_minutes } = status;
    // Belt words win over gate words: a question with both "baggage" and "boarding" gets the belt.
    if (about.belt.test(question)) return { answer: baggage_belt ? say(says.belt, baggage_belt) : say(says.noBelt) };
    if (about.gate.test(question)) return { answer: gate ? say(says.gate, gate) : say(says.noGate) };
    // A delay of 0 falls through to the on-time sentence. The flight is surely found here, since
    // roomStatus gives null for a title that findFlight does not know.
    return { answer: delay_minutes ? say(says.late, delay_minutes) : say(says.onTime, cityOf(findFlight(room.title)!.to)) };
  });
}
