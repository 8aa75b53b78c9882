import { createContext, use, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import {
  KeyboardAwareScrollView,
  KeyboardController,
  type KeyboardAwareScrollViewRef,
} from 'react-native-keyboard-controller';
import type { FormScrollViewProps, ScrollIntoView } from './FormScrollView.types';

const MARGIN = 16;

const ScrollIntoViewContext = createContext<ScrollIntoView>(() => {});

export const useScrollIntoView = (): ScrollIntoView => use(ScrollIntoViewContext);

/** A page of fields that keeps the focused one in view; presses count while the keyboard is open. */
export function FormScrollView({ onScroll, ...props }: FormScrollViewProps) {
  const page = useRef<KeyboardAwareScrollViewRef>(null);
  const offset = useRef(0);

  function scrollIntoView(view: Parameters<ScrollIntoView>[0]): void {
    view.measureInWindow((_left, top, _width, height) =>
      page.current?.getNativeScrollRef()?.measureInWindow((_pageLeft, pageTop, _pageWidth, pageHeight) => {
        const keyboard = KeyboardController.isVisible() ? KeyboardController.state().height : 0;
        const below = top + height + MARGIN - (pageTop + pageHeight - keyboard);
        const above = pageTop + MARGIN - top;
        const distance = above > 0 ? -above : Math.min(Math.max(below, 0), -above);
        if (distance !== 0) page.current?.scrollTo({ y: Math.max(0, offset.current + distance) });
      }),
    );
  }

  return (
    <ScrollIntoViewContext value={scrollIntoView}>
      <KeyboardAwareScrollView
        ref={page}
        mode="layout"
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={16}
        onScroll={(event: NativeSyntheticEvent<NativeScrollEvent>) => {
          offset.current = event.nativeEvent.contentOffset.y;
          onScroll?.(event);
        }}
        {...props}
      />
    </ScrollIntoViewContext>
  );
}
