import type { LegendListRef } from '@legendapp/list/react-native';
import { feedItemKey, type RoomFeedItem } from './feedItems';

/**
 * Left alone, the list keeps its uppermost row in place, and a translation that comes in late moves what is read further
 * down. This keeps the row in the middle, until the user scrolls on.
 */
export function holdPlace(list: LegendListRef | null, mayHold: (item: RoomFeedItem) => boolean): void {
  const top = list?.anchorVisibleContent({ hold: false });
  if (!list || !top) return;
  const { data, end, isWithinMaintainScrollAtEndThreshold, positionAtIndex, positionByKey, scrollLength, start } = list.getState();
  if (isWithinMaintainScrollAtEndThreshold) return;
  const items: readonly RoomFeedItem[] = data;
  const middle = positionByKey(top.key)! + top.offset + scrollLength / 2;
  let index = end;
  while (index >= start && (positionAtIndex(index) > middle || !mayHold(items[index]!))) index -= 1;
  if (index >= start) list.anchorVisibleContent({ key: feedItemKey(items[index]!) });
}
