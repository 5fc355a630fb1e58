import { useFocusEffect, useNavigation } from 'expo-router';
import { StackActions } from 'expo-router/react-navigation';
import { useCallback } from 'react';
import { StyleSheet } from 'react-native';
import { HomeFeedSkeleton } from '@/features/discovery/home/HomeFeedSkeleton';
import { useDefaultMainTab } from '@/navigation/mainTabs';
import { Screen } from '@/ui/Screen';

/** Is replaced by the tab that the account starts on. At its first start on this phone, the service tells which one. */
export function IndexRoute() {
  const tab = useDefaultMainTab();
  const navigation = useNavigation();
  useFocusEffect(
    useCallback(() => {
      // Replaces within the tabs only. The router's own redirect would also replace a page that has opened above them.
      if (tab) navigation.dispatch(StackActions.replace(tab));
    }, [navigation, tab]),
  );
  if (tab) return null;
  return (
    <Screen contentContainerStyle={styles.page} topSafeAreaMode="viewport">
      <HomeFeedSkeleton />
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { paddingHorizontal: 0 } });
