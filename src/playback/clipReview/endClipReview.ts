import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import { getEffectiveQueue } from '../queue/queueView';
import { createRatePreferences } from '../rates/ratePreferences';
import { findEpisodeToResume } from '../sessionRestore/episodeToResume';
import { clearPlaybackSession, getPlaybackSession } from '../sessionRestore/playbackSession';
import { clearClipReviewSession } from './clipReviewStore';

/** Closes the review. Where a clip was playing, the episode from before comes back, paused. */
export async function endClipReview(player: Player, host: PlayerHost): Promise<void> {
  const { database } = host;
  const { account, current, parkedEpisode } = player.state;
  const isClipCurrent = current?.owner === 'clip';
  player.change(isClipCurrent ? 'switch' : 'clip-review', {
    clipReview: null,
    clipReviewMetadata: [],
    clipReviewError: null,
    ...(isClipCurrent ? { current: null, itemScope: null } : {}),
  });
  if (isClipCurrent) player.stopEngines();
  if (account.userId === null) return;
  await clearClipReviewSession(database, account.userId);
  if (!isClipCurrent) return;

  const { loadEpoch } = player.state;
  const isOvertaken = () => player.state.account.userId !== account.userId || player.state.loadEpoch !== loadEpoch;
  const session = await getPlaybackSession(database, account.userId);
  const found = session?.item.owner === 'episode' ? await findEpisodeToResume(player, host, session) : null;
  if (isOvertaken()) return;
  if (!session || !found) {
    player.change('clip-review', { playList: { items: [], index: -1 } });
    const isQueueEmpty = getEffectiveQueue(player.state)?.list.length === 0;
    if (session && !session.item.offline && isQueueEmpty) await clearPlaybackSession(database, account.userId);
    return;
  }

  const { list } = found;
  // The service may not have heard yet how far the episode was played before the clips.
  const isParked = parkedEpisode !== null && parkedEpisode.item.id === found.item.id;
  const initialTime = isParked ? parkedEpisode.status.currentTime : found.item.initialTime;
  const item = await player.resolveEpisodePlaybackItem({ ...found.item, initialTime });
  if (isOvertaken()) return;
  player.change('clip-review', { playList: { items: list, index: 0 } });
  createRatePreferences(player, host).seedRatePreference(item, session.rate);
  player.loadItem(item, false, session.rate);
  player.applyEngineRate(session.rate);
}
