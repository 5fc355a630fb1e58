import { useState } from 'react';
import { useAppTheme } from '../ThemeProvider';

/** Props for a list's pull-to-refresh control. It spins until `refetch` has succeeded or failed. */
export function useRefreshControl(refetch: () => Promise<unknown>) {
  const { colors } = useAppTheme();
  const [refreshing, setRefreshing] = useState(false);
  const onRefresh = () => {
    setRefreshing(true);
    const stop = () => setRefreshing(false);
    // The screen's own query state shows a failure.
    refetch().then(stop, stop);
  };
  return {
    refreshing,
    onRefresh,
    colors: [colors.accent],
    tintColor: colors.accent,
    progressBackgroundColor: colors.card,
  };
}
