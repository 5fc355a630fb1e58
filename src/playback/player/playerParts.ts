import { createClipReviewControl } from '../clipReview/clipReviewControl';
import { createPlaces } from '../places/createPlaces';
import { createQueueControl } from '../queue/queueControl';
import { createRatePreferences } from '../rates/ratePreferences';
import { createRecovery } from '../recovery/recovery';
import { createSessionKeeper } from '../sessionRestore/sessionKeeper';
import { createSessionRestore } from '../sessionRestore/sessionRestore';
import { fillPlayerPresentation } from '../presentation/fillPlayerPresentation';
import { createPlayer } from './createPlayer';
import { followEngines } from './followEngines';
import { pausePicturesInCar } from './pausePicturesInCar';
import { createParkedEpisodeControl } from './parkedEpisode';
import type { Player } from './Player';
import type { PlayerHost } from './PlayerHost';
import { watchStart } from './startWatch';
import { createTransport } from './transport';

export type PlayerParts = ReturnType<typeof createPlayerParts>;

/** The player with all its parts. Each part may use those created before it. `start` begins what runs by itself. */
export function createPlayerParts(host: PlayerHost) {
  const player = createPlayer(host);
  const rates = createRatePreferences(player, host);
  const places = createPlaces(player, host);
  const session = createSessionKeeper(player, host);
  const clipReview = createClipReviewControl(player, host, { places, rates, session });
  const queue = createQueueControl(player, host, { clipReview, places, session });
  const recovery = createRecovery(player, host, { clipReview, queue });
  const restore = createSessionRestore(player, host, { clipReview, places, rates, session });
  const transport = createTransport(player, host, { clipReview, places, rates, recovery });
  const parked = createParkedEpisodeControl(player, { rates, session });

  return {
    player,
    places,
    clipReview,
    queue,
    recovery,
    transport,
    parked,
    start() {
      const stops = [
        followEngines(player, host),
        watchStart(player, host),
        pausePicturesInCar(player, host),
        fillPlayerPresentation(player),
        followDownloads(player, host),
        rates.start(),
        places.start(),
        session.start(),
        clipReview.start(),
        queue.start(),
        recovery.start(),
        restore.start(),
      ];
      return () => {
        for (const stop of stops) stop();
        player.beginChoice(); // ends what is on its way
        player.stopEngines();
      };
    },
  };
}

function followDownloads(player: Player, { downloads }: Pick<PlayerHost, 'downloads'>): () => void {
  const look = () => player.change('restore', { downloadsReady: downloads.isReady(player.state.account.userId) });
  look();
  const stops = [
    downloads.subscribe(look),
    player.subscribe(({ state, previous }) => {
      if (state.account.userId !== previous.account.userId) look();
    }),
  ];
  return () => stops.forEach((stop) => stop());
}
