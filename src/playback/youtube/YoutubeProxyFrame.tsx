import { useImperativeHandle, useRef, type Ref } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { runtimeConfig } from '@/core/runtimeConfig';
import { WebView } from '@/platform/WebView';
import type { WebViewHandle } from '@/platform/WebView.types';
import type { YoutubeFrame } from './youtubePage';
import { buildYoutubeProxyDocument, buildYoutubeProxyScript } from './youtubeProxyDocument';

const baseUrl = runtimeConfig.apiRequestUrl;
const html = buildYoutubeProxyDocument(new URL('/ytb-proxy', runtimeConfig.apiUrl).toString());

/** The web view around the service's YouTube page. */
export function YoutubeProxyFrame({
  accessibilityLabel,
  onError,
  onLoad,
  onMessage,
  onProcessGone,
  ref,
  style,
}: {
  accessibilityLabel: string;
  onError: (error: Error) => void;
  onLoad: () => void;
  onMessage: (message: string) => void;
  onProcessGone: () => void;
  ref: Ref<YoutubeFrame>;
  style?: StyleProp<ViewStyle>;
}) {
  const webView = useRef<WebViewHandle>(null);
  useImperativeHandle(
    ref,
    () => ({
      reload: () => webView.current?.reload(),
      send: (command) => webView.current?.injectJavaScript(buildYoutubeProxyScript(command)),
    }),
    [],
  );
  return (
    <View style={style}>
      <WebView
        ref={webView}
        accessibilityLabel={accessibilityLabel}
        allowsFullscreenVideo
        allowsInlineMediaPlayback
        javaScriptEnabled
        mediaPlaybackRequiresUserAction={false}
        mixedContentMode="never"
        onContentProcessDidTerminate={onProcessGone}
        onError={() => onError(new Error('Could not load the YouTube player'))}
        onHttpError={({ nativeEvent }) =>
          onError(new Error(`Could not load the YouTube player (${nativeEvent.statusCode})`))
        }
        onLoad={onLoad}
        onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
        onRenderProcessGone={onProcessGone}
        originWhitelist={['https://*', 'http://*']}
        setSupportMultipleWindows={false}
        showsHorizontalScrollIndicator={false}
        showsVerticalScrollIndicator={false}
        source={{ html, baseUrl }}
        style={styles.page}
        thirdPartyCookiesEnabled
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { backgroundColor: 'black' } });
