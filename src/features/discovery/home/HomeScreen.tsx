import { RefreshControl, StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/session/AuthProvider';
import { useSettings } from '@/core/settings/SettingsProvider';
import { AmbientHeaderWash } from '@/ui/header/AmbientHeaderWash';
import { useRefreshControl } from '@/ui/lists/useRefreshControl';
import { useTurn } from '@/ui/rendering/useTurn';
import { Screen } from '@/ui/Screen';
import { useScreenTopInset } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import { HomeFeedSkeleton } from './HomeFeedSkeleton';
import { HomeNotices } from './HomeNotices';
import { refreshHome } from './homeReads';
import { HomeSections } from './HomeSections';
import { HomeTopBar } from './HomeTopBar';
import { SearchImportCard } from './SearchImportCard';

/** The first tab. The listener chooses its sections and their order. */
export function HomeScreen() {
  const isSignedIn = useAuth().user !== null;
  const { homeSections } = useSettings();
  const refresh = useRefreshControl(() => refreshHome(homeSections, isSignedIn));
  const topInset = useScreenTopInset();
  return (
    <Screen
      contentContainerStyle={styles.page}
      maintainVisibleContentPosition={BELOW_WASH}
      refreshControl={<RefreshControl {...refresh} progressViewOffset={topInset} />}
      testID="screen-home"
      topSafeAreaMode="viewport"
    >
      <View style={styles.wash}>
        <AmbientHeaderWash tone="warm" />
      </View>
      <View style={styles.inset}>
        <HomeTopBar />
      </View>
      <HomeNotices isRefreshing={refresh.refreshing} />
      <View style={styles.inset}>
        <SearchImportCard />
      </View>
      <HomeFeed />
    </Screen>
  );
}

/** If a notice appears above the visible part of the page, that part stays where it is. */
const BELOW_WASH = { minIndexForVisible: 1 };

function HomeFeed() {
  const { knowsFirstPage } = useSettings();
  // Draw the sections after the first frame, so that Home opens faster.
  const areSectionsDue = useTurn(knowsFirstPage);
  // Who has just signed in may have chosen other sections: the former ones would send requests for nothing.
  return knowsFirstPage && areSectionsDue ? <HomeSections /> : <HomeFeedSkeleton />;
}

const styles = StyleSheet.create({
  page: { gap: spacing.md, paddingHorizontal: 0 },
  inset: { marginHorizontal: spacing.md },
  wash: { left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0 },
});
