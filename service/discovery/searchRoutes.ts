/*
 * Searches the catalogue's episodes and podcasts by word beginnings, and links podcasts of a
 * public directory to those of the service. Both searches drop what the listener may not read,
 * reduce descriptions to plain text, match, cut out one page and mark the hits. Adding a directory
 * podcast stores its number in `world.directoryPodcasts`, which the lookup by directory key reads
 * before the constant keys.
 */
import { byPublishTime, getPublishTime } from '../catalogue/catalogue';
import type { Routes } from '../http/calls';
import { mayRead } from '../episodes/findEpisode';
import { accept } from '../http/replies';
import { directoryKeys } from './directory';
import { addPodcast } from './addPodcast';

/** This query reports far more hits than the library has. */
const MANY = 'many';
/**
 * Reported as the total, while the pages still hold just the real hits, so late pages come back
 * empty.
 */
const MANY_HITS = 1200;

/**
 * The order matters. Tags go first, so an escaped '&lt;b&gt;' survives as visible text. '&amp;' is
 * decoded last, so '&amp;lt;' becomes '&lt;' and isn't decoded twice. A tag turns into a space to
 * keep the words of neighbouring paragraphs apart.
 */
const toPlainText = (html: string | null) =>
  (html ?? '')
    .replace(/<[^>]*>/g, ' ')
    .replace(/&lt;/g, '<')
    .replace(/&gt;/g, '>')
    .replace(/&amp;/g, '&')
    .replace(/\s+/g, ' ')
    .trim();

/** Matches words that begin with a typed word. */
function createMatcher(typed: string) {
  const words = typed.trim().toLowerCase().split(/\s+/).filter(Boolean);
  // Escapes the characters that have a meaning in a pattern, so a typed 'c++' is searched as it
  // stands.
  const quoted = words.map((word) => word.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'));
  // The lookbehind refuses a match after a letter or digit: 'art' finds 'Art' and 'artist' but not
  // 'party'. One of several typed words is enough.
  const start = new RegExp(`(?<![\\p{L}\\p{N}])(?:${quoted.join('|')})`, 'giu');
  // With no words the pattern is empty and would match everywhere, so an empty query has to be
  // stopped here. `match` starts from the beginning at each call, while `test` on a global pattern
  // would remember its last position.
  const matches = (text: string) => words.length > 0 && text.match(start) !== null;
  return {
    matches: (...texts: string[]) => typed.trim().toLowerCase() === MANY || texts.some(matches),
    // Extends a hit to the end of its letters, so 'harb' marks the whole of 'Harbour'.
    mark: (text: string) =>
      words.length === 0 ? text : text.replace(new RegExp(`${start.source}\\p{L}*`, 'giu'), '<em>$&</em>'),
  };
}

const countHits = (typed: string, found: number) => (typed.trim().toLowerCase() === MANY ? MANY_HITS : found);

export const searchRoutes = {
  '/api/search/episodes': {
    get: ({ world, listener, query: { q, page, hitsPerPage } }) => {
      const { matches, mark } = createMatcher(q);
      const found = [...world.catalogue.episodes.values()]
        .filter((episode) => mayRead(listener, episode) && episode.podcast !== null)
        .sort(byPublishTime)
        .map((episode) => ({
          episode,
          title: episode.record.Title ?? '',
          text: toPlainText(episode.record.Description),
        }))
        .filter(({ title, text }) => matches(title, text))
        .sort((a, b) => Number(matches(b.title)) - Number(matches(a.title)));
      return {
        result: found.slice(page * hitsPerPage, (page + 1) * hitsPerPage).map(({ episode, title, text }) => ({
          id: episode.record.Id,
          seq: episode.record.Seq,
          title,
          content: text,
          pod_name: episode.record.PodName,
          img: episode.record.EpImg || episode.record.Img,
          publish_time: Math.floor(getPublishTime(episode) / 1000),
          _formatted: { title: mark(title), content: mark(text) },
        })),
        estimatedTotalHits: countHits(q, found.length),
      };
    },
  },
  '/api/search/podcasts': {
    get: ({ world, listener, query: { q, page, hitsPerPage } }) => {
      const { matches, mark } = createMatcher(q);
      const found = [...world.catalogue.podcasts.values()]
        .filter((podcast) => mayRead(listener, podcast))
        .map(({ record }) => ({ record, about: toPlainText(record.Description) }))
        .filter(({ record, about }) => matches(record.Name, about));
      return {
        result: found.slice(page * hitsPerPage, (page + 1) * hitsPerPage).map(({ record, about }) => ({
          id: record.Id,
          seq: record.Seq,
          name: record.Name,
          description: about,
          img: record.LargeImg ?? '',
          last_publish_time: Math.floor(Date.parse(record.LastPublishTime ?? '') / 1000) || 0,
          _formatted: { name: mark(record.Name), description: mark(about) },
        })),
        estimatedTotalHits: countHits(q, found.length),
      };
    },
  },
  '/api/search/podcasts/by-original-index': {
    post: ({ world, body }) =>
      Object.fromEntries(
        body.indexs.flatMap((key) => {
          // Keys that neither source knows are left out of the reply. '900011Apple' gives 11
          // unless the world holds its own entry.
          const seq = world.directoryPodcasts.get(key) ?? directoryKeys[key];
          return seq === undefined ? [] : [[key, { seq }]];
        }),
      ),
  },
  '/api/podcasts/itunes': {
    post: ({ world, body: { podcastItunes } }) => {
      const { record } = addPodcast(world, {
        name: podcastItunes.trackName,
        owner: podcastItunes.artistName,
        genre: podcastItunes.primaryGenreName,
      });
      // Uses the key format of the lookup above, so an added podcast is found there from now on.
      world.directoryPodcasts.set(`${podcastItunes.trackId}Apple`, record.Seq);
      world.directoryPodcasts.set(`${podcastItunes.feedUrl}RSS`, record.Seq);
      return accept({ podcastSeq: record.Seq });
    },
  },
} satisfies Routes;
