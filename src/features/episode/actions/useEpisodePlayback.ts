import type { LibraryEpisode } from '@/core/content/libraryEpisode';
import { useEpisodeActions } from '@/features/actions/useEpisodeActions';
import { getEpisodePlace } from '@/playback/places/episodePlace';
import { parseMediaDuration } from '@/playback/playbackItem';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import { useAct } from '@/ui/tasks/useAct';

/** The page's side of the player: where the episode goes on, and how the two clocks relate while it plays. */
export function useEpisodePlayback(item: LibraryEpisode, readAt: number) {
  const { completed, episode, playback } = item;
  const { act } = useAct();
  const { play } = useEpisodeActions();
  const player = usePlayerCommands();
  const { current } = player;
  const isCurrent = current?.owner === 'episode' && !current.offline && current.episodeId === episode.Id;
  const daiStatus = isCurrent ? player.daiStatus : 'not-needed';

  // The player knows of listening that the service has not heard of yet.
  const time = getEpisodePlace(episode.Id, playback && { ...playback, completed, readAt });
  const duration = playback?.duration ?? parseMediaDuration(episode.Duration);

  /** In seconds of playing time. */
  const playFrom = async (seconds: number) => {
    if (!isCurrent || !player.isLoaded) {
      await play(item, seconds);
      return;
    }
    await player.seekTo(seconds);
    player.play();
  };
  return {
    alignment: daiStatus === 'done' ? player.daiAlignment : null,
    daiStatus,
    playButton: {
      completed,
      disabled: !episode.Link,
      loading: false,
      onPress: () => act(null, () => play(item)),
      playback: { time, duration, progress: duration ? (time / duration) * 100 : playback?.progress },
      seq: episode.Seq,
    },
    playFrom: (seconds: number) => act(null, () => playFrom(seconds)),
  };
}
