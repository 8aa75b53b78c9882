import { useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { WebView as NativeWebView } from 'react-native-webview';
import { handover } from './webHandover';
import type { WebViewComponent } from './webView.types';

export const WebView: WebViewComponent = function WebView({
  url,
  mayLoad,
  script,
  onLoad,
  onFailure,
  ref,
}) {
  const view = useRef<NativeWebView>(null);
  const canGoBack = useRef(false);
  useImperativeHandle(ref, () => ({
    goBack() {
      if (canGoBack.current) view.current?.goBack();
      return canGoBack.current;
    },
  }), []);
  // Held, because another source would load the page anew.
  const [begin] = useState(() => (script ? handover(url, script) : null));
  return (
    <NativeWebView
      ref={view}
      source={begin?.source ?? { uri: url }}
      // Without it the view hands some addresses to the system before it asks.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={(request) => mayLoad({ url: request.url, isTopFrame: request.isTopFrame !== false })}
      // A link into a new window stays in this one.
      onOpenWindow={({ nativeEvent: { targetUrl } }) => {
        if (mayLoad({ url: targetUrl, isTopFrame: true })) {
          view.current?.injectJavaScript(`location.href = ${JSON.stringify(targetUrl)}; true;`);
        }
      }}
      injectedJavaScriptBeforeContentLoaded={script}
      onLoadEnd={({ nativeEvent }) => !begin?.isOnTheWay(nativeEvent.url) && onLoad?.()}
      onError={onFailure}
      // While the app is away the system may end the page's process, which leaves the view white for good.
      onRenderProcessGone={onFailure}
      // Told as soon as a page takes the place of the one before, long before it has finished loading.
      onNavigationStateChange={(state) => void (canGoBack.current = state.canGoBack)}
      javaScriptEnabled
      domStorageEnabled
      sharedCookiesEnabled
      style={styles.view}
    />
  );
};

const styles = StyleSheet.create({ view: { flex: 1, backgroundColor: 'transparent' } });
