import { answerWithin } from '@/core/answerWithin';
import { withSignal } from '@/core/client/withSignal';
import type { Scope } from '@/core/scope';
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
  /** The latest inputs, whenever it is called. */
  readInputs: () => CarAudioInputs;
};

/**
 * Carries out a request and returns the reply. Throws a `CarCatalogError` when the car can show the reason. The calls of
 * a request end with it; other answers are awaited with `scope.wait`.
 */
export async function answerCarRequest(request: CarRequest, desk: CarDesk, scope: Scope): Promise<object> {
  const { mediaId, page, pageSize } = request;
  await waitForPlayer(request, desk, scope);
  const { clips, locale, t, userId } = desk.readInputs();
  if (userId === null) throw new CarCatalogError('sign-in');
  const player = desk.player.readValue();
  const offline = desk.offline.read();
  const apiClient = withSignal(desk.apiClient, scope.signal);
  const { current, episodeQueue: queue } = player;
  const { clock, previews } = desk;
  const context = { apiClient, clock, previews, t, locale, userId, current, queue, downloads: offline.episodes };

  switch (request.operation) {
    case 'browse':
      return { items: await loadCarChildren(mediaId, page, context, pageSize) };
    case 'search': {
      const found = await searchCarItems(request.query, context);
      return { items: found.slice(page * pageSize, (page + 1) * pageSize) };
    }
    case 'item':
      return { items: [await loadCarItem(mediaId, context)] };
    case 'play':
    case 'resume':
      await playCarItem(request.operation === 'play' ? mediaId : 'resume', { context, offline, player, scope });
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
      return { message: t('car.saved') };
  }
}

/** Whether the request can start. The car's buttons must not wait longer than the phone's own. */
function isPlayerReady({ mediaId, operation }: CarRequest, player: PlayerValue): boolean {
  const { current, queueLoading, queueSyncLoading, restoring } = player;
  const [folder = ''] = mediaId.split('|');
  const needsQueue = operation === 'next' ? current?.owner !== 'clip' : folder === 'queue' || folder === 'listen';
  if (needsQueue) return !queueLoading && !restoring;
  if (folder === 'resume' || ['resume', 'next', 'previous', 'rate'].includes(operation)) return !restoring;
  // To play an episode, only the place of the queue must be known (service or device). A download needs no queue.
  return operation !== 'play' || mediaId.startsWith('download:') || !queueSyncLoading;
}

async function waitForPlayer(request: CarRequest, { clock, player }: CarAudioHost, scope: Scope): Promise<void> {
  const isReady = () => isPlayerReady(request, player.readValue());
  if (isReady()) return;
  let stop = () => {};
  const ready = new Promise<void>((resolve) => {
    stop = player.subscribe(() => isReady() && resolve());
  });
  const isHome = request.mediaId === 'listen';
  try {
    // Without the queue, Home shows its other sections.
    await scope.wait(isHome ? answerWithin(clock, PART_WAIT_MS, () => ready).catch(() => {}) : ready);
  } finally {
    stop();
  }
}

/** A download is not part of the queue. After it, the queue's first episode plays, as at the download's end. */
async function playNext(player: PlayerValue): Promise<void> {
  // A queue that could not be read is not an empty one.
  if (player.current?.owner !== 'clip' && player.queueUnknown) throw new CarCatalogError('network');
  const next = player.current?.offline ? findNextInQueue(player) : undefined;
  if (next) await player.playEpisodeQueueItem(next.seq);
  else player.next();
}
