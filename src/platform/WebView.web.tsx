// react-native-webview shows only a notice in a browser: a frame with the same message bridge.
import { forwardRef, useEffect, useImperativeHandle, useMemo, useRef, useState, type Ref } from 'react';
import { View } from 'react-native';
import type { WebViewProps } from 'react-native-webview';

const bridge = `<script>window.ReactNativeWebView={postMessage:function(data){parent.postMessage({reactNativeWebView:String(data)},'*')}}</script>`;

export const WebView = forwardRef(function WebView(props: WebViewProps, ref: Ref<any>) {
  const {
    source,
    style,
    testID,
    onLoad,
    onLoadEnd,
    onMessage,
    injectedJavaScript,
    injectedJavaScriptBeforeContentLoaded,
  } = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const latest = useRef(props);
  latest.current = props;
  const [round, setRound] = useState(0);
  const html = source && 'html' in source ? source.html : undefined,
    base = source && 'html' in source ? source.baseUrl : undefined;
  // A blob address (unlike srcdoc) gives the document a real origin, which its scripts may post to.
  const address = useMemo(() => {
    if (html === undefined) return (source as { uri?: string } | undefined)?.uri;
    const head =
      (base ? `<base href="${base}">` : '') +
      bridge +
      (injectedJavaScriptBeforeContentLoaded ? `<script>${injectedJavaScriptBeforeContentLoaded}</script>` : '');
    return URL.createObjectURL(
      new Blob([/<head[^>]*>/i.test(html) ? html.replace(/<head[^>]*>/i, (tag) => tag + head) : head + html], {
        type: 'text/html',
      }),
    );
  }, [html, base, source && 'uri' in source ? source.uri : '', injectedJavaScriptBeforeContentLoaded]); // eslint-disable-line react-hooks/exhaustive-deps
  const run = (script: string) => {
    (frame.current?.contentWindow as any)?.eval(script);
  };
  useImperativeHandle(
    ref,
    () => ({
      injectJavaScript: run,
      reload: () => setRound((n) => n + 1),
      stopLoading() {},
      requestFocus: () => frame.current?.focus(),
    }),
    [],
  );
  useEffect(() => {
    const listen = (event: MessageEvent) => {
      if (event.source === frame.current?.contentWindow && typeof event.data?.reactNativeWebView === 'string')
        latest.current.onMessage?.({
          nativeEvent: { data: event.data.reactNativeWebView, url: address ?? '' },
        } as any);
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, [address]);
  return (
    <View style={[{ flex: 1, overflow: 'hidden' }, style]} testID={testID}>
      <iframe
        ref={frame}
        key={round}
        src={address}
        allow="autoplay; encrypted-media; fullscreen; clipboard-write"
        style={{ border: 0, width: '100%', height: '100%', flex: 1 }}
        onLoad={() => {
          if (injectedJavaScript) run(injectedJavaScript);
          const event = { nativeEvent: { url: address ?? '', loading: false } } as any;
          onLoad?.(event);
          onLoadEnd?.(event);
        }}
      />
    </View>
  );
});
