import type { Clip } from '@/core/client/records/clips';
import { formatPlaybackTime } from '@/playback/playbackItem';

/** One clip as a note of its own. */
export function formatClipAsMarkdown(clip: Clip): string {
  const { episodeTitle, podcastName, point, summary, content } = clip;
  const lines = [
    `# ${summary?.title ?? `${episodeTitle} - Clip`}`,
    '',
    `**Podcast**: ${podcastName}`,
    `**Episode**: ${episodeTitle}`,
    `**Clip Time**: ${formatPlaybackTime(point)}`,
  ];
  if (summary?.takeaways?.length) {
    lines.push('', '## Takeaways', '', ...summary.takeaways.map((takeaway) => `- ${takeaway}`));
  }
  if (content?.trim()) lines.push('', '## Content', '', content);
  return lines.join('\n');
}
