import type { OfflineValue } from '@/media-services/offline/offlineContext';
import { createDownloadedItem } from '@/media-services/offline/createDownloadedItem';
import { findStoredAudio } from '@/media-services/offline/storedAudio';
import { isCarAudioItem } from '@/playback/carAudio';
import { ClipReviewStartError, ClipUnavailableError } from '@/playback/clipReview/clipPlayback';
import type { PlayerValue } from '@/playback/player/playerValues';
import { CarCatalogError } from './carFailure';
import { parseCarMediaId } from './catalogue/carMediaId';
import { loadCarEpisode } from './catalogue/catalogue';
import type { CatalogueContext } from './catalogue/catalogueContext';

type Parts = {
  context: CatalogueContext;
  offline: OfflineValue;
  player: PlayerValue;
  /** Throws when the request has expired or another account has signed in. */
  check: () => void;
};

/** Plays what a node of the catalogue names. */
export async function playCarItem(mediaId: string, parts: Parts): Promise<void> {
  const { check, context, player } = parts;
  const named = parseCarMediaId(mediaId);
  switch (named.type) {
    case 'episode': {
      const choice = player.beginChoice();
      const item = await choice.wait(loadCarEpisode(named.id, context));
      check();
      const { status } = await player.playOnlineEpisode(item, 'reject', choice);
      if (status === 'overflow') throw new CarCatalogError('queue-full');
      return;
    }
    case 'download':
      return playDownload(named.id, parts);
    case 'clip': {
      const request = { ...named.source, audioOnly: true, autoplayNext: true, selectedClipId: named.id };
      await player.startClipReview(request).catch((error: unknown) => {
        const isGone = error instanceof ClipUnavailableError || error instanceof ClipReviewStartError;
        throw isGone ? new CarCatalogError('unavailable', { cause: error }) : error;
      });
      return;
    }
    default:
      if (mediaId !== 'resume' || !player.current || !isCarAudioItem(player.current)) {
        throw new CarCatalogError('unavailable');
      }
      player.play();
  }
}

/** Needs no network. */
async function playDownload(episodeId: string, { check, offline, player }: Parts): Promise<void> {
  const entry = offline.getEpisode(episodeId);
  const choice = player.beginChoice();
  const audio = entry?.state === 'ready' ? await choice.wait(findStoredAudio(entry.audio)) : null;
  if (!entry || !audio) throw new CarCatalogError('unavailable');
  const progress = await offline.getProgress(episodeId);
  check();
  const item = createDownloadedItem(entry, audio.uri, progress);
  if (!isCarAudioItem(item)) throw new CarCatalogError('unavailable');
  if (progress?.completed) await offline.setCompleted(episodeId, false);
  check();
  player.playItem(item, [], choice);
}
