import { noteFailure } from '@/core/noteFailure';
import { clampPlaybackTime } from '../playbackItem';
import { normalizePlaybackRate } from '../playbackRates';
import { getPlaybackRateKind, type RatePreferenceControl } from '../rates/ratePreferences';
import type { SessionKeeper } from '../sessionRestore/sessionKeeper';
import type { Player } from './Player';

/** Commands for the episode that waits while a clip plays. Seeking and speed change it without sound. */
export function createParkedEpisodeControl(
  player: Player,
  { rates, session }: { rates: RatePreferenceControl; session: SessionKeeper },
) {
  const updateParkedEpisode = (changes: { time?: number; rate?: number }) => {
    const { parkedEpisode } = player.state;
    if (!parkedEpisode) return;
    const { rate = parkedEpisode.rate, time: currentTime = parkedEpisode.status.currentTime } = changes;
    const status = { ...parkedEpisode.status, currentTime };
    player.change('command', { parkedEpisode: { ...parkedEpisode, rate, status } });
  };

  const seekTo = async (time: number) => {
    const { parkedEpisode } = player.state;
    updateParkedEpisode({ time: clampPlaybackTime(time, parkedEpisode?.status.duration) });
  };

  return {
    async resumeParkedEpisode(): Promise<void> {
      const { parkedEpisode, preparing } = player.state;
      if (!parkedEpisode || preparing?.owner === 'episode') return;
      player.pause();
      const choice = player.beginChoice();
      // Stores the clip's place.
      await session.savePlaybackState().catch((error) => noteFailure('player: store where it was', error));
      const { state } = player;
      if (choice.isOver() || !state.parkedEpisode) return;
      player.markClipActivityStart();
      const { item, rate, status } = state.parkedEpisode;
      try {
        await player.loadEpisode(choice, { ...item, initialTime: status.currentTime }, { rate });
      } catch (error) {
        const { parkedEpisode: left } = player.state;
        if (left) {
          player.change('command', { parkedEpisode: { ...left, status: { ...left.status, error } } });
        }
        throw error;
      }
    },
    seekTo,
    seekBy: (step: number) => seekTo((player.state.parkedEpisode?.status.currentTime ?? 0) + step),
    setRate(wanted: number) {
      const { parkedEpisode } = player.state;
      if (!parkedEpisode) return;
      const rate = normalizePlaybackRate(wanted);
      rates.saveRatePreference(getPlaybackRateKind(parkedEpisode.item), rate);
      updateParkedEpisode({ rate });
    },
  };
}
