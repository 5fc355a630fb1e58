/** Feeds give addresses without a scheme or with http; both are fetched over https. */
export function normalizeArtworkUrl(address: string | null | undefined): string | null {
  const url = address?.trim();
  if (!url) return null;
  if (url.startsWith('//')) return `https:${url}`;
  return url.replace(/^http:\/\//, 'https://');
}

/** What an artwork tries, one after another, until one loads. */
export function artworkCandidates(...addresses: (string | null | undefined)[]): string[] {
  const urls = addresses.map(normalizeArtworkUrl).filter((url) => url !== null);
  return [...new Set(urls)];
}

/** The podcast's picture in the corner of an episode's own; none when they are the same. */
export function podcastBadgeArtworkUrl(
  episodeArtwork: string | null | undefined,
  podcastArtwork: string | null | undefined,
): string | null {
  const episode = normalizeArtworkUrl(episodeArtwork);
  const podcast = normalizeArtworkUrl(podcastArtwork);
  return episode && episode !== podcast ? podcast : null;
}
