import type { Places } from '../places/createPlaces';
import type { PlayerChoice } from '../player/choices';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import { getEffectiveQueue } from '../queue/queueView';
import type { RatePreferenceControl } from '../rates/ratePreferences';
import { findEpisodeToResume } from '../sessionRestore/episodeToResume';
import { clearPlaybackSession, getPlaybackSession } from '../sessionRestore/playbackSession';
import { clearClipReviewSession } from './clipReviewStore';
import { isClipOfReview } from './reviewPlace';

/** Closes the review. If its clip or nothing was loaded, the episode from before takes its place, paused. */
export async function endClipReview(
  player: Player,
  host: PlayerHost,
  { choice, places, rates }: { choice: PlayerChoice; places: Places; rates: RatePreferenceControl },
): Promise<void> {
  const { database } = host;
  const { account, current } = player.state;
  const isPlaceFree = current === null || isClipOfReview(player.state);
  player.change(isPlaceFree ? 'switch' : 'clip-review', {
    clipReview: null,
    clipReviewMetadata: [],
    clipReviewError: null,
    ...(isPlaceFree ? { current: null, itemScope: null } : {}),
  });
  if (isPlaceFree) player.stopEngines();
  if (account.userId === null) return;
  await clearClipReviewSession(database, account.userId);
  if (!isPlaceFree) return;

  const session = await getPlaybackSession(database, account.userId);
  const found = session?.item.owner === 'episode' ? await findEpisodeToResume(player, host, places, session) : null;
  if (choice.isOver()) return;
  if (!session || !found) {
    player.change('clip-review', { playList: { items: [], index: -1 } });
    const isQueueEmpty = getEffectiveQueue(player.state)?.list.length === 0;
    if (session && !session.item.offline && isQueueEmpty) await clearPlaybackSession(database, account.userId);
    return;
  }

  rates.seedRatePreference(found.item, session.rate);
  await player.loadEpisode(choice, found.item, { autoplay: false, list: found.list, rate: session.rate });
}
