import type { Clock } from '@/core/clock';
import type { AudioPlayerStatus, PhoneAudioPlayer } from '@/platform/audio.types';

const REPORT_MS = 500;
const LONGEST_READ_MS = 15_000;

type Phone = { clock: Clock; openPlayer: (updateInterval: number) => PhoneAudioPlayer };

/**
 * The length of an audio file in seconds. A player of its own loads the file and never plays it, so what the listener
 * hears goes on. It reads only the parts that it needs, however large the file is.
 */
export function readAudioDuration(uri: string, { clock, openPlayer }: Phone): Promise<number> {
  return new Promise((resolve, reject) => {
    const player = openPlayer(REPORT_MS);
    let isOver = false;
    const end = (settle: () => void) => {
      if (isOver) return;
      isOver = true;
      stopTimer();
      subscription.remove();
      player.remove();
      settle();
    };
    const fail = (message: string) => end(() => reject(new Error(message)));
    const inspect = ({ duration, error, isLoaded }: AudioPlayerStatus) => {
      if (error) fail('metadata-failed');
      else if (isLoaded && duration > 0) {
        if (Number.isFinite(duration)) end(() => resolve(duration));
        else fail('invalid-duration');
      }
    };
    const stopTimer = clock.after(LONGEST_READ_MS, () => fail('metadata-timeout'));
    const subscription = player.addListener('playbackStatusUpdate', inspect);
    player.replace({ uri });
    inspect(player.currentStatus);
  });
}
