import { keepTrying } from '../keepTrying';
import type { Places } from '../places/createPlaces';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import type { QueueSource } from './queueSource';
import { isQueueReady } from './queueView';

export type PlayedEpisodes = ReturnType<typeof createPlayedEpisodes>;

/**
 * Removes finished episodes from the queue. This device hides them at once. The service is told until it has removed
 * them, also after a restart.
 */
export function createPlayedEpisodes(player: Player, host: PlayerHost, places: Places, source: QueueSource) {
  const advance = keepTrying(host, 'queue: remove played episodes', async () => {
    await places.whenRead();
    const { playedSeqs } = player.state;
    if (playedSeqs.length === 0 || !isQueueReady(player.state)) return;
    const keeper = source.getKeeper();
    const left = await keeper.advance([...playedSeqs]);
    // `advance` only removes entries at the head. An episode that was played without network may stand further back.
    for (const { seq } of left) if (playedSeqs.includes(seq)) await keeper.remove(seq);
    places.forgetPlayed(playedSeqs);
  });

  return {
    leave(seq: number | null): void {
      if (seq === null || player.state.account.userId === null) return;
      places.notePlayed(seq);
      void advance.run();
    },
    start() {
      const stops = [
        advance.start(),
        player.subscribe(({ reason, state, previous }) => {
          if (isQueueReady(state) && !isQueueReady(previous)) void advance.run();
          // An episode that is played again belongs in the queue again.
          const seq = state.current?.episodeSeq;
          if (reason === 'switch' && seq) places.forgetPlayed([seq]);
        }),
      ];
      return () => stops.forEach((stop) => stop());
    },
  };
}
