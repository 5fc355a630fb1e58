import { Redirect, type Href } from 'expo-router';
import { HomeFeedSkeleton } from '@/ui/placeholders/HomeFeedSkeleton';
import { Screen } from '@/ui/Screen';
import { useDefaultMainTab } from './mainTabs';

/** Leads to the tab that the account begins on; until that is known, Home's placeholder stands. */
export function IndexRoute() {
  const tab = useDefaultMainTab();
  if (tab) return <Redirect href={`/${tab}` as Href} />;
  return (
    <Screen topSafeAreaMode="viewport">
      <HomeFeedSkeleton />
    </Screen>
  );
}
