/*
 * Draws the sections of Home in the order that `HomeFeedList` gives, with one component for each
 * section id. A component reads its own data, takes its list out of the reply and hands both to
 * `HomeFeedSection`, with a rail of cards as the content. Collections, popular episodes, popular
 * podcasts and latest episodes get theirs from `useTrending`, while the personal sections have a
 * query each. The record of sections is typed by id, so a new id without a component fails the
 * type check.
 */
import { memo, type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { useQuery } from '@tanstack/react-query';
import { useRouter } from 'expo-router';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import type { HomeSectionId } from '@/core/settings/homeSections';
import { CollectionRailCard } from '@/features/cards/collections/CollectionRailCard';
import { EpisodeRailCard } from '@/features/cards/episodes/EpisodeRailCard';
import { PODCAST_RAIL_CARD_WIDTH, PodcastRailCard } from '@/features/cards/podcasts/PodcastRailCard';
import { useOpenMainTab } from '@/navigation/mainTabs';
import { useWindowClass } from '@/ui/layout/environment';
import { getHomeRailCardSizes } from '@/ui/layout/homeLayout';
import { spacing } from '@/ui/theme';
import { HomeFeedSection, HomeFeedList } from './HomeFeedSection';
import { HomeRail } from './HomeRail';
import { followedEpisodesRead, followedPodcastsRead, forYouRead, useTrending } from './homeReads';
import { VideoDivider } from './VideoDivider';

/**
 * Ten episodes fill 5 columns of 2 rows, as many columns as the 5 videos have in their single row.
 */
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

export const HomeSections = () => (
  <HomeFeedList
    renderSection={(id) => {
      // JSX takes a name in capitals as a component, hence the variable. The sections have no
      // props, so their `memo` keeps them from drawing again with the list; their own hooks still
      // update them.
      const Section = sections[id];
      return <Section />;
    }}
  />
);

/**
 * This and the other sections must stay function declarations. `sections` above passes them to
 * `memo` while the module loads, when a `const` further down would not be set yet.
 */
function Collections() {
  const router = useRouter();
  // The rail uses the width to count the cards of its first draw, so it comes from the sizes for
  // the current window class.
  const { collectionWidth } = getHomeRailCardSizes(useWindowClass());
  const trending = useTrending();
  // Without a reply the list is empty and `isEmpty` is true, so `read` has to go along to tell
  // loading from empty.
  const { collections = [] } = trending.data ?? {};
  return (
    <HomeFeedSection
      id="collections"
      isEmpty={collections.length === 0}
      onOpen={() => router.push('/collections')}
      read={trending}
    >
      <HomeRail
        cardWidth={collectionWidth}
        getKey={({ Seq }) => Seq}
        items={collections}
        renderCard={(collection) => <CollectionRailCard collection={collection} />}
      />
    </HomeFeedSection>
  );
}

/**
 * The one section without `onOpen`, as it has no page with a longer list. Seven episodes fill
 * columns of 3, 3 and 1.
 */
function ForYou() {
  const forYou = useQuery(forYouRead);
  const episodes = forYou.data ?? [];
  return (
    <HomeFeedSection id="foryou" isEmpty={episodes.length === 0} read={forYou}>
      <EpisodeRail episodes={episodes} rows={3} />
    </HomeFeedSection>
  );
}

/**
 * A row is the listener's follow, with the podcast inside it. `IsPrivate` belongs to the follow,
 * so the card gets it separately.
 */
function MyPodcasts() {
  const openMainTab = useOpenMainTab();
  const followed = useQuery(followedPodcastsRead);
  const rows = followed.data ?? [];
  return (
    <HomeFeedSection
      id="mypodcasts"
      isEmpty={rows.length === 0}
      onOpen={() => openMainTab('library', { kind: 'podcasts' })}
      read={followed}
    >
      <HomeRail
        cardWidth={PODCAST_RAIL_CARD_WIDTH}
        getKey={({ PodId }) => PodId}
        items={rows}
        renderCard={({ Podcast, IsPrivate }) => <PodcastRailCard isPrivate={IsPrivate} podcast={Podcast} />}
      />
    </HomeFeedSection>
  );
}

function MyEpisodes() {
  const openMainTab = useOpenMainTab();
  const followed = useQuery(followedEpisodesRead);
  // Looks at the first mark alone. Rows with null or no marks stay. Filtering comes before
  // `isEmpty`, so a reply of nothing but hidden episodes shows the empty message.
  const episodes = followed.data?.filter((row) => !row.user_episodes?.[0]?.IsHidden) ?? [];
  return (
    <HomeFeedSection
      id="myepisodes"
      isEmpty={episodes.length === 0}
      onOpen={() => openMainTab('library', { kind: 'episodes', episodeTab: 'Updates' })}
      read={followed}
    >
      <EpisodeRail episodes={episodes} rows={3} />
    </HomeFeedSection>
  );
}

function PopularEpisodes() {
  const router = useRouter();
  const trending = useTrending();
  // Both lists hold entries with the episode inside, so they are unwrapped before they reach the
  // rail. The section is empty only if both are: with 0 episodes and 3 videos, the first rail
  // draws nothing and the videos still show.
  const { episodes = [], videos = [] } = trending.data ?? {};
  return (
    <HomeFeedSection
      id="episodes"
      isEmpty={episodes.length + videos.length === 0}
      onOpen={() => router.push('/trending')}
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
    </HomeFeedSection>
  );
}

/**
 * Keys come from the entry and the card from the podcast inside it. The rail shows the whole list,
 * without a limit.
 */
function PopularPodcasts() {
  const router = useRouter();
  const trending = useTrending();
  const { podcasts = [] } = trending.data ?? {};
  return (
    <HomeFeedSection
      id="podcasts"
      isEmpty={podcasts.length === 0}
      onOpen={() => router.push('/trending/podcasts')}
      read={trending}
    >
      <HomeRail
        cardWidth={PODCAST_RAIL_CARD_WIDTH}
        getKey={({ Id }) => Id}
        items={podcasts}
        renderCard={({ Podcast }) => <PodcastRailCard podcast={Podcast} />}
      />
    </HomeFeedSection>
  );
}

function LatestEpisodes() {
  const router = useRouter();
  const trending = useTrending();
  // These are plain episodes, not entries as in the popular list, so there is nothing to unwrap.
  // Of 25, the first 10 are shown.
  const { latestTranscribedEpisodes: episodes = [] } = trending.data ?? {};
  return (
    <HomeFeedSection
      id="latest"
      isEmpty={episodes.length === 0}
      onOpen={() => router.push('/trending/latest')}
      read={trending}
    >
      <EpisodeRail episodes={episodes.slice(0, MAX_EPISODES)} rows={2} />
    </HomeFeedSection>
  );
}

/**
 * The rail for all episode lists here. Limits are up to the caller: it draws each episode it is
 * given. An empty list draws nothing.
 */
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

/**
 * For the video divider. The rails need no such margin, because they reach the window's edges and
 * pad their own content.
 */
const styles = StyleSheet.create({
  inset: { marginHorizontal: spacing.md },
});
