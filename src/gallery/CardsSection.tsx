/*
 * Reads the trending lists once and feeds them to rails of collection, episode and podcast cards,
 * then to a series of episode cards in fixed states. Real records supply the content, while small
 * overrides laid over them force the states that the library may not contain. The lists may be
 * empty, so whatever needs a first record is guarded.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { api } from '@/core/client/apiClient';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { useFormattingLocale } from '@/core/language/LanguageProvider';
import { CollectionRailCard } from '@/features/cards/collections/CollectionRailCard';
import { EpisodeCard, type EpisodeCardProps } from '@/features/cards/episodes/EpisodeCard';
import { EpisodeRailCard } from '@/features/cards/episodes/EpisodeRailCard';
import { PodcastRailCard } from '@/features/cards/podcasts/PodcastRailCard';
import { getTrendingLists } from '@/features/discovery/home/homeReads';
import { useTranslation } from '@/locales/useTranslation';
import { formatEpisodeMeta } from '@/ui/dates';
import { spacing } from '@/ui/theme';
import { useToast } from '@/ui/toast/ToastProvider';
import { Specimen } from './Specimen';

/**
 * Used for a collection's name as well as an episode's title, to show how both cards cope with
 * text that is too long.
 */
const LONG_TITLE =
  'Everything we know about the people who keep the lights burning, and why some of them never want to come home again';

/** Podcasts, episodes and collections of the sample library as cards, in the states that they can be in. */
export function CardsSection() {
  // The `include` list names the groups that the rails and the episode cards below draw on; a new
  // rail for another group would need its name here as well.
  const { data } = api.useQuery('get', '/api/trending', {
    params: { query: { options: { include: ['collections', 'episodes', 'podcasts', 'latest'] } } },
  });
  // Covers a request that is still running and one that failed without data: in both cases the
  // section stays blank.
  if (!data) return null;
  const { collections, episodes, podcasts, latestTranscribedEpisodes } = getTrendingLists(data);
  // Undefined for an empty list. The first podcast appears twice in its rail, once as a private
  // copy with its source changed, and once unchanged among the others.
  const [podcast] = podcasts;
  // Undefined for an empty list, which drops the grid specimen. The second card there is a copy
  // with its own `Seq`, no covers and the long name; the fetched record itself is not changed.
  const [collection] = collections;
  return (
    <>
      <Rail title="Collections">
        {collections.map((collection) => (
          <CollectionRailCard collection={collection} key={collection.Seq} />
        ))}
      </Rail>
      {collection && (
        <Specimen column title="Collections in a grid; without covers; with a long name">
          <CollectionRailCard collection={collection} fullWidth />
          <CollectionRailCard collection={{ ...collection, Seq: 101, Covers: null, Name: LONG_TITLE }} fullWidth />
        </Specimen>
      )}
      <Rail title="Episodes">
        {episodes.map(({ Episode }) => (
          <EpisodeRailCard episode={Episode} key={Episode.Seq} />
        ))}
      </Rail>
      <Rail title="Podcasts, the first one private and from YouTube">
        {podcast && <PodcastRailCard isPrivate podcast={{ ...podcast.Podcast, Source: 'YouTube' }} />}
        {podcasts.map(({ Podcast }) => (
          <PodcastRailCard key={Podcast.Seq} podcast={Podcast} />
        ))}
      </Rail>
      <EpisodeCards episodes={[...latestTranscribedEpisodes, ...episodes.map(({ Episode }) => Episode)]} />
    </>
  );
}

/**
 * The three values agree with each other: 900 of 3600 is 25 percent. Change them together.
 */
const listening = { time: 900, duration: 3600, progress: 25 };

/**
 * Pairs of a specimen title and the props that make its state. The titles are also React keys and
 * must differ. The props are spread last on the card, so they win over the record: the failed
 * entry, for instance, replaces the episode's own title and link type.
 */
const states: [name: string, state: Partial<EpisodeCardProps>][] = [
  ['Ready, being listened to', { transcribed: true, playback: listening }],
  [
    'Completed, with every mark',
    { transcribed: true, completed: true, read: true, starred: true, privateEpisode: true },
  ],
  ['Processing', { processingStatus: 'processing', processingProgress: 42.5 }],
  ['Waiting, with show notes', { processingStatus: 'waiting', showDescription: true }],
  ['Failed, from YouTube, long title', { processingStatus: 'failed', linkType: 'youtube', title: LONG_TITLE }],
  ['Uploaded', { uploaded: true, podcastName: null }],
  ['No covers at all', { imageUrl: null, podcastImageUrl: null }],
  ['Downloading', { download: { state: 'downloading', audio: false, text: true } }],
  ['Downloaded', { download: { state: 'ready', audio: true, text: true } }],
  ['Download failed', { download: { state: 'failed', audio: false, text: false } }],
];

/**
 * Returns a plain array of specimens, one per state, which is why each of them carries a key.
 */
function EpisodeCards({ episodes }: { episodes: EpisodeRecord[] }) {
  const { t } = useTranslation();
  const toast = useToast();
  const locale = useFormattingLocale();
  return states.map(([name, state], index) => {
    // Wraps around when there are fewer episodes than states: with 4 episodes, the state at index
    // 5 uses episode 1. For an empty list the remainder is NaN, the lookup gives undefined, and
    // the check below renders nothing.
    const episode = episodes[index % episodes.length];
    return (
      episode && (
        <Specimen column key={name} title={name}>
          <EpisodeCard
            description={episode.Description}
            href={`/episodes/${episode.Seq}`}
            imageUrl={episode.EpImg}
            linkType={episode.LinkType}
            meta={formatEpisodeMeta(episode.PublishTime, episode.Duration, locale, t)}
            onLongPress={() => toast('More actions')}
            podcastImageUrl={episode.Img}
            podcastName={episode.PodName}
            seq={episode.Seq}
            title={episode.Title ?? t('common.untitledEpisode')}
            {...state}
          />
        </Specimen>
      )
    );
  });
}

/**
 * Puts its children in one row that scrolls sideways, so a rail can hold any number of cards
 * without wrapping.
 */
function Rail({ title, children }: { title: string; children: React.ReactNode }) {
  return (
    <Specimen column title={title}>
      <ScrollView contentContainerStyle={styles.rail} horizontal showsHorizontalScrollIndicator={false}>
        {children}
      </ScrollView>
    </Specimen>
  );
}

const styles = StyleSheet.create({ rail: { gap: spacing.sm, paddingVertical: spacing.xs } });
