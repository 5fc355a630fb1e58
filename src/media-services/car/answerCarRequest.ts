import type { PlayerValue } from '@/playback/player/playerValues';
import { nextCarPlaybackRate } from '@/playback/playbackRates';
import type { CarAudioHost, CarAudioInputs } from './CarAudioHost';
import { canSaveClip, findNextInQueue } from './carAudioState';
import { useCarConnection } from './carConnection';
import { CarCatalogError } from './carFailure';
import type { CarRequest } from './carRequest';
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
  if (needsPlayer(request)) {
    await whenPlayerIsReady(desk.player);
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
      const found = await searchCarItems(request.query, context);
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

/** A download leaves the queue alone: it plays at once, also where the queue can't be read. */
function needsPlayer({ mediaId, operation }: CarRequest): boolean {
  if (mediaId.startsWith('download:')) return false;
  const [folder = ''] = mediaId.split('|');
  return (
    ['queue', 'listen', 'resume'].includes(folder) || ['play', 'resume', 'next', 'previous', 'rate'].includes(operation)
  );
}

/** The account's queue has been read, or can't be, and its last playback is back. */
function whenPlayerIsReady({ readValue, subscribe }: CarAudioHost['player']): Promise<void> {
  return new Promise((resolve) => {
    let stop = () => {};
    const look = () => {
      const { queueLoading, queueSyncLoading, restoring } = readValue();
      if (queueLoading || queueSyncLoading || restoring) return;
      stop();
      resolve();
    };
    stop = subscribe(look);
    look();
  });
}

/** A download stands beside the queue: from there it goes on with the queue, as it does at its end. */
async function playNext(player: PlayerValue): Promise<void> {
  const next = player.current?.offline ? findNextInQueue(player) : undefined;
  if (next) await player.playEpisodeQueueItem(next.seq);
  else player.next();
}
