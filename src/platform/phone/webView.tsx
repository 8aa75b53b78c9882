import { useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { WebView as NativeWebView } from 'react-native-webview';
import type { WebViewComponent } from './webView.types';

export const WebView: WebViewComponent = function WebView({
  url,
  mayLoad,
  script,
  onLoad,
  onFailure,
  onCanGoBack,
  ref,
}) {
  const view = useRef<NativeWebView>(null);
  useImperativeHandle(ref, () => ({ goBack: () => view.current?.goBack() }), []);
  return (
    <NativeWebView
      ref={view}
      source={{ uri: url }}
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
      onLoadEnd={onLoad}
      onError={onFailure}
      onNavigationStateChange={({ canGoBack }) => onCanGoBack?.(canGoBack)}
      javaScriptEnabled
      domStorageEnabled
      sharedCookiesEnabled
      style={styles.view}
    />
  );
};

const styles = StyleSheet.create({ view: { flex: 1, backgroundColor: 'transparent' } });
