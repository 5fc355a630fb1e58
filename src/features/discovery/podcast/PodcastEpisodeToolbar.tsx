import { StyleSheet, View } from 'react-native';
import ArrowsIcon from 'lucide-react-native/icons/arrow-up-down';
import SparklesIcon from 'lucide-react-native/icons/sparkles';
import { useTranslation } from 'react-i18next';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import type { PodcastDetail } from '@/core/client/records/podcasts';
import { useAuth } from '@/core/session/AuthProvider';
import { along } from '@/features/cards/detail/collapse';
import { CollapsibleHeaderGlass } from '@/features/cards/detail/CollapsibleHeaderGlass';
import type { BlurTarget } from '@/ui/glass/PlayerGlass';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { LibrarySelect } from '@/ui/toolbar/LibrarySelect';
import { LibraryToolbar } from '@/ui/toolbar/LibraryToolbar';
import { ToolbarSegmentedControl } from '@/ui/toolbar/ToolbarSegmentedControl';
import { PullLatestButton } from './PullEpisodes';
import type { PodcastHeaderState } from './usePodcastHeader';

export type EpisodeView = { type: 'All' | 'Ready'; sort: 'Newest' | 'Oldest'; search: string };

type PodcastEpisodeToolbarProps = {
  artworkColor: string | null;
  blurTarget: BlurTarget;
  counts: PodcastDetail['episodeCounts'];
  header: PodcastHeaderState;
  podId: string;
  view: EpisodeView;
  onChange: (view: EpisodeView) => void;
  onHeightChange: (height: number) => void;
};

/** Filter, order and search. The toolbar moves with the lower edge of the header and stops below the small header. */
export function PodcastEpisodeToolbar({
  artworkColor,
  blurTarget,
  header,
  onHeightChange,
  ...controls
}: PodcastEpisodeToolbarProps) {
  const { colors } = useAppTheme();
  const { compactHeaderHeight, expandedHeaderHeight, pinOffset, scrollY, sideInsets } = header;
  const barStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: expandedHeaderHeight - Math.min(scrollY.get(), pinOffset) }],
  }));
  const glassStyle = useAnimatedStyle(() => ({ opacity: along(scrollY.get(), 0, 1, pinOffset - PIN_FADE, pinOffset) }));
  return (
    <Animated.View
      onLayout={({ nativeEvent }) => onHeightChange(Math.ceil(nativeEvent.layout.height))}
      style={[styles.bar, barStyle]}
      testID="podcast-toolbar"
    >
      {/* It also lies behind the small header. Two pieces of glass would show a seam. */}
      <Animated.View style={[styles.glass, { top: -compactHeaderHeight }, glassStyle]}>
        <CollapsibleHeaderGlass artworkColor={artworkColor} blurTarget={blurTarget} tone="podcast" />
        <View style={[styles.edge, { backgroundColor: colors.border }]} />
      </Animated.View>
      <View style={{ marginLeft: sideInsets.left, marginRight: sideInsets.right }}>
        <EpisodeControls {...controls} />
      </View>
    </Animated.View>
  );
}

/** Over the last points before it stops, the glass of the toolbar replaces that of the header. */
export const PIN_FADE = 12;

type EpisodeControlsProps = Pick<PodcastEpisodeToolbarProps, 'counts' | 'onChange' | 'podId' | 'view'>;

function EpisodeControls({ counts, onChange, podId, view }: EpisodeControlsProps) {
  const { t } = useTranslation();
  const isSignedIn = useAuth().user !== null;
  return (
    <LibraryToolbar
      actions={
        <>
          <LibrarySelect
            active
            icon={ArrowsIcon}
            onChange={(sort) => onChange({ ...view, sort })}
            options={(['Newest', 'Oldest'] as const).map((value) => ({ label: t(`podcast.sort.${value}`), value }))}
            title={t('common.sort')}
            value={view.sort}
          />
          {isSignedIn && <PullLatestButton podId={podId} />}
        </>
      }
      category={
        <ToolbarSegmentedControl
          accessibilityLabel={t('common.filter')}
          onChange={(type) => onChange({ ...view, type })}
          options={[
            { count: counts?.total, label: t('podcast.filters.All'), value: 'All' },
            { count: counts?.ready, icon: SparklesIcon, label: t('podcast.filters.Ready'), value: 'Ready' },
          ]}
          value={view.type}
        />
      }
      onSearch={(search) => onChange({ ...view, search })}
      placeholder={t('podcast.searchEpisodes')}
      search={view.search}
    />
  );
}

const styles = StyleSheet.create({
  bar: {
    left: 0,
    paddingHorizontal: spacing.md,
    paddingTop: spacing.xs,
    pointerEvents: 'box-none',
    position: 'absolute',
    right: 0,
    top: 0,
    zIndex: 400,
  },
  glass: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', right: 0 },
  edge: { bottom: 0, height: StyleSheet.hairlineWidth, left: 0, position: 'absolute', right: 0 },
});
