import { useFocusEffect, useNavigation } from 'expo-router';
import { StackActions } from 'expo-router/react-navigation';
import { useCallback } from 'react';
import { HomeFeedSkeleton } from '@/ui/placeholders/HomeFeedSkeleton';
import { Screen } from '@/ui/Screen';
import { useDefaultMainTab } from '@/navigation/mainTabs';

/** Gives way to the tab that the account begins on; until that is known, Home's placeholder stands. */
export function IndexRoute() {
  const tab = useDefaultMainTab();
  const navigation = useNavigation();
  useFocusEffect(
    useCallback(() => {
      // Among the tabs alone: the router's own redirect would take the place of whatever has opened over them.
      if (tab) navigation.dispatch(StackActions.replace(tab));
    }, [navigation, tab]),
  );
  if (tab) return null;
  return (
    <Screen topSafeAreaMode="viewport">
      <HomeFeedSkeleton />
    </Screen>
  );
}
