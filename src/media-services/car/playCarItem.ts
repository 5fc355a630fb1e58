import type { Scope } from '@/core/scope';
import type { OfflineValue } from '@/media-services/offline/offlineContext';
import { createDownloadedItem } from '@/media-services/offline/createDownloadedItem';
import { findStoredAudio } from '@/media-services/offline/storedAudio';
import { isCarAudioItem } from '@/playback/carAudio';
import { ClipReviewStartError, ClipUnavailableError } from '@/playback/clipReview/clipPlayback';
import type { PlayerChoice } from '@/playback/player/choices';
import type { PlayerValue } from '@/playback/player/playerValues';
import { CarCatalogError } from './carFailure';
import { parseCarMediaId } from './catalogue/carMediaId';
import { loadCarEpisode } from './catalogue/catalogue';
import type { CatalogueContext } from './catalogue/catalogueContext';

type Parts = {
  context: CatalogueContext;
  offline: OfflineValue;
  player: PlayerValue;
  /** The request. */
  scope: Scope;
};

/** What the driver has chosen ends with the request. Otherwise it could play after the car has shown a failure. */
function beginChoice({ player, scope }: Parts): PlayerChoice {
  const choice = player.beginChoice();
  scope.onEnd(() => {
    if (!choice.isOver()) player.beginChoice();
  });
  return choice;
}

/** Plays what a node of the catalogue names. */
export async function playCarItem(mediaId: string, parts: Parts): Promise<void> {
  const { context, player } = parts;
  const named = parseCarMediaId(mediaId);
  switch (named.type) {
    case 'episode': {
      const choice = beginChoice(parts);
      const item = await choice.wait(loadCarEpisode(named.id, context));
      const { status } = await player.playOnlineEpisode(item, 'reject', choice);
      if (status === 'overflow') throw new CarCatalogError('queue-full');
      return;
    }
    case 'download':
      return playDownload(named.id, parts);
    case 'clip': {
      const request = { ...named.source, audioOnly: true, autoplayNext: true, selectedClipId: named.id };
      player.pause();
      await player.startClipReview(request, beginChoice(parts)).catch((error: unknown) => {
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
async function playDownload(episodeId: string, parts: Parts): Promise<void> {
  const { offline, player } = parts;
  const entry = offline.getEpisode(episodeId);
  const choice = beginChoice(parts);
  const audio = entry?.state === 'ready' ? await choice.wait(findStoredAudio(entry.audio)) : null;
  if (!entry || !audio) throw new CarCatalogError('unavailable');
  const progress = await choice.wait(offline.getProgress(episodeId));
  const item = createDownloadedItem(entry, audio.uri, progress);
  if (!isCarAudioItem(item)) throw new CarCatalogError('unavailable');
  if (progress?.completed) await choice.wait(offline.setCompleted(episodeId, false));
  player.playItem(item, [], choice);
}
