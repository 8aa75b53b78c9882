import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { WebViewComponent } from './webView.types';

interface NavigateEvent extends Event {
  readonly destination: { readonly url: string };
}

interface PageHistory extends EventTarget {
  readonly canGoBack: boolean;
  back(): unknown;
}

type PageWindow = Window & { navigation?: PageHistory };

const GUARD_EVERY_MS = 50;

const isOwnOrigin = (url: string) => new URL(url, location.href).origin === location.origin;

/** The page's window while it is of the app's own origin; no other one can be read. */
function pageOf(frame: HTMLIFrameElement | null): PageWindow | null {
  try {
    return frame?.contentWindow?.location.href ? frame.contentWindow : null;
  } catch {
    return null;
  }
}

function runHere(text: string): void {
  const script = document.createElement('script');
  script.textContent = text;
  document.head.append(script);
  script.remove();
}

export const WebView: WebViewComponent = function WebView({ url, mayLoad, script, onLoad, onFailure, ref }) {
  const place = useRef<View>(null);
  const frame = useRef<HTMLIFrameElement | null>(null);
  useImperativeHandle(ref, () => ({
    goBack() {
      const history = pageOf(frame.current)?.navigation;
      if (!history?.canGoBack) return false;
      history.back();
      return true;
    },
  }), []);

  const onNavigate = useEffectEvent((event: Event) => {
    const { destination } = event as NavigateEvent;
    if (!mayLoad({ url: destination.url, isTopFrame: true })) event.preventDefault();
  });
  const onArrival = useEffectEvent(() => {
    const page = pageOf(frame.current);
    // A page that should be readable and isn't: the browser's own error page, or one that got past the guard.
    if (!page && isOwnOrigin(url)) return onFailure?.();
    return onLoad?.();
  });
  const prepare = useEffectEvent(() => {
    if (script && isOwnOrigin(url)) runHere(script);
  });

  useEffect(() => {
    const keysBefore = new Set(Object.keys(sessionStorage));
    prepare();
    const page = document.createElement('iframe');
    page.style.cssText = 'flex: 1; border: 0';
    page.addEventListener('load', onArrival);
    page.src = url;
    (place.current as unknown as HTMLElement).append(page);
    frame.current = page;

    let guarded: Document | undefined;
    // A link can be pressed long before its page has finished loading.
    const guard = setInterval(() => {
      const inside = pageOf(page);
      if (!inside || inside.document === guarded) return;
      guarded = inside.document;
      inside.navigation?.addEventListener('navigate', onNavigate);
    }, GUARD_EVERY_MS);

    return () => {
      clearInterval(guard);
      page.remove();
      for (const key of Object.keys(sessionStorage)) if (!keysBefore.has(key)) sessionStorage.removeItem(key);
    };
  }, [url]);

  return <View ref={place} style={styles.view} />;
};

const styles = StyleSheet.create({ view: { flex: 1 } });
