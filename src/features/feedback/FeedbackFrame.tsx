import { StyleSheet } from 'react-native';
import { WebView } from '@/platform/WebView';

type FeedbackFrameProps = {
  /** HTML. */
  source: string;
  /** The only site whose pages may show. */
  formOrigin: string;
  backgroundColor: string;
  onError: () => void;
  onMessage: (message: string) => void;
};

/** The web view around the form. It leads to no other page. */
export function FeedbackFrame({ source, formOrigin, backgroundColor, onError, onMessage }: FeedbackFrameProps) {
  return (
    <WebView
      javaScriptEnabled
      mixedContentMode="never"
      // Otherwise a drag in the form moves the sheet.
      nestedScrollEnabled
      onContentProcessDidTerminate={onError}
      onError={onError}
      onHttpError={onError}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
      onRenderProcessGone={onError}
      onShouldStartLoadWithRequest={({ url }) => url === 'about:blank' || url.startsWith(`${formOrigin}/`)}
      // With a shorter list, the library opens all other addresses in the browser instead of refusing them.
      originWhitelist={['*']}
      setSupportMultipleWindows={false}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      source={{ html: source }}
      style={[styles.page, { backgroundColor }]}
      testID="feedback-webview"
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
