import { createContext, useContext, type ReactNode } from 'react';
import { SafeAreaInsetsContext, type EdgeInsets } from 'react-native-safe-area-context';
import { HeaderHeightContext, HeaderShownContext } from 'expo-router/react-navigation';
import { NO_INSETS } from './layout/environment';
import { getNativeHeaderBottom } from './layout/stackHeader';
import { spacing } from './theme';

export type ScreenLayout = 'page' | 'modal';

/** The space around a page's content, besides headers, bars and insets. Modal pages have their own. */
export const extraPadding = {
  page: { top: spacing.lg, bottom: spacing.xxl },
  modal: { top: 0, bottom: 0 },
} as const;

export function useInsetsOrNone(): EdgeInsets {
  return useContext(SafeAreaInsetsContext) ?? NO_INSETS;
}

const ContentOverlayContext = createContext(0);

/** Tells content how much of the window's bottom the shell's bars and players cover. */
export function ContentOverlayInsetsProvider({ bottom, children }: { bottom: number; children: ReactNode }) {
  return <ContentOverlayContext value={bottom}>{children}</ContentOverlayContext>;
}

export function useContentOverlayBottom(): number {
  return useContext(ContentOverlayContext);
}

/** Where the native stack header ends. */
export function useNativeHeaderBottom(): number {
  const { top } = useInsetsOrNone();
  return getNativeHeaderBottom('android', top, useContext(HeaderHeightContext) ?? null);
}

/** Where content may begin: below the header, or below the status bar when none shows. */
export function useHeaderOrStatusBarBottom(): number {
  const { top } = useInsetsOrNone();
  const headerBottom = useNativeHeaderBottom();
  return useContext(HeaderShownContext) ? headerBottom : top;
}

export function useScreenTopInset(layout: ScreenLayout = 'page'): number {
  return extraPadding[layout].top + useHeaderOrStatusBarBottom();
}

export function useScreenBottomInset(layout: ScreenLayout = 'page'): number {
  return extraPadding[layout].bottom + useInsetsOrNone().bottom + useContentOverlayBottom();
}
