/*
 * Shows a fixed HTML document in a web view and carries messages both ways. Commands from the
 * parent's ref are injected as scripts. Messages from the page are sorted: those about full screen
 * change the state here, and the rest go to the parent. That state decides whether the "back"
 * button is held, and a counter used as the key decides when the web view is replaced.
 */
import { useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react';
import { BackHandler, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { runtimeConfig } from '@/core/runtimeConfig';
import { WebView } from '@/platform/WebView';
import type { WebViewHandle } from '@/platform/WebView.types';
import type { YoutubeFrame } from './youtubePage';
import {
  buildYoutubeProxyDocument,
  buildYoutubeProxyScript,
  LEAVE_FULL_SCREEN,
  readFullScreenMessage,
} from './youtubeProxyDocument';

const baseUrl = runtimeConfig.apiRequestUrl;
/**
 * Built once when the module loads, so all frames and reloads show the same document.
 */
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
  /**
   * Called for a failed load and also for an HTTP error status, whose number is then in the
   * message.
   */
  onError: (error: Error) => void;
  onLoad: () => void;
  onMessage: (message: string) => void;
  /**
   * Serves both platforms: iOS reports an ended content process, Android a render process that is
   * gone.
   */
  onProcessGone: () => void;
  ref: Ref<YoutubeFrame>;
  style?: StyleProp<ViewStyle>;
}) {
  const webView = useRef<WebViewHandle>(null);
  // The key of the web view. Counting up makes React remove the old view and mount a fresh one.
  const [view, setView] = useState(0);
  const [isFullScreen, setFullScreen] = useState(false);
  useImperativeHandle(
    ref,
    () => ({
      // Android can't use a web view again whose process has ended. So the page gets a new one.
      reload() {
        // The old page can no longer report that it left the full screen. Without this, the "back"
        // listener would outlive it.
        setFullScreen(false);
        setView((before) => before + 1);
      },
      // The ref is read at each call, so commands reach the new view after a reload although this
      // handle is never rebuilt. Without a mounted view the command is dropped.
      send: (command) => webView.current?.injectJavaScript(buildYoutubeProxyScript(command)),
    }),
    [],
  );
  // Otherwise "back" would close the player, out of sight below the video.
  useEffect(() => {
    if (!isFullScreen) return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      // The state stays as it is until the page's own message arrives, so a second press before
      // that asks again.
      webView.current?.injectJavaScript(LEAVE_FULL_SCREEN);
      return true;
    });
    return () => subscription.remove();
  }, [isFullScreen]);
  const receive = (message: string) => {
    const hasFullScreen = readFullScreenMessage(message);
    // False is an answer too: the page has left the full screen. So the test is for null, which
    // marks a message about something else.
    if (hasFullScreen === null) onMessage(message);
    else setFullScreen(hasFullScreen);
  };
  return (
    <View style={style}>
      <WebView
        key={view}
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
        onMessage={({ nativeEvent }) => receive(nativeEvent.data)}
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
