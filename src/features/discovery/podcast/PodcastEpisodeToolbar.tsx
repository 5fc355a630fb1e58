import ArrowsIcon from 'lucide-react-native/icons/arrow-up-down';
import SparklesIcon from 'lucide-react-native/icons/sparkles';
import type { PodcastDetail } from '@/core/client/records/podcasts';
import { useAuth } from '@/core/session/AuthProvider';
import { CollapsibleHeaderGlass } from '@/features/cards/detail/CollapsibleHeaderGlass';
import { PinnedToolbar } from '@/features/cards/detail/PinnedToolbar';
import { useTranslation } from '@/locales/useTranslation';
import type { BlurTarget } from '@/ui/glass/PlayerGlass';
import { LibrarySelect } from '@/ui/toolbar/LibrarySelect';
import { getSearchWidth, LibraryToolbar } from '@/ui/toolbar/LibraryToolbar';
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
  onSearchOpen: () => void;
};

/** Filter, order and search. */
export function PodcastEpisodeToolbar({
  artworkColor,
  blurTarget,
  header,
  onHeightChange,
  ...controls
}: PodcastEpisodeToolbarProps) {
  return (
    <PinnedToolbar
      glass={<CollapsibleHeaderGlass artworkColor={artworkColor} blurTarget={blurTarget} tone="podcast" />}
      header={header}
      line="pinned"
      onHeightChange={onHeightChange}
      pinOffset={header.pinOffset}
      testID="podcast-toolbar"
    >
      <EpisodeControls {...controls} />
    </PinnedToolbar>
  );
}

type EpisodeControlsProps = Pick<PodcastEpisodeToolbarProps, 'counts' | 'onChange' | 'onSearchOpen' | 'podId' | 'view'>;

function EpisodeControls({ counts, onChange, onSearchOpen, podId, view }: EpisodeControlsProps) {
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
          searchWidth={getSearchWidth(view.search, isSignedIn ? 2 : 1)}
          value={view.type}
        />
      }
      onSearch={(search) => onChange({ ...view, search })}
      onSearchOpen={onSearchOpen}
      placeholder={t('podcast.searchEpisodes')}
      search={view.search}
    />
  );
}
