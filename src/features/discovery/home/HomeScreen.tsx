import { RefreshControl, StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/session/AuthProvider';
import { useSettings } from '@/core/settings/SettingsProvider';
import { AmbientHeaderWash } from '@/ui/header/AmbientHeaderWash';
import { useRefreshControl } from '@/ui/lists/useRefreshControl';
import { HomeFeedSkeleton } from '@/ui/placeholders/HomeFeedSkeleton';
import { useTurn } from '@/ui/rendering/useTurn';
import { Screen } from '@/ui/Screen';
import { useScreenTopInset } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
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
  // Draw the sections after the first frame, so that Home opens faster.
  const isFeedDue = useTurn(true);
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
      <HomeNotices />
      <View style={styles.inset}>
        <SearchImportCard />
      </View>
      {isFeedDue && <HomeFeed />}
    </Screen>
  );
}

/** If a notice appears above the visible part of the page, that part stays where it is. */
const BELOW_WASH = { minIndexForVisible: 1 };

function HomeFeed() {
  if (!useSettings().loading) return <HomeSections />;
  return (
    <View style={styles.placeholder}>
      <HomeFeedSkeleton />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: spacing.md, paddingHorizontal: 0 },
  inset: { marginHorizontal: spacing.md },
  placeholder: { marginLeft: spacing.md },
  wash: { left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0 },
});
