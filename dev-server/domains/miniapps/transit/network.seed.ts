/*
 * Holds the fixed data behind the transit mini-app: cities, stops, lines, sights and streets. The
 * stops and lines are turned into the working network when network.ts loads, while the cities,
 * sights and streets are read straight by the routes. Lines refer to stops by key, and that key is
 * also the stop_id a client sees. Order matters in two places: a stop's position sets its public
 * code and a line's position sets its route_id, so an entry put in the middle renumbers those
 * after it, and one added at the end does not.
 */
import type { TransitCity } from '../../../../src/miniapps/transit/records';

/**
 * Besides being listed to the client, these points decide the from_city and to_city of a line: the
 * city nearest to its end stop is taken, so the airport counts as Tel Aviv. The street search
 * compares the requested city with the values of an entry, so any of its names will do, but it
 * must be written exactly as here. The streets it finds are placed around the city's lat and lon.
 */
export const cities: TransitCity[] = [
  { name: 'תל אביב-יפו', name_en: 'Tel Aviv', name_fr: 'Tel-Aviv', name_ru: 'Тель-Авив', name_ar: 'تل أبيب', lat: 32.0745, lon: 34.778 },
  { name: 'ירושלים', name_en: 'Jerusalem', name_fr: 'Jérusalem', name_ru: 'Иерусалим', name_ar: 'القدس', lat: 31.7815, lon: 35.2185 },
  { name: 'חיפה', name_en: 'Haifa', name_fr: 'Haïfa', name_ru: 'Хайфа', name_ar: 'حيفا', lat: 32.811, lon: 34.9985 },
];

/** By the name that the lines below use: Hebrew, English and Arabic names, and the position. */
export const stops: Record<string, [hebrew: string, english: string, arabic: string, lat: number, lon: number]> = {
  taCentral: ['תחנה מרכזית תל אביב', 'Tel Aviv Central Bus Station', 'المحطة المركزية تل أبيب', 32.0563, 34.7795],
  taCentralLevinsky: ['תחנה מרכזית תל אביב/לוינסקי', 'Central Station/Levinsky', 'المحطة المركزية/ليفينسكي', 32.0569, 34.7789],
  taAllenby: ['אלנבי/רוטשילד', 'Allenby/Rothschild', 'اللنبي/روتشيلد', 32.0634, 34.772],
  taMarket: ['שוק הכרמל', 'Carmel Market', 'سوق الكرمل', 32.0687, 34.769],
  taDizengoff: ['קניון דיזנגוף סנטר', 'Dizengoff Center Mall', 'ديزنغوف سنتر', 32.0754, 34.7748],
  taHabima: ['כיכר הבימה', 'Habima Square', 'ميدان هبيما', 32.0727, 34.7794],
  taRabin: ['כיכר רבין', 'Rabin Square', 'ميدان رابين', 32.0809, 34.7806],
  taMuseum: ['מוזיאון תל אביב', 'Tel Aviv Museum of Art', 'متحف تل أبيب', 32.0773, 34.7868],
  taIchilov: ['בית חולים איכילוב', 'Ichilov Hospital', 'مستشفى إيخيلوف', 32.0803, 34.7898],
  taAzrieli: ['קניון עזריאלי', 'Azrieli Mall', 'مجمع عزرائيلي', 32.0745, 34.792],
  taSavidor: ['מסוף ארלוזורוב', 'Arlozorov Terminal', 'محطة أرلوزوروف', 32.0826, 34.7967],
  taPort: ['נמל תל אביב', 'Tel Aviv Port', 'ميناء تل أبيب', 32.0968, 34.7738],
  taReading: ['מסוף רדינג', 'Reading Terminal', 'محطة ريدينغ', 32.1003, 34.777],
  taRamatAviv: ['קניון רמת אביב', 'Ramat Aviv Mall', 'مجمع رمات أفيف', 32.1125, 34.7955],
  taUniversity: ['אוניברסיטת תל אביב', 'Tel Aviv University', 'جامعة تل أبيب', 32.1133, 34.8044],
  taJaffa: ['יפו/מגדל השעון', 'Jaffa/Clock Tower', 'يافا/برج الساعة', 32.0554, 34.7565],
  taStadium: ['אצטדיון בלומפילד', 'Bloomfield Stadium', 'ملعب بلومفيلد', 32.0517, 34.7618],
  airport: ['נתב"ג/טרמינל 3', 'Ben Gurion Airport/Terminal 3', 'مطار بن غوريون/صالة 3', 32.0004, 34.8704],
  railUniversity: ['רכבת תל אביב אוניברסיטה', 'Tel Aviv University Railway', 'قطار جامعة تل أبيب', 32.1036, 34.8045],
  railSavidor: ['רכבת תל אביב סבידור מרכז', 'Tel Aviv Savidor Center Railway', 'قطار تل أبيب سافيدور', 32.0838, 34.798],
  railHaShalom: ['רכבת תל אביב השלום', 'Tel Aviv HaShalom Railway', 'قطار تل أبيب هشالوم', 32.0734, 34.793],
  railHaHagana: ['רכבת תל אביב ההגנה', 'Tel Aviv HaHagana Railway', 'قطار تل أبيب ههغناه', 32.0541, 34.7847],
  railAirport: ['רכבת נתב"ג', 'Ben Gurion Airport Railway', 'قطار مطار بن غوريون', 32.0007, 34.8707],

  jeCentral: ['תחנה מרכזית ירושלים', 'Jerusalem Central Bus Station', 'المحطة المركزية القدس', 31.7893, 35.2024],
  railNavon: ['רכבת ירושלים יצחק נבון', 'Jerusalem Yitzhak Navon Railway', 'قطار القدس يتسحاق نافون', 31.7883, 35.2026],
  jeMarket: ['שוק מחנה יהודה', 'Mahane Yehuda Market', 'سوق محانيه يهودا', 31.785, 35.2125],
  jeZion: ['כיכר ציון', 'Zion Square', 'ميدان صهيون', 31.7819, 35.2194],
  jeJaffaGate: ['שער יפו', 'Jaffa Gate', 'باب الخليل', 31.7767, 35.2277],
  jeWall: ['הכותל המערבי', 'Western Wall', 'حائط البراق', 31.7757, 35.235],
  jeKnesset: ['הכנסת', 'Knesset', 'الكنيست', 31.7767, 35.2053],
  jeMuseum: ['מוזיאון ישראל', 'Israel Museum', 'متحف إسرائيل', 31.7726, 35.2042],
  jeGivatRam: ['האוניברסיטה העברית/גבעת רם', 'Hebrew University/Givat Ram', 'الجامعة العبرية/جفعات رام', 31.7758, 35.197],
  jeScopus: ['האוניברסיטה העברית/הר הצופים', 'Hebrew University/Mount Scopus', 'الجامعة العبرية/جبل المشارف', 31.7945, 35.242],
  jeShaareZedek: ['בית חולים שערי צדק', 'Shaare Zedek Hospital', 'مستشفى شعاري تسيدك', 31.7739, 35.185],
  jeHerzl: ['הר הרצל', 'Mount Herzl', 'جبل هرتسل', 31.7733, 35.1811],
  jeYadVashem: ['יד ושם', 'Yad Vashem', 'ياد فاشيم', 31.7742, 35.1756],
  jeHadassah: ['בית חולים הדסה עין כרם', 'Hadassah Ein Kerem Hospital', 'مستشفى هداسا عين كارم', 31.7648, 35.1491],
  jeMalha: ['קניון מלחה', 'Malha Mall', 'مجمع المالحة', 31.7518, 35.1872],
  jeTeddy: ['אצטדיון טדי', 'Teddy Stadium', 'ملعب تيدي', 31.7511, 35.1905],
  jeTalpiot: ['מסוף תלפיות', 'Talpiot Terminal', 'محطة تلبيوت', 31.7489, 35.2148],
  jeGermanColony: ['המושבה הגרמנית', 'German Colony', 'المستعمرة الألمانية', 31.764, 35.219],
  jeBell: ['גן הפעמון', 'Liberty Bell Park', 'حديقة جرس الحرية', 31.769, 35.2245],

  haBay: ['מרכזית המפרץ', 'HaMifratz Central Station', 'محطة همفراتس المركزية', 32.7938, 35.037],
  haCoast: ['מרכזית חוף הכרמל', 'Hof HaCarmel Central Station', 'محطة حوف هكرمل المركزية', 32.7942, 34.9586],
  railBay: ['רכבת מרכזית המפרץ', 'HaMifratz Central Railway', 'قطار همفراتس المركزية', 32.7935, 35.0375],
  railHaifa: ['רכבת חיפה מרכז השמונה', 'Haifa Center HaShmona Railway', 'قطار حيفا المركز', 32.822, 34.9972],
  railBatGalim: ['רכבת חיפה בת גלים', 'Haifa Bat Galim Railway', 'قطار حيفا بات جاليم', 32.8305, 34.9816],
  railCoast: ['רכבת חיפה חוף הכרמל', 'Haifa Hof HaCarmel Railway', 'قطار حيفا حوف هكرمل', 32.7933, 34.9575],
  haRambam: ['בית חולים רמב"ם', 'Rambam Hospital', 'مستشفى رمبام', 32.8352, 34.986],
  haGermanColony: ['המושבה הגרמנית חיפה', 'Haifa German Colony', 'الحي الألماني حيفا', 32.82, 34.9895],
  haGardens: ['הגנים הבהאיים', "Bahá'í Gardens", 'حدائق البهائيين', 32.8133, 34.9867],
  haCarmel: ['מרכז הכרמל', 'Carmel Center', 'مركز الكرمل', 32.8045, 34.9855],
  haHadar: ['הדר/הנביאים', 'Hadar/HaNeviim', 'هدار/هنفيئيم', 32.8115, 34.9985],
  haGrand: ['גרנד קניון', 'Grand Mall', 'غراند كانيون', 32.7903, 35.0065],
  haNeveShaanan: ['נווה שאנן', 'Neve Shaanan', 'نافيه شأنان', 32.787, 35.016],
  haTechnion: ['הטכניון', 'Technion', 'التخنيون', 32.7775, 35.023],
  haUniversity: ['אוניברסיטת חיפה', 'University of Haifa', 'جامعة حيفا', 32.7615, 35.0195],
  haMall: ['קניון חיפה', 'Haifa Mall', 'مجمع حيفا', 32.7925, 34.9625],
  haBeach: ['חוף דדו', 'Dado Beach', 'شاطئ دادو', 32.797, 34.956],
  haBayTerminal: ['מסוף לב המפרץ', 'Lev HaMifratz Terminal', 'محطة ليف همفراتس', 32.795, 35.0385],
};

/**
 * What is written down of a line; stop times are calculated from it. One seed becomes two lines in
 * the network, the second with its stops reversed. The first seed gives route_id 1-0 from
 * taCentral to taReading and 1-1 from taReading to taCentral.
 */
export interface LineSeed {
  /**
   * What riders see and search by its beginning: "4" finds 4, 445 and 480. It does not identify a
   * line, as 18 runs in both Tel Aviv and Jerusalem; route_id does that.
   */
  number: string;
  /**
   * Left out for a bus. It becomes route_type 2 instead of 3, and by that type the journey search
   * leaves trains out when the traveller does not want them.
   */
  rail?: boolean;
  /**
   * Passed on as agency_name for both directions; the journey search does not use it.
   */
  agency: string;
  /** How fast it gets on, stops included. */
  kmh: number;
  /**
   * The gap between two vehicles, the same all day, counted from 5:30 at the first stop. It must
   * be above zero, since passages divides by it. With 12 minutes the last start is number 98, at
   * 25:06, which is 1:06 of the next calendar day; one more would pass the limit of 25:15.
   */
  everyMinutes: number;
  /**
   * Keys of the stops above, in the order of travel. An unknown key makes the network throw while
   * it loads, because the distance to a missing stop is asked for. A stop should stand just once
   * in a line: the departures route looks for its first position and would not show a second call.
   */
  stops: string[];
}

/**
 * Shared by the buses within a city. At 17 km/h, with the detour that network.ts adds, 1 km
 * between two stops takes 4 minutes. It is spread first in an entry, so a line can state its own
 * value after it.
 */
const town = { agency: 'קווי העיר', kmh: 17, everyMinutes: 12 };
/**
 * Shared by the buses to the airport and between cities. 50 km between two stops takes 60 minutes.
 * The speed holds for the whole line, so the stretches that such a bus runs inside a city are just
 * as fast.
 */
const country = { agency: 'קווי הארץ', kmh: 62, everyMinutes: 20 };

/** Each runs in both directions. */
export const lines: LineSeed[] = [
  { ...town, number: '4', stops: ['taCentral', 'taAllenby', 'taMarket', 'taDizengoff', 'taPort', 'taReading'] },
  { ...town, number: '5', stops: ['taCentralLevinsky', 'taAllenby', 'taHabima', 'taRabin', 'taSavidor'] },
  { ...town, number: '18', stops: ['taStadium', 'taJaffa', 'taMarket', 'taDizengoff', 'taRabin', 'taIchilov', 'taMuseum', 'taAzrieli', 'taSavidor'] },
  { ...town, number: '25', stops: ['taUniversity', 'taRamatAviv', 'taReading', 'taRabin', 'taHabima', 'taCentral'] },
  { ...country, number: '445', stops: ['taPort', 'taSavidor', 'taAzrieli', 'airport'] },
  { ...country, number: '480', stops: ['taSavidor', 'jeCentral'] },
  { ...country, number: '605', stops: ['taSavidor', 'taReading', 'haCoast'] },
  { ...town, number: '1', stops: ['jeCentral', 'jeMarket', 'jeZion', 'jeJaffaGate', 'jeWall'] },
  { ...town, number: '9', stops: ['jeMuseum', 'jeGivatRam', 'jeKnesset', 'jeCentral', 'jeScopus'] },
  { ...town, number: '18', stops: ['jeHerzl', 'jeShaareZedek', 'jeCentral', 'jeMarket', 'jeZion', 'jeBell', 'jeGermanColony', 'jeTalpiot'] },
  { ...town, number: '27', stops: ['jeHadassah', 'jeYadVashem', 'jeHerzl', 'jeShaareZedek', 'jeCentral'] },
  { ...town, number: '31', stops: ['jeMalha', 'jeTeddy', 'jeGermanColony', 'jeZion'] },
  { ...town, number: '11', stops: ['haBayTerminal', 'haBay', 'haNeveShaanan', 'haTechnion'] },
  { ...town, number: '37', stops: ['haBeach', 'haCoast', 'haMall', 'haCarmel', 'haGrand', 'haTechnion', 'haUniversity'] },
  { ...town, number: '51', stops: ['haBay', 'haHadar', 'haGermanColony', 'haRambam'] },
  { ...town, number: '99', stops: ['haRambam', 'haGermanColony', 'haGardens', 'haCarmel'] },
  {
    number: '',
    rail: true,
    agency: 'רכבת הארץ',
    kmh: 85,
    everyMinutes: 30,
    stops: ['railBay', 'railHaifa', 'railBatGalim', 'railCoast', 'railUniversity', 'railSavidor', 'railHaShalom', 'railHaHagana', 'railAirport', 'railNavon'],
  },
];

/** Streets and sights that a rider may type: Hebrew and English names, and the position. */
export const sights: [hebrew: string, english: string, lat: number, lon: number][] = [
  ['רחוב דיזנגוף 100, תל אביב', 'Dizengoff Street 100, Tel Aviv', 32.0796, 34.7739],
  ['שדרות רוטשילד 45, תל אביב', 'Rothschild Boulevard 45, Tel Aviv', 32.0642, 34.7746],
  ['חוף גורדון, תל אביב', 'Gordon Beach, Tel Aviv', 32.0838, 34.7681],
  ['רחוב יפו 97, ירושלים', 'Jaffa Road 97, Jerusalem', 31.7847, 35.2118],
  ['מלון המלך דוד, ירושלים', 'King David Hotel, Jerusalem', 31.7743, 35.2226],
  ['העיר העתיקה, ירושלים', 'Old City, Jerusalem', 31.7767, 35.2316],
  ['שדרות בן גוריון 20, חיפה', 'Ben Gurion Avenue 20, Haifa', 32.8186, 34.9891],
  ['מוזיאון המדע, חיפה', 'Science Museum, Haifa', 32.8108, 34.9991],
];

/** Found only by the street search, with the city that was named. */
export const streets: [hebrew: string, english: string][] = [
  ['הרצל', 'Herzl'],
  ['ויצמן', 'Weizmann'],
  ['הנביאים', 'HaNeviim'],
  ['בן יהודה', 'Ben Yehuda'],
];
