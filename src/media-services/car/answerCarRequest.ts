import { answerWithin } from '@/core/answerWithin';
import type { PlayerValue } from '@/playback/player/playerValues';
import { nextCarPlaybackRate } from '@/playback/playbackRates';
import type { CarAudioHost, CarAudioInputs } from './CarAudioHost';
import { canSaveClip, findNextInQueue } from './carAudioState';
import { useCarConnection } from './carConnection';
import { CarCatalogError } from './carFailure';
import { PART_WAIT_MS, type CarRequest } from './carRequest';
import { loadCarChildren, loadCarItem } from './catalogue/catalogue';
import type { HomePreviews } from './catalogue/homePreviews';
import { playCarItem } from './playCarItem';
import { searchCarItems } from './searchCarItems';

export type CarDesk = CarAudioHost & {
  previews: HomePreviews;
  /** The newest, at any moment. */
  readInputs: () => CarAudioInputs;
};
/** `isOpen`: somebody still hears the answers. */
type OpenDesk = CarDesk & { isOpen: () => boolean };

/** Does what the car asks and gives the reply; fails with a `CarCatalogError` where the car can be told why. */
export async function answerCarRequest(request: CarRequest, desk: OpenDesk): Promise<object> {
  const { mediaId, page, pageSize } = request;
  const { userId } = desk.readInputs();
  /** To be made after every wait: the car may have given up, and another account may have signed in. */
  const check = () => {
    if (desk.clock.now() >= request.expiresAt) throw new CarCatalogError('network');
    if (!desk.isOpen() || userId === null || desk.readInputs().userId !== userId) {
      throw new CarCatalogError('sign-in');
    }
  };

  check();
  if (!isPlayerReady(request, desk.player.readValue())) {
    await waitForPlayer(request, desk);
    check();
  }
  const { clips, locale, t } = desk.readInputs();
  const player = desk.player.readValue();
  const offline = desk.offline.read();
  const { apiClient, previews } = desk;
  const { current, episodeQueue: queue } = player;
  const context = { apiClient, previews, t, locale, userId, current, queue, downloads: offline.episodes };

  switch (request.operation) {
    case 'browse': {
      const items = await loadCarChildren(mediaId, page, context, pageSize);
      check();
      return { items };
    }
    case 'search': {
      const found = await searchCarItems(request.query, context, desk.clock);
      check();
      return { items: found.slice(page * pageSize, (page + 1) * pageSize) };
    }
    case 'item': {
      const item = await loadCarItem(mediaId, context);
      check();
      return { items: [item] };
    }
    case 'play':
    case 'resume':
      await playCarItem(request.operation === 'play' ? mediaId : 'resume', { check, context, offline, player });
      check();
      useCarConnection.setState({ notice: null });
      return {};
    case 'pause':
      player.pause();
      return {};
    case 'next':
      await playNext(player);
      return {};
    case 'previous':
      if (current?.owner === 'episode') await player.seekTo(0);
      else player.previous();
      return {};
    case 'rate':
      player.setRate(request.rate ?? nextCarPlaybackRate(player.rate));
      return {};
    case 'save':
      if (!canSaveClip({ canCreateClip: clips.canCreate, current })) throw new CarCatalogError('unavailable');
      await clips.capture().catch((cause: unknown) => {
        throw new CarCatalogError('save-failed', { cause });
      });
      check();
      return { message: t('car.saved') };
  }
}

/** The player knows enough for this request. The car's buttons wait for no more than those of the phone. */
function isPlayerReady({ mediaId, operation }: CarRequest, player: PlayerValue): boolean {
  const { queueLoading, queueSyncLoading, restoring } = player;
  const [folder = ''] = mediaId.split('|');
  if (folder === 'queue' || folder === 'listen') return !queueLoading && !restoring;
  if (folder === 'resume' || ['resume', 'next', 'previous', 'rate'].includes(operation)) return !restoring;
  // Of the queue, an episode must only know where it is kept. A download leaves it alone.
  return operation !== 'play' || mediaId.startsWith('download:') || !queueSyncLoading;
}

async function waitForPlayer(request: CarRequest, { clock, player }: CarAudioHost): Promise<void> {
  const ready = new Promise<void>((resolve) => {
    const stop = player.subscribe(() => {
      if (!isPlayerReady(request, player.readValue())) return;
      stop();
      resolve();
    });
  });
  if (request.mediaId !== 'listen') return ready;
  await answerWithin(clock, PART_WAIT_MS, () => ready).catch(() => {}); // Home has more to show than the queue
}

/** A download stands beside the queue: from there it goes on with the queue, as it does at its end. */
async function playNext(player: PlayerValue): Promise<void> {
  const next = player.current?.offline ? findNextInQueue(player) : undefined;
  if (next) await player.playEpisodeQueueItem(next.seq);
  else player.next();
}
