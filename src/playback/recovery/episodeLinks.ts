import { answerWithin } from '@/core/answerWithin';
import { ApiError } from '@/core/client/apiError';
import { RefusalError } from '@/core/client/refusal';
import { noteFailure } from '@/core/noteFailure';
import { notifyEpisodeFeedUnavailable } from '../failureChannels';
import type { PlaybackItem } from '../playbackItem';
import { ANSWER_LIMIT_MS } from '../player/choices';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import type { QueueCommands } from '../queue/queueControl';

export type EpisodeLinks = ReturnType<typeof createEpisodeLinks>;

/** Podcasts move their files. The service looks up the new address, and the queue stores it. */
export function createEpisodeLinks(
  player: Player,
  { apiClient, clock }: Pick<PlayerHost, 'apiClient' | 'clock'>,
  { learnEpisodeLink }: Pick<QueueCommands, 'learnEpisodeLink'>,
) {
  /** "gone": the podcast's host has deleted the episode. Null: there is no other address. */
  const askForLink = async (episodeId: string): Promise<{ link: string } | 'gone' | null> => {
    try {
      const call = { params: { path: { episodeId } } };
      const { data } = await answerWithin(clock, ANSWER_LIMIT_MS, (signal) =>
        apiClient.PUT('/api/episodes/{episodeId}/fix-link', { ...call, signal }),
      );
      const link = (data.result?.newLink ?? data.newLink)?.trim();
      return link && data.result?.success !== false ? { link } : null;
    } catch (error) {
      if (error instanceof RefusalError) return null;
      if (error instanceof ApiError && error.status === 409) return 'gone';
      throw error;
    }
  };

  return {
    /** The episode with the address that its feed has now. Rejects if the service can't be reached. */
    async repair(item: PlaybackItem): Promise<PlaybackItem | 'gone'> {
      const { episodeId } = item;
      if (!episodeId || player.state.account.userId === null) return item;
      const found = await askForLink(episodeId);
      if (found === 'gone') {
        const { feedUnavailableEpisodeIds } = player.state;
        player.change('recovery', { feedUnavailableEpisodeIds: new Set([...feedUnavailableEpisodeIds, episodeId]) });
        notifyEpisodeFeedUnavailable(episodeId);
        return 'gone';
      }
      if (!found) return item;
      learnEpisodeLink(item, found.link).catch((error) => noteFailure('episode: keep its new address', error));
      return { ...item, uri: found.link, upgradedFromHttp: undefined };
    },
  };
}
