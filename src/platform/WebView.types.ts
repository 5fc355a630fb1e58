import type { ReactNode, Ref } from 'react';
import type { WebViewProps } from 'react-native-webview';

/** What can be done with a web view from outside. */
export type WebViewHandle = { injectJavaScript: (script: string) => void; reload: () => void };

export type WebViewComponent = (props: WebViewProps & { ref?: Ref<WebViewHandle> }) => ReactNode;
