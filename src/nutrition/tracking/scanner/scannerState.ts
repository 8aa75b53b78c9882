/*
 * Keeps the page that a scan has reached, outside any component, and tells subscribers after each
 * change. A bar code or a label photo goes through the same search, which ends on the confirm page
 * with a product and a starting portion, or on a page that says why not. The state object is
 * replaced as a whole and not altered, so what getState returns stays the same object between two
 * changes.
 */
import { textOf } from '@/core/api/unchecked';
import type { NutritionLabelReading } from '../meals/records';
import { latestRequest } from '@/core/hooks/useLatestRequest';
import { createListeners } from '@/core/store';
import { firstQuantity, readPer100g, steppedPortion, UNKNOWN_PRODUCT, USUAL_PORTION_G, weighed, type ScannedProduct } from './product';

type PlainPage = 'scanning' | 'loading' | 'not_found' | 'error' | 'label_camera' | 'label_loading' | 'label_error';

type ScannerState =
  | { page: PlainPage }
  | { page: 'confirm'; product: ScannedProduct; portion: number };

function productOfLabel(reading: Partial<NutritionLabelReading> | null): ScannedProduct | null {
  // The spread comes after fiber, so a reading that has fiber overrides the undefined, and one
  // that lacks it still passes the key on.
  const per100g = reading?.per100g && readPer100g({ fiber: undefined, ...reading.per100g });
  if (!per100g) return null;
  // A weight of 0 becomes undefined here, because find falls back to USUAL_PORTION_G with ??,
  // which would let a 0 through as the portion.
  return {
    name: textOf(reading.name) ?? UNKNOWN_PRODUCT,
    barcode: '',
    per100g,
    servingSizeG: firstQuantity(reading.totalWeightG) || undefined,
    additivesTags: [],
    allergensTags: [],
  };
}

/** From a bar code, or else the photo of a label, to a portion of a product. */
export function createScanner(lookUp: (barcode: string) => Promise<ScannedProduct | null>) {
  const { tell, subscribe } = createListeners();
  const beginRequest = latestRequest();
  let state: ScannerState = { page: 'scanning' };

  function show(next: ScannerState): void {
    state = next;
    tell();
  }

  /** What is found counts only while the user still waits for it. */
  async function find(search: () => Promise<ScannedProduct | null>, missing: PlainPage, failed = missing): Promise<void> {
    const isLatest = beginRequest();
    // A search that gives null leaves this page in place; only a throw switches to failed. Labels
    // pass no failed page, so both ends show label_error.
    let next: ScannerState = { page: missing };
    try {
      const product = await search();
      if (product) next = { page: 'confirm', product, portion: weighed(product.servingSizeG ?? USUAL_PORTION_G) };
    } catch {
      next = { page: failed };
    }
    if (isLatest()) show(next);
  }

  return {
    getState: () => state,
    subscribe,

    /** The camera reports a code again and again; the first report counts. */
    takeBarcode: (barcode: string): void => {
      // The page leaves scanning before the lookup starts, so a repeated report stops here and
      // starts no second lookup.
      if (state.page !== 'scanning') return;
      show({ page: 'loading' });
      void find(() => lookUp(barcode), 'not_found', 'error');
    },

    openLabelCamera: (): void => show({ page: 'label_camera' }),

    readLabel: (read: () => Promise<Partial<NutritionLabelReading>>): void => {
      show({ page: 'label_loading' });
      void find(async () => productOfLabel(await read()), 'label_error');
    },

    /** The camera gave no photo. */
    failLabel: (): void => show({ page: 'label_error' }),

    stepPortion: (direction: 1 | -1): void => {
      if (state.page === 'confirm') show({ ...state, portion: steppedPortion(state.portion, direction) });
    },

    reset: (): void => {
      // Starting a request that nobody awaits makes a running search stale, so its late answer
      // can't replace the scanning page.
      beginRequest();
      show({ page: 'scanning' });
    },
  };
}
