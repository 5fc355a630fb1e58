/*
 * Answers podcast searches from a constant list that stands in for two public directories, and
 * maps some directory keys to podcast numbers of the service. The search term alone decides
 * between an outage, a canned result and a match on the name.
 */
import type { DirectoryPodcast } from '@/core/client/records/search';

type Entry = Partial<DirectoryPodcast> & { trackId: number; trackName: string };

/**
 * Without a feed the `feedUrl` key is left out altogether, not set to null.
 */
const entry = (trackId: number, trackName: string, artistName: string, feed: string | null, cover: number): Entry => ({
  trackId,
  trackName,
  artistName,
  trackViewUrl: `https://directory.example.com/podcasts/${trackId}`,
  artworkUrl60: `/media/covers/${cover}.png`,
  artworkUrl100: `/media/covers/${cover}.png`,
  artworkUrl600: `/media/covers/${cover}.png`,
  primaryGenreName: 'Society & Culture',
  country: 'GBR',
  ...(feed === null ? {} : { feedUrl: `https://feeds.example.org/${feed}.xml` }),
});

/**
 * The service knows two of these, one by its number and one by its feed. One repeats another's feed. One has no feed.
 */
const podcasts: Entry[] = [
  entry(900011, 'Harbour Notes', 'Ada Berg and Jonas Field', 'harbour-notes-mirror', 11),
  entry(900031, 'Harbour Sounds', 'Field Recordings Collective', 'harbour-ice', 48),
  entry(900101, 'The Harbour Dentist', 'Dr Ingrid Moe', 'harbour-dentist', 44),
  entry(900102, 'Safe Harbour', 'Radio Kattegat', 'safe-harbour', 38),
  entry(900103, 'Safe Harbour (Archive)', 'Radio Kattegat', 'safe-harbour', 38),
  entry(900104, 'Harbour Lights', 'The Lamplighters', null, 33),
];
/**
 * A key is a directory number followed by 'Apple' or a feed address followed by 'RSS'. Podcast
 * 900011 is found by its number, as its mirror feed has no key here, and 900031 by its feed.
 */
export const directoryKeys: Record<string, number | undefined> = {
  '900011Apple': 11,
  'https://feeds.example.org/harbour-ice.xmlRSS': 49,
};

/** Plays both public directories; null is an outage. */
export function searchDirectory(directory: 'apple' | 'index', term: string): { results: Entry[] } | null {
  // The reserved terms are compared after trimming and lowercasing, so ' Offline ' is an outage
  // too. For 'fallback' the directory 'apple' is out while 'index' returns 900101 and 900102,
  // although neither name contains the word.
  const wanted = term.trim().toLowerCase();
  if (wanted === 'offline' || (wanted === 'fallback' && directory === 'apple')) return null;
  if (wanted === 'fallback') return { results: podcasts.slice(2, 4) };
  return { results: wanted === '' ? [] : podcasts.filter(({ trackName }) => trackName.toLowerCase().includes(wanted)) };
}
