import { keepTrying } from '../keepTrying';
import type { Places } from '../places/createPlaces';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import type { QueueSource } from './queueSource';
import { isQueueReady } from './queueView';

export type PlayedEpisodes = ReturnType<typeof createPlayedEpisodes>;

/**
 * Takes episodes that are over out of the queue. The device shows them no more from that moment on; whoever keeps the
 * queue is told until it has happened, over restarts, too.
 */
export function createPlayedEpisodes(player: Player, host: PlayerHost, places: Places, source: QueueSource) {
  const advance = keepTrying(host, async () => {
    await places.whenRead();
    const { account, playedSeqs } = player.state;
    if (playedSeqs.length === 0 || !isQueueReady(player.state)) return;
    const keeper = source.getKeeper();
    const left = await keeper.advance([...playedSeqs]);
    // Without network, an episode further back may have been played that never became the head.
    for (const { seq } of left) if (playedSeqs.includes(seq)) await keeper.remove(seq);
    if (player.state.account.userId === account.userId) places.forgetPlayed(playedSeqs);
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
          // Whoever plays an episode again wants it back.
          const seq = state.current?.episodeSeq;
          if (reason === 'switch' && seq) places.forgetPlayed([seq]);
        }),
      ];
      return () => stops.forEach((stop) => stop());
    },
  };
}
