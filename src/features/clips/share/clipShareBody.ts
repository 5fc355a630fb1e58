import type { Clip } from '@/core/client/records/clips';
import { shortenText } from '@/core/content/characters';
import { buildQuoteShareLink } from '@/features/cards/share/quoteShareLinks';

/** A longer text would make the picture unreadable. */
const CLIP_SHARE_CONTENT_MAX_LENGTH = 300;

type ClipShareBody = { kind: 'summary'; title: string; takeaways: string[] } | { kind: 'content'; content: string };

/** What the shared picture says: the clip's summary, or its words while there is none. */
export function getClipShareBody({ summary, content }: Pick<Clip, 'summary' | 'content'>): ClipShareBody {
  const title = summary?.title?.trim() ?? '';
  const takeaways = (summary?.takeaways ?? []).map((takeaway) => takeaway.trim()).filter(Boolean);
  if (title || takeaways.length > 0) return { kind: 'summary', title, takeaways };
  return { kind: 'content', content: shortenText(content?.trim() ?? '', CLIP_SHARE_CONTENT_MAX_LENGTH) };
}

/** Opens the episode at the clip, whether or not the clip is public. */
export const buildClipQrLink = (
  siteAddress: string,
  { episodeSeq, clipStart, point }: Pick<Clip, 'episodeSeq' | 'clipStart' | 'point'>,
): string => buildQuoteShareLink(siteAddress, episodeSeq, clipStart ?? point);
