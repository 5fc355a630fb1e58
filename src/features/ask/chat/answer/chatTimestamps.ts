import { formatPlaybackTime } from '@/playback/playbackItem';
import { changeOutsideCode } from './answerCode';

/** Followed by whole seconds of the transcript. */
export const CHAT_TIMESTAMP_SCHEME = 'sonivex-timestamp:';

// Followed by "(" or "[", the brackets belong to a link of the answer's own. Another time is no part of such a link.
const CITED_MOMENT = /(!?)\[(\d{1,2}:\d{2}(?::\d{2})?)\](?!\(|\[(?!\d{1,2}:\d{2}))/g;

/** Turns moments such as [12:34] into links. Their label stands in backticks, so that no other markdown changes it. */
export const linkChatTimestamps = (markdown: string): string =>
  changeOutsideCode(markdown, (text) =>
    text.replace(CITED_MOMENT, (cited, mark: string, time: string) => {
      const seconds = parseChatTimestamp(time);
      if (seconds === null) return cited;
      // "![" would begin a picture.
      return `${mark && '\\!'}[\`${formatPlaybackTime(seconds)}\`](${CHAT_TIMESTAMP_SCHEME}${seconds})`;
    }),
  );

/** Minutes and seconds, or hours, minutes and seconds. Null if it is no time, such as 12:60. */
function parseChatTimestamp(time: string): number | null {
  const parts = time.split(':');
  const [seconds = NaN, minutes = NaN, hours = 0] = parts.map(Number).reverse();
  const isTime = parts.every((part) => /^\d+$/.test(part)) && seconds < 60 && (parts.length === 2 || minutes < 60);
  return isTime ? hours * 3600 + minutes * 60 + seconds : null;
}

export function parseChatTimestampUrl(url: string): number | null {
  if (!url.startsWith(CHAT_TIMESTAMP_SCHEME)) return null;
  const seconds = Number(url.slice(CHAT_TIMESTAMP_SCHEME.length) || NaN);
  return Number.isInteger(seconds) && seconds >= 0 ? seconds : null;
}
