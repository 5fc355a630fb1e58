/** A YouTube channel stands among the podcasts; its source says so. */
export function isYouTubePodcastSource(source: string | null | undefined): boolean {
  return source?.trim().toLowerCase() === 'youtube';
}
