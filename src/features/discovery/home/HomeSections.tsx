import { memo, type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { useQuery } from '@tanstack/react-query';
import { useRouter } from 'expo-router';
import ComponentIcon from 'lucide-react-native/icons/component';
import DiscIcon from 'lucide-react-native/icons/disc';
import HandPlatterIcon from 'lucide-react-native/icons/hand-platter';
import HistoryIcon from 'lucide-react-native/icons/history';
import ListCheckIcon from 'lucide-react-native/icons/list-check';
import NewspaperIcon from 'lucide-react-native/icons/newspaper';
import PodcastIcon from 'lucide-react-native/icons/podcast';
import VideoIcon from 'lucide-react-native/icons/video';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { useAuth } from '@/core/session/AuthProvider';
import type { HomeSectionId } from '@/core/settings/homeSections';
import { useSettings } from '@/core/settings/SettingsProvider';
import { CollectionRailCard } from '@/features/cards/collections/CollectionRailCard';
import { EpisodeRailCard } from '@/features/cards/episodes/EpisodeRailCard';
import { PODCAST_RAIL_CARD_WIDTH, PodcastRailCard } from '@/features/cards/podcasts/PodcastRailCard';
import { useOpenMainTab } from '@/navigation/mainTabs';
import { useWindowClass } from '@/ui/layout/environment';
import { getHomeRailCardSizes } from '@/ui/layout/homeLayout';
import { HomeRailSkeleton } from '@/ui/placeholders/HomeRailSkeleton';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { HomeRail } from './HomeRail';
import { followedEpisodesRead, followedPodcastsRead, forYouRead, useTrending } from './homeReads';
import { HomeSection } from './HomeSection';

const MAX_EPISODES = 10;
const MAX_VIDEOS = 5;

/** Each section reads its own data, so a section that is off sends no request. */
const sections: Record<HomeSectionId, ComponentType> = {
  collections: memo(Collections),
  foryou: memo(ForYou),
  mypodcasts: memo(MyPodcasts),
  myepisodes: memo(MyEpisodes),
  episodes: memo(PopularEpisodes),
  podcasts: memo(PopularPodcasts),
  latest: memo(LatestEpisodes),
};
const PERSONAL: readonly HomeSectionId[] = ['foryou', 'mypodcasts', 'myepisodes'];

/** The enabled sections, in the order that the listener chose. */
export function HomeSections() {
  const isSignedIn = useAuth().user !== null;
  const { homeSections } = useSettings();
  const shown = homeSections.filter(({ id, enabled }) => enabled && (isSignedIn || !PERSONAL.includes(id)));
  return (
    <View style={styles.sections}>
      {shown.map(({ id }) => {
        const Section = sections[id];
        return <Section key={id} />;
      })}
    </View>
  );
}

function Collections() {
  const router = useRouter();
  const { collectionWidth } = getHomeRailCardSizes(useWindowClass());
  const trending = useTrending();
  const { collections = [] } = trending.data ?? {};
  return (
    <HomeSection
      icon={ComponentIcon}
      id="collections"
      isEmpty={collections.length === 0}
      onOpen={() => router.push('/collections')}
      placeholder={<HomeRailSkeleton variant="collection" />}
      read={trending}
    >
      <HomeRail
        cardWidth={collectionWidth}
        getKey={({ Seq }) => Seq}
        items={collections}
        renderCard={(collection) => <CollectionRailCard collection={collection} />}
      />
    </HomeSection>
  );
}

function ForYou() {
  const forYou = useQuery(forYouRead);
  const episodes = forYou.data ?? [];
  return (
    <HomeSection
      icon={HandPlatterIcon}
      id="foryou"
      isEmpty={episodes.length === 0}
      placeholder={<HomeRailSkeleton rows={3} />}
      read={forYou}
    >
      <EpisodeRail episodes={episodes} rows={3} />
    </HomeSection>
  );
}

function MyPodcasts() {
  const openMainTab = useOpenMainTab();
  const followed = useQuery(followedPodcastsRead);
  const rows = followed.data ?? [];
  return (
    <HomeSection
      icon={ListCheckIcon}
      id="mypodcasts"
      isEmpty={rows.length === 0}
      onOpen={() => openMainTab('library', { kind: 'podcasts' })}
      placeholder={<HomeRailSkeleton variant="podcast" />}
      read={followed}
    >
      <HomeRail
        cardWidth={PODCAST_RAIL_CARD_WIDTH}
        getKey={({ PodId }) => PodId}
        items={rows}
        renderCard={({ Podcast, IsPrivate }) => <PodcastRailCard isPrivate={IsPrivate} podcast={Podcast} />}
      />
    </HomeSection>
  );
}

function MyEpisodes() {
  const openMainTab = useOpenMainTab();
  const followed = useQuery(followedEpisodesRead);
  const episodes = followed.data?.filter((row) => !row.user_episodes?.[0]?.IsHidden) ?? [];
  return (
    <HomeSection
      icon={NewspaperIcon}
      id="myepisodes"
      isEmpty={episodes.length === 0}
      onOpen={() => openMainTab('library', { kind: 'episodes', episodeTab: 'Updates' })}
      placeholder={<HomeRailSkeleton rows={3} />}
      read={followed}
    >
      <EpisodeRail episodes={episodes} rows={3} />
    </HomeSection>
  );
}

function PopularEpisodes() {
  const router = useRouter();
  const trending = useTrending();
  const { episodes = [], videos = [] } = trending.data ?? {};
  return (
    <HomeSection
      icon={DiscIcon}
      id="episodes"
      isEmpty={episodes.length + videos.length === 0}
      onOpen={() => router.push('/trending')}
      placeholder={
        <View style={styles.rails}>
          <HomeRailSkeleton rows={2} />
          <View style={styles.dividerPlaceholder}>
            <VideoDivider />
          </View>
          <HomeRailSkeleton />
        </View>
      }
      read={trending}
    >
      <EpisodeRail episodes={episodes.slice(0, MAX_EPISODES).map(({ Episode }) => Episode)} rows={2} />
      {videos.length > 0 && (
        <>
          <View style={styles.inset}>
            <VideoDivider />
          </View>
          <EpisodeRail episodes={videos.slice(0, MAX_VIDEOS).map(({ Episode }) => Episode)} rows={1} />
        </>
      )}
    </HomeSection>
  );
}

function PopularPodcasts() {
  const router = useRouter();
  const trending = useTrending();
  const { podcasts = [] } = trending.data ?? {};
  return (
    <HomeSection
      icon={PodcastIcon}
      id="podcasts"
      isEmpty={podcasts.length === 0}
      onOpen={() => router.push('/trending/podcasts')}
      placeholder={<HomeRailSkeleton variant="podcast" />}
      read={trending}
    >
      <HomeRail
        cardWidth={PODCAST_RAIL_CARD_WIDTH}
        getKey={({ Id }) => Id}
        items={podcasts}
        renderCard={({ Podcast }) => <PodcastRailCard podcast={Podcast} />}
      />
    </HomeSection>
  );
}

function LatestEpisodes() {
  const router = useRouter();
  const trending = useTrending();
  const { latestTranscribedEpisodes: episodes = [] } = trending.data ?? {};
  return (
    <HomeSection
      icon={HistoryIcon}
      id="latest"
      isEmpty={episodes.length === 0}
      onOpen={() => router.push('/trending/latest')}
      placeholder={<HomeRailSkeleton rows={2} />}
      read={trending}
    >
      <EpisodeRail episodes={episodes.slice(0, MAX_EPISODES)} rows={2} />
    </HomeSection>
  );
}

function EpisodeRail({ episodes, rows }: { episodes: EpisodeRecord[]; rows: number }) {
  const { episodeWidth } = getHomeRailCardSizes(useWindowClass());
  return (
    <HomeRail
      cardWidth={episodeWidth}
      getKey={({ Id }) => Id}
      items={episodes}
      renderCard={(episode) => <EpisodeRailCard episode={episode} />}
      rows={rows}
    />
  );
}

/** Separates the videos from the audio episodes. */
function VideoDivider() {
  const { colors } = useAppTheme();
  return (
    <View aria-hidden style={styles.divider}>
      <VideoIcon color={colors.border} size={19} />
      <View style={[styles.line, { backgroundColor: colors.border }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  sections: { gap: spacing.xl },
  rails: { gap: spacing.sm },
  inset: { marginHorizontal: spacing.md },
  dividerPlaceholder: { marginRight: spacing.md },
  divider: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm },
  line: { flex: 1, height: StyleSheet.hairlineWidth },
});
