import { isRefusedByCar } from '../carAudio';
import { suspendVideoEngine } from '../engine/videoEngine';
import type { Player } from './Player';
import type { PlayerHost } from './PlayerHost';

/**
 * When a car connects, an item that it can't play is paused. While the car is connected, the player doesn't start such
 * items.
 */
export function pausePicturesInCar(
  player: Player,
  { car, getVideoPlayer }: Pick<PlayerHost, 'car' | 'getVideoPlayer'>,
): () => void {
  const look = () => {
    const { current } = player.state;
    if (!current || !isRefusedByCar({ car }, current)) return;
    player.pause();
    if (current.mediaType === 'video') suspendVideoEngine(getVideoPlayer());
  };
  const stops = [
    car.subscribe(look),
    player.subscribe(({ state, previous }) => {
      if (state.current !== previous.current) look();
    }),
  ];
  return () => stops.forEach((stop) => stop());
}
