import { useEffect, useEffectEvent, useRef } from 'react';
import { View, type ViewProps } from 'react-native';
import { useScrollIntoView } from '@/platform/layout/FormScrollView';

let isTaken = false;

/** What appears in a form in answer to a press: the page moves to it. Of several at once the first is shown. */
export function InView(props: ViewProps) {
  const view = useRef<View>(null);
  const scrollIntoView = useScrollIntoView();
  const show = useEffectEvent(() => {
    if (isTaken || !view.current) return;
    isTaken = true;
    setTimeout(() => (isTaken = false));
    scrollIntoView(view.current);
  });
  useEffect(() => show(), []);
  return <View ref={view} {...props} />;
}
