/** YouTube channels are listed as podcasts. Their source tells them apart. */
export function isYouTubePodcastSource(source: string | null | undefined): boolean {
  return source?.trim().toLowerCase() === 'youtube';
}
