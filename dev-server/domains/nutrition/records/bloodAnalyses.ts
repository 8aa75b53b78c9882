/*
 * Takes in blood tests as PDF or picture and turns them, after a simulated delay, into markers,
 * advice, a food guide and a menu. An upload is stored as pending; one timer sets it to processing
 * and a second runs extract, which ends in done or failed. Extraction takes text lines, matches
 * them against the table of known markers and builds the interpretation from the values outside
 * their range. Low values are also passed on to the declared deficiencies, and the latest finished
 * test supplies the food guide.
 */
import { inflateSync } from 'node:zlib';
import type { FoodBadgeGuide } from '../../../../src/nutrition/records/foods/records';
import type { BloodAnalysis, BloodMarker } from '../../../../src/nutrition/records/blood/records';
import { dayField } from '../../../fields';
import { uploadedFile } from '../../../files';
import { OwnedRecords } from '../../../ownedRecords';
import { perService } from '../../../perService';
import { Refusal, type Service, type UploadedFile } from '../../../service';
import { bloodMarkers } from './bloodMarkers.seed';
import { plain } from './compass';
import { declarationsOf } from './deficiencies';
import { diets } from './dietMenus.seed';

/**
 * Both delays count from the upload, so "processing" lasts 8 seconds. This one must stay the
 * shorter, or the late status change would overwrite the final result.
 */
const STARTS_AFTER_MS = 1000;
const DONE_AFTER_MS = 9000;

/** What stands in a PDF whose fonts keep plain letters. */
function linesOfPdf(content: Buffer): string[] {
  // Latin-1 turns each byte into one character, so positions found in the text are also valid
  // offsets into the buffer.
  const raw = content.toString('latin1');
  const streams = [...raw.matchAll(/stream\r?\n/g)].map(({ index, 0: { length } }) => {
    const part = content.subarray(index + length, raw.indexOf('endstream', index));
    try {
      return inflateSync(part).toString('latin1');
    } catch {
      // A stream that does not inflate is read as it stands, which covers uncompressed ones.
      return part.toString('latin1');
    }
  });
  // Takes each string shown with the Tj operator as one line and drops the escaping backslashes:
  // "(Fer \(sang\)) Tj" becomes "Fer (sang)". A marker's name and amount must therefore stand in
  // the same string to be matched later.
  return [...streams.join('\n').matchAll(/\(((?:\\.|[^\\)])*)\)\s*Tj/g)].map(([, text]) => text!.replace(/\\(.)/g, '$1'));
}

/**
 * Both limits belong to the normal range: for 30 to 300, 30 is normal and 29.9 is low.
 */
function statusOf(value: number, [from, to]: [number, number]): BloodMarker['status'] {
  return value < from ? 'low' : value > to ? 'high' : 'normal';
}

function readMarkers(lines: string[]): BloodMarker[] {
  return bloodMarkers.flatMap(({ name, unit, normal }) => {
    // The first line that starts with the name wins; both sides go through plain so that they are
    // compared in the same form.
    const line = lines.find((one) => plain(one).startsWith(plain(name)));
    // Searches only after the name, because a name can hold digits itself: "Vitamine B12 410" must
    // give 410 and not 12.
    const [amount] = /\d+(?:[.,]\d+)?/.exec(line?.slice(name.length) ?? '') ?? [];
    // A marker with no line, or no number on its line, is left out and not reported as 0.
    if (!amount) return [];
    // Number does not understand a decimal comma, so "0,92" becomes "0.92" first.
    const value = Number(amount.replace(',', '.'));
    return [{ name, value, unit, status: statusOf(value, normal) }];
  });
}

/** A picture can't be read here: it counts as the test of somebody short of iron and sun. */
const madeUp = ['Ferritine 18', 'Vitamine D 21', 'Vitamine B12 410', 'Glycémie à jeun 0,92', 'LDL cholestérol 1,21'];

/**
 * Exact comparison is enough, since readMarkers copies the names from this same table.
 */
const knowledgeOf = ({ name }: BloodMarker) => bloodMarkers.find((known) => known.name === name);

/**
 * Gives undefined for normal values, and also for unusual ones the table has no advice for, such
 * as a low Hémoglobine.
 */
function adviceOf(marker: BloodMarker) {
  const known = knowledgeOf(marker);
  return marker.status === 'low' ? known?.low : marker.status === 'high' ? known?.high : undefined;
}

function interpret(markers: BloodMarker[]): Partial<BloodAnalysis> {
  const unusual = markers.filter(({ status }) => status !== 'normal');
  // Unusual markers without advice drop out here, yet they still appear in the summary and still
  // ask for a medical review, because those two use the full unusual list.
  const advice = unusual.flatMap((marker) => {
    const found = adviceOf(marker);
    return found ? [{ marker, ...found }] : [];
  });
  // Stays an empty string when nothing is unusual, which selects the reassuring summary below.
  const names = unusual.map(({ name }) => name).join(', ');
  // The example days take entries 0, 1 and 2, so this diet needs at least three breakfasts,
  // lunches and dinners. Snacks wrap around and need only one.
  const { overview, breakfasts, lunches, dinners, snacks } = diets.mediterranean!;
  return {
    markers,
    ai_summary: names
      ? `La plupart des valeurs vont bien. À suivre : ${names}.`
      : 'Toutes les valeurs sont dans les normes du laboratoire.',
    dietary_recommendations: advice.map(({ marker, text }) => ({ marker: marker.name, status: marker.status!, advice: text })),
    needs_medical_review: unusual.length > 0,
    disclaimer: 'Lecture automatique : compare toujours avec le document du laboratoire.',
    food_guide: {
      summary: 'Ce guide suit les valeurs de cette prise de sang.',
      eat_freely: [...new Set(advice.flatMap(({ favor }) => favor))].map((food) => ({ food, emoji: '', reason: 'Bon pour tes valeurs' })),
      eat_moderately: [{ food: 'Pain blanc', emoji: '🥖', reason: 'Le complet apporte plus de minéraux' }],
      avoid: [...new Set(advice.flatMap(({ avoid }) => avoid))].map((food) => ({ food, emoji: '', reason: null })),
    },
    diet_plan: {
      diet_name: 'Menu méditerranéen adapté',
      overview,
      key_principles: ['Des légumes à chaque repas', 'Du poisson deux fois par semaine'],
      example_days: Object.fromEntries(
        ['monday', 'wednesday', 'friday'].map((day, turn) => [
          day,
          { breakfast: breakfasts[turn]!, lunch: lunches[turn]!, dinner: dinners[turn]!, snack: snacks[turn % snacks.length]! },
        ]),
      ),
      weekly_foods: {
        eat_daily: [{ emoji: '🥬', food: 'Légumes verts', note: 'peu cuits' }],
        eat_weekly: [{ emoji: '🐟', food: 'Poisson gras', note: 'deux fois' }],
        limit: [{ emoji: '🥤', food: 'Boissons sucrées', note: null }],
      },
      tips: ['Refais une prise de sang dans trois mois.'],
    },
  };
}

class BloodTests {
  readonly stored: OwnedRecords<BloodAnalysis>;

  constructor(service: Service) {
    this.stored = new OwnedRecords(service);
  }

  /** Newest first. */
  of(userId: number): BloodAnalysis[] {
    return this.stored.of(userId).toReversed();
  }

  /** Which foods suit the latest results; none while nobody has read any. */
  foodGuide(userId: number): Required<FoodBadgeGuide> | null {
    // Because the list runs from newest to oldest, this finds the latest finished test and passes
    // over newer ones that are pending or failed.
    const latest = this.of(userId).find(({ extraction_status }) => extraction_status === 'done');
    if (!latest) return null;
    // Markers without advice add nothing. Unlike the guide in interpret, these lists keep
    // duplicates: low Vitamine D and low B12 both contribute "œuf".
    const advice = (latest.markers ?? []).flatMap((marker) => adviceOf(marker) ?? []);
    return {
      favor: advice.flatMap(({ favor }) => favor),
      moderate: ['croissant', 'chips', 'frites', 'pizza', 'jus'],
      avoid: advice.flatMap(({ avoid }) => avoid),
    };
  }
}

export const bloodTestsOf = perService((service) => new BloodTests(service));

export function bloodAnalyses(service: Service): void {
  const tests = bloodTestsOf(service);

  function extract(userId: number, analysis: BloodAnalysis, { mimeType, content }: UploadedFile): void {
    // For a picture the sample lines give Ferritine 18 and Vitamine D 21, both below 30 and so
    // low, while the other three are normal.
    const lines = mimeType === 'application/pdf' ? linesOfPdf(content) : madeUp;
    const markers = readMarkers(lines);
    // Without any recognised marker the test ends as failed, and no deficiency is declared.
    if (markers.length === 0) {
      analysis.extraction_status = 'failed';
      return;
    }
    Object.assign(analysis, interpret(markers), {
      extraction_status: 'done',
      lab_name: lines.find((line) => /^laboratoire/i.test(line)) ?? null,
    });
    // Only low values count. Ferritine and Hémoglobine both stand for iron, so the same key can
    // appear twice.
    const lacking = markers.flatMap((marker) => (marker.status === 'low' ? (knowledgeOf(marker)?.lacks ?? []) : []));
    declarationsOf(service).addFromBlood(userId, lacking, analysis.sample_date!);
  }

  service.route('GET', '/nutrition/blood-analyses', 'user', ({ userId }) => ({ analyses: tests.of(userId) }));

  service.route('POST', '/nutrition/blood-analyses', 'user', (call) => {
    const file = uploadedFile(call, 'file');
    // The type is checked before anything is stored, so a refused upload leaves no record behind.
    if (file.mimeType !== 'application/pdf' && !file.mimeType.startsWith('image/')) {
      throw new Refusal(415, 'Envoie un PDF ou une photo');
    }
    const analysis = tests.stored.add(call.userId, {
      sample_date: dayField(call.body, 'sample_date'),
      created_at: new Date(service.now()).toISOString(),
      extraction_status: 'pending',
    });
    service.later(STARTS_AFTER_MS, () => (analysis.extraction_status = 'processing'));
    // The answer goes out while the test is still pending; the result shows up in a later reading
    // of the list. This relies on add returning the stored object, which extract then fills in
    // place.
    service.later(DONE_AFTER_MS, () => extract(call.userId, analysis, file));
    return { analysis };
  });

  service.route('DELETE', '/nutrition/blood-analyses/:id', 'user', ({ userId, params }) => {
    tests.stored.remove(userId, params.id);
    return {};
  });
}
