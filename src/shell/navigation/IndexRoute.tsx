import { useFocusEffect, useNavigation } from 'expo-router';
import { StackActions } from 'expo-router/react-navigation';
import { useCallback } from 'react';
import { HomeScreen } from '@/features/discovery/home/HomeScreen';
import { useDefaultMainTab } from '@/navigation/mainTabs';

/** Is replaced by the tab that the account starts on. Until that is known, it looks like Home, which most start on. */
export function IndexRoute() {
  const tab = useDefaultMainTab();
  const navigation = useNavigation();
  useFocusEffect(
    useCallback(() => {
      // Replaces within the tabs only. The router's own redirect would also replace a page that has opened above them.
      if (tab) navigation.dispatch(StackActions.replace(tab));
    }, [navigation, tab]),
  );
  return tab ? null : <HomeScreen />;
}
