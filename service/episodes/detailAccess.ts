import type { EpisodeDetail } from '@/core/client/records/episodes';
import type { ReplyEnvelope } from '@/core/client/records/common';
import { refuse } from '../http/replies';

const redirectTo = (seq: number) => refuse('redirect', undefined, { redirectSeq: seq });

/** Numbers without an episode. Each page fails in another way. */
export const closedEpisodes: Record<number, ReplyEnvelope<EpisodeDetail>> = {
  1901: redirectTo(1101),
  1902: refuse('private-denied'),
  1903: refuse('copyright-denied'),
  1904: refuse('out-of-limitation'),
  1905: refuse('withdrawn', 'This episode was withdrawn by its publisher.'),
  1906: redirectTo(1906),
  1907: { success: true, result: {} as EpisodeDetail },
};

/** Numbers that show another episode, but not its text. */
export const closedTexts: Record<number, { shows: number; state: string }> = {
  1908: { shows: 1134, state: 'out-of-limitation' },
  1909: { shows: 1135, state: 'unavailable' },
};
