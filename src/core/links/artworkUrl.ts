/** Feeds give some addresses without a scheme, or with http. Both are loaded over https. */
export function normalizeArtworkUrl(address: string | null | undefined): string | null {
  const url = address?.trim();
  if (!url) return null;
  if (url.startsWith('//')) return `https:${url}`;
  return url.replace(/^http:\/\//, 'https://');
}

/** The addresses to try one after another, until one loads. */
export function artworkCandidates(...addresses: (string | null | undefined)[]): string[] {
  const urls = addresses.map(normalizeArtworkUrl).filter((url) => url !== null);
  return [...new Set(urls)];
}

/** The podcast artwork in the corner of an episode artwork. Null if both are the same. */
export function podcastBadgeArtworkUrl(
  episodeArtwork: string | null | undefined,
  podcastArtwork: string | null | undefined,
): string | null {
  const episode = normalizeArtworkUrl(episodeArtwork);
  const podcast = normalizeArtworkUrl(podcastArtwork);
  return episode && episode !== podcast ? podcast : null;
}
