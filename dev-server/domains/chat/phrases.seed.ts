/*
 * Holds the ready-made sentences of the chat in six languages and a small offline translator for
 * them. The seed picks sentences from the tables by key or position and writes each in its
 * speaker's language. Later, translate searches all the tables for the exact text of a message,
 * and a hit yields both the language it was written in and its wording in the reader's language.
 * Text that is not in the tables gets a guess at its language from its letters, then from the
 * writer's preference.
 */
import { inLanguage, phrase, type Phrase } from '../../language';

/**
 * The keys are slots in the seeded dialogue: the script in talk.seed.ts names them, and their type
 * is derived from this object. Using satisfies instead of a type annotation keeps the exact key
 * names, so a misspelt slot in the script fails to compile. The arguments of phrase run French,
 * English, Spanish, Russian, Hebrew, Arabic, and a swapped pair would make translate report the
 * wrong language.
 */
export const travelPhrases = {
  hello: phrase(
    'Bonjour tout le monde, qui est déjà à l’aéroport ?',
    'Hi everyone, who is already at the airport?',
    'Hola a todos, ¿quién está ya en el aeropuerto?',
    'Всем привет, кто уже в аэропорту?',
    'היי לכולם, מי כבר בשדה התעופה?',
    'مرحبًا بالجميع، من وصل إلى المطار؟',
  ),
  here: phrase(
    'Moi, je viens de passer la sécurité. Dix minutes de queue.',
    'Me, I just got through security. Ten minutes in line.',
    'Yo, acabo de pasar el control. Diez minutos de cola.',
    'Я, только что прошёл досмотр. Очередь на десять минут.',
    'אני, בדיוק עברתי את הבידוק. עשר דקות בתור.',
    'أنا، انتهيت للتو من التفتيش. عشر دقائق في الطابور.',
  ),
  gate: phrase(
    'La porte a changé, regardez l’écran !',
    'The gate has changed, check the screen!',
    'Ha cambiado la puerta, ¡mirad la pantalla!',
    'Выход на посадку поменяли, смотрите на табло!',
    'השער השתנה, תסתכלו על המסך!',
    'تغيّرت البوابة، انظروا إلى الشاشة!',
  ),
  thanks: phrase(
    'Merci, j’allais partir dans l’autre sens 😅',
    'Thanks, I was about to walk the other way 😅',
    'Gracias, iba justo en la otra dirección 😅',
    'Спасибо, я как раз шёл в другую сторону 😅',
    'תודה, בדיוק הלכתי לכיוון השני 😅',
    'شكرًا، كنت سأمشي في الاتجاه الآخر 😅',
  ),
  coffee: phrase(
    'Le café près des boutiques est bon, et il y a des prises.',
    'The coffee near the shops is good, and there are sockets.',
    'El café junto a las tiendas está rico, y hay enchufes.',
    'Возле магазинов хороший кофе, и там есть розетки.',
    'הקפה ליד החנויות טוב, ויש שם שקעים.',
    'القهوة قرب المتاجر جيدة، وهناك مقابس كهرباء.',
  ),
  taxi: phrase(
    'Quelqu’un pour partager un taxi vers le centre à l’arrivée ?',
    'Anyone want to share a taxi downtown after we land?',
    '¿Alguien para compartir un taxi al centro al llegar?',
    'Кто хочет поделить такси до центра после прилёта?',
    'מישהו רוצה לחלוק מונית למרכז אחרי הנחיתה?',
    'هل يريد أحد مشاركة سيارة أجرة إلى وسط المدينة بعد الوصول؟',
  ),
  taxiYes: phrase(
    'Avec plaisir, je suis seul avec une petite valise.',
    'Gladly, it’s just me and a small suitcase.',
    'Encantado, voy solo con una maleta pequeña.',
    'С удовольствием, я один и с маленьким чемоданом.',
    'בשמחה, אני לבד עם מזוודה קטנה.',
    'بكل سرور، أنا وحدي ومعي حقيبة صغيرة.',
  ),
  view: phrase(
    'La vue depuis la salle d’attente ce matin',
    'The view from the lounge this morning',
    'La vista desde la sala de espera esta mañana',
    'Вид из зала ожидания сегодня утром',
    'הנוף מאולם ההמתנה הבוקר',
    'المنظر من صالة الانتظار هذا الصباح',
  ),
  charger: phrase(
    'Je cherche un chargeur pour cinq minutes, ma carte d’embarquement est sur mon téléphone.',
    'I need a charger for five minutes, my boarding pass is on my phone.',
    'Busco un cargador cinco minutos, mi tarjeta de embarque está en el móvil.',
    'Нужна зарядка на пять минут, посадочный талон в телефоне.',
    'אני צריך מטען לחמש דקות, כרטיס העלייה למטוס בטלפון.',
    'أحتاج إلى شاحن لخمس دقائق، بطاقة الصعود على هاتفي.',
  ),
  window: phrase(
    'J’ai un hublot, je vous enverrai des photos des montagnes.',
    'I’ve got a window seat, I’ll send you pictures of the mountains.',
    'Tengo ventanilla, os mandaré fotos de las montañas.',
    'У меня место у окна, пришлю фото гор.',
    'יש לי מושב ליד החלון, אשלח לכם תמונות של ההרים.',
    'مقعدي بجانب النافذة، سأرسل لكم صورًا للجبال.',
  ),
} satisfies Record<string, Phrase>;

/**
 * The same dialogue for conversations that are not about a flight. It must have exactly the keys
 * of travelPhrases, because the seed chooses one table or the other and then reads it with the
 * same slot names. A key therefore tells the place in the dialogue, not the subject: gate is about
 * the entrance by the park here, and taxi asks who is heading north. Replies such as taxiYes must
 * still make sense after the line they quote.
 */
export const gatheringPhrases = {
  hello: phrase(
    'Coucou, qui vient ce soir ?',
    'Hey, who’s coming tonight?',
    'Hola, ¿quién viene esta noche?',
    'Привет, кто придёт сегодня вечером?',
    'היי, מי בא הערב?',
    'مرحبًا، من سيأتي الليلة؟',
  ),
  here: phrase(
    'Moi ! J’arrive vers sept heures.',
    'Me! I’ll be there around seven.',
    '¡Yo! Llego sobre las siete.',
    'Я! Буду около семи.',
    'אני! אגיע בסביבות שבע.',
    'أنا! سأصل حوالي السابعة.',
  ),
  gate: phrase(
    'L’entrée est du côté du parc, pas de la rue.',
    'The entrance is on the park side, not the street.',
    'La entrada es por el parque, no por la calle.',
    'Вход со стороны парка, а не с улицы.',
    'הכניסה מצד הפארק, לא מהרחוב.',
    'المدخل من جهة الحديقة وليس من الشارع.',
  ),
  thanks: phrase(
    'Merci, j’ai failli faire tout le tour 😅',
    'Thanks, I nearly walked all the way round 😅',
    'Gracias, casi doy toda la vuelta 😅',
    'Спасибо, а то я чуть не обошёл всё кругом 😅',
    'תודה, כמעט הקפתי את הכול 😅',
    'شكرًا، كدت أدور حول المكان كله 😅',
  ),
  coffee: phrase(
    'On se retrouve au café d’en face avant ?',
    'Shall we meet at the café opposite first?',
    '¿Nos vemos antes en el café de enfrente?',
    'Встретимся сначала в кафе напротив?',
    'ניפגש קודם בבית הקפה ממול?',
    'هل نلتقي أولًا في المقهى المقابل؟',
  ),
  taxi: phrase(
    'Quelqu’un rentre vers le nord après ?',
    'Is anyone heading north afterwards?',
    '¿Alguien vuelve hacia el norte después?',
    'Кто потом едет на север?',
    'מישהו חוזר צפונה אחר כך?',
    'هل يعود أحد باتجاه الشمال بعد ذلك؟',
  ),
  taxiYes: phrase(
    'Oui, j’ai la voiture, il reste deux places.',
    'Yes, I have the car, two seats left.',
    'Sí, tengo el coche, quedan dos plazas.',
    'Да, я на машине, есть два места.',
    'כן, אני עם האוטו, נשארו שני מקומות.',
    'نعم، معي السيارة وبقي مكانان.',
  ),
  view: phrase(
    'C’est déjà magnifique ici',
    'It’s already beautiful here',
    'Esto ya está precioso',
    'Здесь уже очень красиво',
    'כבר יפהפה פה',
    'المكان رائع من الآن',
  ),
  charger: phrase(
    'Quelqu’un a un chargeur ? Je suis à 3 %.',
    'Does anyone have a charger? I’m at 3%.',
    '¿Alguien tiene un cargador? Estoy al 3 %.',
    'У кого-нибудь есть зарядка? У меня 3 %.',
    'למישהו יש מטען? אני על 3%.',
    'هل لدى أحد شاحن؟ بطاريتي 3٪.',
  ),
  window: phrase(
    'J’ai trouvé une bonne place, je vous garde des chaises.',
    'I found a good spot, I’m saving you some chairs.',
    'He encontrado un buen sitio, os guardo sillas.',
    'Нашёл хорошее место, держу вам стулья.',
    'מצאתי מקום טוב, שומר לכם כיסאות.',
    'وجدت مكانًا جيدًا، أحجز لكم بعض الكراسي.',
  ),
} satisfies Record<keyof typeof travelPhrases, Phrase>;

/**
 * Position matters here, as the seed walks this list by index. The first is a remark, the second a
 * question, and the third is posted as the reply to that question by the person who sent the
 * photo. Inserting a phrase in between would attach the reply to the wrong comment.
 */
export const commentPhrases = [
  phrase('Superbe !', 'Gorgeous!', '¡Precioso!', 'Красота!', 'מהמם!', 'رائع!'),
  phrase(
    'C’était à quelle heure ?',
    'What time was that?',
    '¿A qué hora fue?',
    'А во сколько это было?',
    'באיזו שעה זה היה?',
    'في أي ساعة كان ذلك؟',
  ),
  phrase(
    'Juste après le lever du soleil.',
    'Right after sunrise.',
    'Justo después del amanecer.',
    'Сразу после рассвета.',
    'ממש אחרי הזריחה.',
    'بعد شروق الشمس مباشرة.',
  ),
];

/** What people answer when somebody writes, by what it was. */
export const answerPhrases = {
  greeting: [
    phrase('Salut, bienvenue ! 👋', 'Hi, welcome! 👋', '¡Hola, bienvenido! 👋', 'Привет, добро пожаловать! 👋', 'היי, ברוך הבא! 👋', 'أهلًا وسهلًا! 👋'),
    phrase('Bonjour ! Tu viens d’où ?', 'Hello! Where are you from?', '¡Hola! ¿De dónde eres?', 'Привет! Ты откуда?', 'שלום! מאיפה אתה?', 'مرحبًا! من أين أنت؟'),
  ],
  question: [
    phrase('Je crois que oui, je vérifie.', 'I think so, let me check.', 'Creo que sí, lo compruebo.', 'Кажется, да, сейчас проверю.', 'נראה לי שכן, אני בודק.', 'أظن نعم، سأتأكد.'),
    phrase('Aucune idée, mais ça m’intéresse aussi.', 'No idea, but I’d like to know too.', 'Ni idea, pero también me interesa.', 'Не знаю, но мне тоже интересно.', 'אין לי מושג, אבל גם אותי זה מעניין.', 'لا أدري، لكن يهمني أن أعرف أيضًا.'),
  ],
  picture: [
    phrase('Belle photo !', 'Nice picture!', '¡Qué buena foto!', 'Отличное фото!', 'תמונה יפה!', 'صورة جميلة!'),
  ],
  other: [
    phrase('Bonne idée 👍', 'Good idea 👍', 'Buena idea 👍', 'Хорошая мысль 👍', 'רעיון טוב 👍', 'فكرة جيدة 👍'),
    phrase('Ah, merci de le dire !', 'Ah, thanks for telling us!', '¡Ah, gracias por avisar!', 'О, спасибо, что сказали!', 'אה, תודה שאמרת!', 'آه، شكرًا لإخبارنا!'),
    phrase('Pareil pour moi.', 'Same here.', 'Yo igual.', 'У меня так же.', 'גם אצלי.', 'وأنا كذلك.'),
  ],
};

/** How a seeded person opens a private conversation. */
export const firstWords = phrase(
  'Salut ! Je t’ai vu dans le salon 👋',
  'Hi! I saw you in the room 👋',
  '¡Hola! Te vi en la sala 👋',
  'Привет! Увидел тебя в комнате 👋',
  'היי! ראיתי אותך בחדר 👋',
  'أهلًا! رأيتك في الغرفة 👋',
);

/**
 * The list translate searches. A sentence left out of it would still be sent, but would come back
 * merely marked with a language instead of translated. The answers are grouped in arrays by kind,
 * hence the flat. It is built once when the module loads, so the tables must be declared above it,
 * and should two phrases ever share a wording, the earlier one decides.
 */
const everything: Phrase[] = [
  ...Object.values(travelPhrases),
  ...Object.values(gatheringPhrases),
  ...commentPhrases,
  ...Object.values(answerPhrases).flat(),
  firstWords,
];

/**
 * Each language is named in its own words, since the name is shown to somebody who asked for that
 * language. These names are not part of the searched list, so a message that says only "English"
 * counts as unknown text.
 */
const LANGUAGE_NAMES: Phrase = {
  fr: 'français',
  en: 'English',
  es: 'español',
  ru: 'русский',
  he: 'עברית',
  ar: 'العربية',
};

/**
 * Taken from Phrase, so the codes used for detection cannot drift from the languages a phrase has.
 */
type LanguageCode = keyof Phrase;

/**
 * One letter in a range is enough, and the first matching row wins: a text with both Hebrew and
 * Cyrillic letters counts as Hebrew. French, English and Spanish share the Latin alphabet and
 * cannot be told apart this way, so they have no row. The expressions carry no g flag, which would
 * make test remember a position between calls and miss matches.
 */
const scripts: [RegExp, LanguageCode][] = [
  [/[\u0590-\u05ff]/, 'he'],
  [/[\u0600-\u06ff]/, 'ar'],
  [/[\u0400-\u04ff]/, 'ru'],
];

/** Known phrases come out as a person would say them; any other text is only marked with the language asked for. */
export function translate(text: string, to: string, writerLanguage: string) {
  // The whole text must match to the character, including the typographic apostrophe and the space
  // before a French question mark. "Same here" without its full stop is not found.
  const known = everything.find((said) => Object.values(said).includes(text));
  // The language comes from the wording that matched, not from the writer's profile: "Same here."
  // is English even when its writer prefers French. Without a known phrase this stays undefined
  // and the next step decides.
  const from = known && (Object.keys(known) as LanguageCode[]).find((language) => known[language] === text);
  // From surest to weakest: the matched wording, the alphabet, the writer's preference. "Где
  // выход?" gives ru whoever wrote it, while "Where is it?" from a writer who prefers French gives
  // fr.
  const detectedLanguage = from ?? scripts.find(([letters]) => letters.test(text))?.[1] ?? writerLanguage;
  // "Same here." asked for in es returns "Yo igual." with en as the detected language.
  if (known) return { translatedText: inLanguage(known, to), detectedLanguage };
  // Text already in the wanted language comes back untouched. Otherwise "Où es-tu ?" from a French
  // writer, asked for in en, becomes "Où es-tu ? (English)".
  return { translatedText: detectedLanguage === to ? text : `${text} (${inLanguage(LANGUAGE_NAMES, to)})`, detectedLanguage };
}
