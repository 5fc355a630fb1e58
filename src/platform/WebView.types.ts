import type { ReactNode, Ref } from 'react';
import type { WebViewProps } from 'react-native-webview';

/** The functions of a web view's ref. */
export type WebViewHandle = { injectJavaScript: (script: string) => void; reload: () => void };

export type WebViewComponent = (props: WebViewProps & { ref?: Ref<WebViewHandle> }) => ReactNode;
