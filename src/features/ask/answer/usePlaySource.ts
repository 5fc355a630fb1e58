/*
 * Returns a function that plays a source at its moment: in place if its episode is already loaded
 * in the player, otherwise after reading the episode from the service.
 */
import type { AskSource } from '@/core/client/records/ask';
import { transcribedTimeToPlayingTime } from '@/core/content/timeMapping';
import { readPlayableEpisode } from '@/features/actions/readPlayableEpisode';
import { useEpisodeActions } from '@/features/actions/useEpisodeActions';
import { isOnlineEpisode } from '@/playback/playbackItem';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import { getAskSourceSeconds } from '../model/storedAskAnswer';

/** Plays an episode from the passage that the source quotes. Rejects if it can't be played. */
export function usePlaySource(): (source: AskSource) => Promise<void> {
  const { beginChoice, current, daiAlignment, daiStatus, isLoaded, play, seekTo } = usePlayerCommands();
  const { play: playEpisode } = useEpisodeActions();
  return async (source) => {
    const seconds = getAskSourceSeconds(source);
    if (isLoaded && isOnlineEpisode(current) && current.episodeSeq === source.epSeq) {
      const alignment = daiStatus === 'done' ? daiAlignment : null;
      // The moment counts in the transcript's time, so it is mapped to the player's time before
      // the seek. If the seek rejects, `play` is not reached and the caller gets the error.
      if (seconds !== null) await seekTo(transcribedTimeToPlayingTime(seconds, alignment));
      play();
      return;
    }
    const found = await beginChoice().wait(readPlayableEpisode(source.epSeq));
    const episode = { ...found.episode, Title: found.episode.Title || source.title };
    await playEpisode({ ...found, episode }, seconds ?? undefined);
  };
}
