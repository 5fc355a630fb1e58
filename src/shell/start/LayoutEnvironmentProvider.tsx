/*
 * Derives the layout from the window's width and the edge of a vertical bar, and hands it down
 * through context. It also reads the safe area insets from above and provides a version adjusted
 * to that edge, so everything below sees the adjusted insets. Both values are memoized to spare
 * the readers needless renders.
 */
import { useContext, useMemo, useState, type ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { platformCapabilities } from '@/core/platformCapabilities';
import { LayoutEnvironmentContext, useReportedVerticalBarEdge } from '@/ui/layout/environment';
import { getLayoutEnvironment, getSettledVerticalBarEdge, getVerticalBarSafeAreaInsets } from '@/ui/layout/windowClass';

/**
 * Stands in for the edge calculation when no safe area provider is above.
 */
const NO_INSETS = { left: 0, right: 0 };

/** Computes the layout of the window once for all screens. */
export function LayoutEnvironmentProvider({ children }: { children: ReactNode }) {
  const insets = useContext(SafeAreaInsetsContext);
  const window = useWindowDimensions();
  const reported = useReportedVerticalBarEdge();
  const [remembered, setRemembered] = useState(reported);
  // Setting state while rendering makes React render again before the children. The comparison
  // ends this after one round, and an empty report keeps the last known edge.
  if (reported && reported !== remembered) setRemembered(reported);

  const edge = getSettledVerticalBarEdge(reported, reported ?? remembered, window, insets ?? NO_INSETS);
  // The height is left out: if only it changes and the edge stays, the screens keep the same
  // object.
  const environment = useMemo(
    () => getLayoutEnvironment(window.width, edge, platformCapabilities.navigationPanel),
    [edge, window.width],
  );
  // Missing insets stay `null`, so readers below can still tell that there are none.
  const adjustedInsets = useMemo(() => insets && getVerticalBarSafeAreaInsets(insets, edge), [edge, insets]);

  return (
    <LayoutEnvironmentContext.Provider value={environment}>
      <SafeAreaInsetsContext.Provider value={adjustedInsets}>{children}</SafeAreaInsetsContext.Provider>
    </LayoutEnvironmentContext.Provider>
  );
}
