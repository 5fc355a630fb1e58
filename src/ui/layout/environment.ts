import { createContext, useContext, useMemo } from 'react';
import { Dimensions, I18nManager, useWindowDimensions } from 'react-native';
import { SafeAreaInsetsContext, type EdgeInsets } from 'react-native-safe-area-context';
import { useSystemVerticalBar } from '@/platform/systemVerticalBar';
import { getLayoutEnvironment, getVerticalBarSide, isPhoneScreen, type LayoutEnvironment } from './windowClass';

export const NO_INSETS: EdgeInsets = { top: 0, right: 0, bottom: 0, left: 0 };

/** Published once by the root layout. */
export const LayoutEnvironmentContext = createContext<LayoutEnvironment | null>(null);

/** The whole window's insets, for what lays out against the window inside a narrowed content column. */
export const WindowSafeAreaInsetsContext = createContext<EdgeInsets | null>(null);

export function useLayoutEnvironment(): LayoutEnvironment {
  const published = useContext(LayoutEnvironmentContext);
  const { width } = useWindowDimensions();
  return useMemo(() => published ?? getLayoutEnvironment(width, null), [published, width]);
}

export const useWindowClass = () => useLayoutEnvironment().windowClass;
export const useVerticalBarEdge = () => useLayoutEnvironment().verticalBarEdge;
export const useMainNavigationPlacement = () => useLayoutEnvironment().navigationPlacement;

export function useReportedVerticalBarEdge() {
  return getVerticalBarSide(useSystemVerticalBar(), I18nManager.isRTL);
}

export function useWindowSafeAreaInsets(): EdgeInsets | null {
  const window = useContext(WindowSafeAreaInsetsContext);
  const nearest = useContext(SafeAreaInsetsContext);
  return window ?? nearest;
}

const portrait = { orientation: 'portrait' } as const;
const free = {};

/** Screen options that keep phones upright. They ask the screen, not the window: a narrow window of a tablet may turn. */
export function usePortraitLockOptions(): { orientation?: 'portrait' } {
  // Reading the window makes a fold or a change of display count.
  useWindowDimensions();
  return isPhoneScreen(Dimensions.get('screen')) ? portrait : free;
}
