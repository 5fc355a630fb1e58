/*
 * Finds what a restarted player could load, without loading it. Stored places are awaited first,
 * since both outcomes pass through `places.goOn`. A session with an offline item is matched with
 * the file that the downloads know now. Any other session leads to the queue, whose read is
 * awaited by listening to the player.
 */
import type { Places } from '../places/createPlaces';
import type { PlaybackItem } from '../playbackItem';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import { getEffectiveQueue, getQueueFlags, getQueueItems } from '../queue/queueView';
import type { PlaybackSession } from './playbackSession';

export type EpisodeToResume = { item: PlaybackItem; list: PlaybackItem[] };

/** The episode to restore: the download that was played last, or else the queue's head. */
export async function findEpisodeToResume(
  player: Player,
  { downloads }: Pick<PlayerHost, 'downloads'>,
  places: Places,
  session: PlaybackSession | null,
): Promise<EpisodeToResume | null> {
  await places.whenRead();
  if (session?.item.offline) {
    // The stored uri and cover are replaced by what the lookup returns, and the cover falls back
    // to the stored one. Without audio the result is null; the queue is not tried.
    const audio = session.item.episodeId === null ? null : await downloads.findAudio(session.item.episodeId);
    if (!audio) return null;
    const artworkUrl = audio.coverUri ?? session.item.artworkUrl;
    const item = places.goOn({ ...session.item, uri: audio.uri, artworkUrl, initialTime: session.position });
    return { item, list: [item] };
  }
  await whenQueueIsRead(player);
  const queue = getEffectiveQueue(player.state);
  const list = queue ? getQueueItems(queue) : [];
  return list[0] ? { item: places.goOn(list[0]), list } : null;
}

/** Resolves also when the read has failed, or when nobody is signed in any more. */
async function whenQueueIsRead(player: Player): Promise<void> {
  const isRead = () => !getQueueFlags(player.state).queueLoading;
  if (isRead()) return;
  // The listener removes itself before it resolves, so later changes of the player don't reach it.
  await new Promise<void>((resolve) => {
    const stop = player.subscribe(() => {
      if (!isRead()) return;
      stop();
      resolve();
    });
  });
}
