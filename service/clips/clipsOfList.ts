/*
 * Resolves the entries of a list to stored clips and sorts them by the list's mode.
 */
import type { StoredClip } from '../world/clipShelf';
import type { Listener } from '../world/listener';
import type { StoredList } from '../world/storedList';
import { getClip } from './readClip';

/** The clips of a list, in the order chosen by the listener. */
export function getClipsOfList(listener: Listener, { entries, sortMode }: StoredList): StoredClip[] {
  // Entries whose clip is gone drop out. The result is a new array, so sorting it leaves the
  // stored entries alone.
  const clips = entries.flatMap(({ item }) => getClip(listener, Number(item)) ?? []);
  if (sortMode === 'ClipCreatedAt') {
    clips.sort((a, b) => b.record.createTime.localeCompare(a.record.createTime));
  } else if (sortMode === 'EpisodeOrder') {
    // Clips of the same episode compare as 0 and then go by their point.
    clips.sort((a, b) => a.record.episodeSeq - b.record.episodeSeq || a.record.point - b.record.point);
  }
  return clips;
}
