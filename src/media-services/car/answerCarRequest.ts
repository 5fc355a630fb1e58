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
  /** The latest inputs, whenever it is called. */
  readInputs: () => CarAudioInputs;
};
/** `isOpen`: the car is still connected to this session. */
type OpenDesk = CarDesk & { isOpen: () => boolean };

/** Carries out a request and returns the reply. Throws a `CarCatalogError` when the car can show the reason. */
export async function answerCarRequest(request: CarRequest, desk: OpenDesk): Promise<object> {
  const { mediaId, page, pageSize } = request;
  const { userId } = desk.readInputs();
  /** Call it after every `await`: the request may have expired, or another account may have signed in. */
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

/** Whether the request can start. The car's buttons must not wait longer than the phone's own. */
function isPlayerReady({ mediaId, operation }: CarRequest, player: PlayerValue): boolean {
  const { queueLoading, queueSyncLoading, restoring } = player;
  const [folder = ''] = mediaId.split('|');
  if (folder === 'queue' || folder === 'listen') return !queueLoading && !restoring;
  if (folder === 'resume' || ['resume', 'next', 'previous', 'rate'].includes(operation)) return !restoring;
  // To play an episode, only the place of the queue must be known (service or device). A download needs no queue.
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
  await answerWithin(clock, PART_WAIT_MS, () => ready).catch(() => {}); // Home then shows its other sections
}

/** A download is not part of the queue. After it, the queue's first episode plays, as at the download's end. */
async function playNext(player: PlayerValue): Promise<void> {
  const next = player.current?.offline ? findNextInQueue(player) : undefined;
  if (next) await player.playEpisodeQueueItem(next.seq);
  else player.next();
}
