import { z } from 'zod';
import { onFirstUse } from '@/core/onFirstUse';

/** What the app tells the service's YouTube page. Times in seconds. */
export type YoutubeProxyCommand =
  | {
      type: 'play';
      data: {
        audio: { episodeId: string; linkType: 'youtube'; src: string };
        /** Gets the video ready without starting it. */
        loadOnly: boolean;
        time?: number;
      };
    }
  | { type: 'pause' }
  | { type: 'seek'; data: { seconds: number } }
  | { type: 'changePlaybackRate'; data: { playbackRate: number } }
  | { type: 'getDuration' };

export const YOUTUBE_PROXY_PREFIX = 'sonivex-ytb-proxy-';

const number = onFirstUse(() => z.number());
const event = onFirstUse(() =>
  z.discriminatedUnion('type', [
    z.object({ type: z.literal('ready') }),
    z.object({ type: z.literal('playComplete') }),
    z.object({ type: z.literal('error'), data: number }),
    z.object({ type: z.literal('getDuration-response'), data: number }),
    z.object({ type: z.literal('playbackRateChange'), data: number }),
    z.object({ type: z.literal('seeked'), data: number }),
    z.object({ type: z.literal('timeUpdate'), data: number }),
    z.object({ type: z.literal('stateChange'), data: z.enum(['error', 'pause', 'playing', 'waiting']) }),
    z.object({
      type: z.literal('updateCurrentPlayingInfo'),
      data: z.object({ episodeId: z.string(), videoId: z.string() }),
    }),
  ]),
);

/** The page's messages to the app. Their types begin with the prefix. */
export type YoutubeProxyEvent = z.infer<typeof event>;

/** Null if it isn't a message of the page. */
export function parseYoutubeProxyMessage(raw: unknown): YoutubeProxyEvent | null {
  const { data: message } = z
    .looseObject({ type: z.string() })
    .safeParse(typeof raw === 'string' ? readJson(raw) : raw);
  if (!message?.type.startsWith(YOUTUBE_PROXY_PREFIX)) return null;
  return event.safeParse({ ...message, type: message.type.slice(YOUTUBE_PROXY_PREFIX.length) }).data ?? null;
}

function readJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}
