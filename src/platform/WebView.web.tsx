/*
 * Shows html or an address in an iframe and offers the handle and callbacks of a phone's web view.
 * Given html gets the bridge script built in and becomes a blob document. What that page posts
 * through the bridge arrives as a window message, which `receive` unwraps for `onMessage`. In the
 * other direction, `run` evaluates scripts inside the frame, either for `injectJavaScript` or
 * after each load.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { View } from 'react-native';
import type { WebViewMessageEvent, WebViewNavigation } from 'react-native-webview';
import type { WebViewComponent } from './WebView.types';

/** Pages in a phone's web view send messages through this object. */
const bridge = `<script>window.ReactNativeWebView = {
  postMessage: (data) => parent.postMessage({ reactNativeWebView: String(data) }, location.origin),
}</script>`;

/** An iframe with the phone's message bridge. In a browser, the library itself shows only a notice. */
export const WebView: WebViewComponent = function WebView({ ref, ...props }) {
  const { accessibilityLabel, injectedJavaScriptBeforeContentLoaded: early = '', source, style, testID } = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const [round, setRound] = useState(0);
  const html = source && 'html' in source ? source.html : null;
  const uri = source && 'uri' in source ? source.uri : undefined;

  // With a blob address the document has the origin of this page. With `srcDoc` it would have none.
  const blob = useMemo(() => {
    if (html === null) return null;
    const head = bridge + (early && `<script>${early}</script>`);
    // The scripts go right behind the opening head tag, ahead of the page's own scripts, which may
    // use the bridge at once. The replacement is a function because a plain string would have
    // sequences such as `$&` in `early` expanded.
    const page = /<head[^>]*>/i.test(html) ? html.replace(/<head[^>]*>/i, (tag) => tag + head) : head + html;
    return URL.createObjectURL(new Blob([page], { type: 'text/html' }));
  }, [early, html]);
  // A blob address keeps its content in memory until it is revoked, so this happens when the html
  // or `early` changes and on unmount.
  useEffect(() => () => void (blob && URL.revokeObjectURL(blob)), [blob]);

  const run = (script: string) => {
    // The frame's own `eval` runs the script among the globals of its document. The browser allows
    // this only for a document of the same origin. Without a mounted frame, nothing happens.
    (frame.current?.contentWindow as (Window & { eval: (script: string) => void }) | null)?.eval(script);
  };
  // A new `round` changes the iframe's key, so React replaces the element and the page loads from
  // the start.
  useImperativeHandle(ref, () => ({ injectJavaScript: run, reload: () => setRound((before) => before + 1) }), []);

  // The window listener is attached once, yet this always sees the props of the latest render.
  const receive = useEffectEvent(({ data, source: sender }: MessageEvent) => {
    // The window also receives messages from other frames and scripts. Only this frame's messages
    // in the bridge's format pass.
    if (sender !== frame.current?.contentWindow || typeof data?.reactNativeWebView !== 'string') return;
    props.onMessage?.({ nativeEvent: { data: data.reactNativeWebView } } as WebViewMessageEvent);
  });
  useEffect(() => {
    const listen = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);

  const tellLoaded = () => {
    // Runs before the load callbacks, so they find the script's effects in place.
    if (props.injectedJavaScript) run(props.injectedJavaScript);
    const event = { nativeEvent: { url: uri ?? '', loading: false } as WebViewNavigation };
    props.onLoad?.(event as never);
    props.onLoadEnd?.(event as never);
  };
  return (
    <View style={[{ flex: 1, overflow: 'hidden' }, style]} testID={testID}>
      <iframe
        key={round}
        ref={frame}
        allow="autoplay; encrypted-media; fullscreen; clipboard-write"
        onLoad={tellLoaded}
        src={blob ?? uri}
        style={{ border: 0, flex: 1, height: '100%', width: '100%' }}
        title={accessibilityLabel}
      />
    </View>
  );
};
