import { createContext, use } from 'react';
import { Dimensions } from 'react-native';
import { useColumnWidth } from '@/core/ui/AppColumn';
import { widestMedium } from './mediaBox';

/** How much of a row a bubble may take. */
const BUBBLE_SHARE = 0.8;

export const bubbleWidth = `${BUBBLE_SHARE * 100}%` as const;

const WidestContext = createContext(widestMedium(Dimensions.get('window').width));

export const WidestProvider = WidestContext.Provider;

/** How wide a picture, a video and the words with them may be in this conversation. */
export const useWidest = (): number => use(WidestContext);

/** The same for the rows of a list that keeps so much free beside them. */
export function useWidestBeside(taken: number): number {
  const width = useColumnWidth();
  return widestMedium(width, (width - taken) * BUBBLE_SHARE);
}
