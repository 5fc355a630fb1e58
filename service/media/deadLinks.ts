import type { FixedLink } from '@/core/client/paths/episodes';
import type { Catalogue, Episode } from '../catalogue/catalogue';
import { getAudioAddress, type MediaBase } from '../catalogue/episodeRecord';
import { Failure } from '../http/replies';

/**
 * Four links that fail, as if the feed had moved its files. The app recovers each episode in another way, or not at
 * all.
 */
const GETS_NEW_LINK = 1118;
const IS_GONE = 1119;
const PLAYS_THROUGH_PROXY = 1120;
const NOTHING_HELPS = 1121;

export function breakLinks(catalogue: Catalogue, base: MediaBase) {
  for (const seq of [GETS_NEW_LINK, IS_GONE, PLAYS_THROUGH_PROXY, NOTHING_HELPS]) {
    const episode = catalogue.findBySeq(seq);
    if (episode) episode.record.Link = `${base}/media/${seq === PLAYS_THROUGH_PROXY ? 'refused' : 'moved'}/${seq}.mp3`;
  }
}

export function fixLink({ record }: Episode, base: MediaBase): FixedLink {
  if (record.Seq === IS_GONE) throw new Failure(409, { message: 'This episode was taken out of its feed.' });
  if (record.Seq === GETS_NEW_LINK) record.Link = getAudioAddress(base, record.Seq);
  const fixed = { success: true, newLink: record.Link ?? '' };
  return { ...fixed, result: fixed };
}

export const playsThroughProxy = ({ record }: Episode) => record.Seq !== NOTHING_HELPS && record.Seq !== IS_GONE;
