import { useEffect, useRef, useState, type ReactElement } from 'react';
import { FlatList, Pressable, StyleSheet, View, type ViewToken } from 'react-native';
import { useRightToLeft } from '@/core/hooks/useRightToLeft';
import { pagerStyle } from '@/platform/layout/pagerStyle';
import { Text } from './Text';

interface PagerProps<Item> {
  items: readonly Item[];
  keyOf: (item: Item) => string | number;
  renderPage: (item: Item, index: number) => ReactElement;
  width: number;
  height: number;
  /** The page in view, which swipes and arrows change through `onChange`. */
  index: number;
  onChange: (index: number) => void;
  /** The user's finger has taken over. */
  onDrag?: () => void;
}

const mostlyInView = { itemVisiblePercentThreshold: 60 };

/** Whole pages side by side, one in view. */
export function Pager<Item>(props: PagerProps<Item>) {
  const { items, keyOf, renderPage, width, height, index, onChange, onDrag } = props;
  const list = useRef<FlatList<Item>>(null);
  const [firstIndex] = useState(index);
  /** On its way to this page; those it passes meanwhile do not count. */
  const target = useRef<number | null>(firstIndex);
  const latest = useRef({ index, onChange });

  useEffect(() => {
    const isElsewhere = latest.current.index !== index;
    latest.current = { index, onChange };
    if (!isElsewhere) return;
    target.current = index;
    list.current?.scrollToIndex({ index, animated: true });
  }, [index, onChange]);

  // The list takes no other one later.
  const [see] = useState(() => ({ viewableItems }: { viewableItems: ViewToken<Item>[] }) => {
    const seen = viewableItems[0]?.index;
    if (typeof seen !== 'number') return;
    if (target.current !== null && target.current !== seen) return;
    target.current = null;
    if (seen === latest.current.index) return;
    latest.current.index = seen;
    latest.current.onChange(seen);
  });

  // Where the system turns the pages the other way, so do the arrows.
  const isMirrored = useRightToLeft() && pagerStyle.direction === undefined;
  const [back, on] = isMirrored ? ['›', '‹'] : ['‹', '›'];

  return (
    <View style={[pagerStyle, { width, height }]}>
      <FlatList
        ref={list}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        data={items as Item[]}
        keyExtractor={(item) => String(keyOf(item))}
        initialScrollIndex={firstIndex}
        initialNumToRender={1}
        windowSize={3}
        getItemLayout={(_, page) => ({ length: width, offset: width * page, index: page })}
        viewabilityConfig={mostlyInView}
        onViewableItemsChanged={see}
        onScrollBeginDrag={() => {
          target.current = null;
          onDrag?.();
        }}
        renderItem={({ item, index: page }) => renderPage(item, page)}
        style={{ width, height }}
      />
      {index > 0 ? <Arrow sign={back} side="start" onPress={() => onChange(index - 1)} /> : null}
      {index < items.length - 1 ? <Arrow sign={on} side="end" onPress={() => onChange(index + 1)} /> : null}
    </View>
  );
}

function Arrow({ sign, side, onPress }: { sign: string; side: 'start' | 'end'; onPress: () => void }) {
  return (
    <Pressable accessibilityRole="button" accessibilityLabel={sign} onPress={onPress} style={[styles.arrow, { [side]: 12 }]}>
      <Text style={styles.sign}>{sign}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  arrow: {
    position: 'absolute',
    top: '50%',
    width: 48,
    height: 48,
    marginTop: -24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: '#00000066',
  },
  sign: { color: '#FFFFFF', fontSize: 26, lineHeight: 32 },
});
