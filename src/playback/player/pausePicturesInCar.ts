import { isCarAudioItem } from '../carAudio';
import { suspendVideoEngine } from '../engine/videoEngine';
import type { Player } from './Player';
import type { PlayerHost } from './PlayerHost';

/** What a car can't play falls silent when one connects. The player refuses to start it as long as the car is there. */
export function pausePicturesInCar(
  player: Player,
  { car, videoPlayer }: Pick<PlayerHost, 'car' | 'videoPlayer'>,
): () => void {
  const look = () => {
    const { current } = player.state;
    if (!current || !car.isConnected() || isCarAudioItem(current)) return;
    player.pause();
    suspendVideoEngine(videoPlayer);
  };
  const stops = [
    car.subscribe(look),
    player.subscribe(({ state, previous }) => {
      if (state.current !== previous.current) look();
    }),
  ];
  return () => stops.forEach((stop) => stop());
}
