import { answerWithin } from '@/core/answerWithin';
import { withSignal } from '@/core/client/withSignal';
import { playingTimeToTranscribedTime } from '@/core/content/timeMapping';
import { ScopeEndedError } from '@/core/scope';
import {
  getErrorText,
  isAudioUnavailableError,
  isHttpUpgradedPlaybackItem,
  isStreamProxyFallbackEligible,
  isStreamProxyUrl,
  isTransportSecurityError,
  upgradeHttpToHttps,
} from '../audioAddresses';
import { fetchEpisodeStreamProxyUrl } from '../audioSources';
import { notifyEpisodeAudioLoadFailed } from '../failureChannels';
import { isOnlineEpisode } from '../playbackItem';
import { ANSWER_LIMIT_MS, type PlayerChoice } from '../player/choices';
import { getItemPosition } from '../player/itemPosition';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import { describeFailure, getAwaitedStart, NO_ANSWER } from '../player/startWatch';
import { watchFor } from '../player/watchFor';
import type { PlaybackCacheSession } from '../waveform/detectionCache';
import type { Failure } from './failure';
import type { EpisodeLinks } from './episodeLinks';
import { loadAgain } from './loadAgain';

const PROXY_PLAYBACK_FALLBACK_TIMEOUT_MS = 15_000;
/** After a failure, an item has recovered when it has played on for so many seconds. */
const RECOVERED_AFTER = 5;

/** What has been tried for an item. Each way is tried once, otherwise a dead address would be tried for ever. */
type Attempts = {
  itemId: string;
  failedAt: number;
  /** The cache session that was given up. */
  sessionId: string | null;
  hasRepairedLink: boolean;
  hasTriedProxy: boolean;
};

/**
 * Tries other ways to an episode's audio, in this order: without the playback cache, at the feed's new address, through
 * the service. If the host has trouble with https, the service is tried first.
 */
export function createEpisodeRecovery(
  player: Player,
  { apiClient, clock, objectStorageHost }: Pick<PlayerHost, 'apiClient' | 'clock' | 'objectStorageHost'>,
  links: EpisodeLinks,
) {
  let attempts: Attempts | null = null;
  let lastNotice = '';

  const begin = (itemId: string): Attempts => ({
    itemId,
    failedAt: 0,
    sessionId: null,
    hasRepairedLink: false,
    hasTriedProxy: false,
  });

  const passCacheBy = (choice: PlayerChoice, tried: Attempts, { id, expiresAt, originalUri }: PlaybackCacheSession) => {
    const { current: item, daiAlignment } = player.state;
    if (!item || !originalUri) return;
    tried.sessionId = id;
    if (expiresAt === undefined || expiresAt > clock.now()) {
      loadAgain(player, choice, { ...item, uri: originalUri }, { withoutCacheSession: true });
      return;
    }
    // The session has expired. The next one may contain other ads, so the place is kept as transcript time.
    const time = playingTimeToTranscribedTime(getItemPosition(player.state), daiAlignment);
    loadAgain(player, choice, { ...item, uri: originalUri }, { time });
  };

  const giveUp = ({ epoch, item }: Failure) => {
    const notice = `${item.id}:${epoch}`;
    if (item.mediaType !== 'audio' || notice === lastNotice) return;
    lastNotice = notice;
    notifyEpisodeAudioLoadFailed(describeFailure(item));
  };

  /** False if the service has no address for it either. */
  const playThroughProxy = async (tried: Attempts, { choice, item }: Failure): Promise<boolean> => {
    tried.hasTriedProxy = true;
    const ask = (signal: AbortSignal) =>
      fetchEpisodeStreamProxyUrl(withSignal(apiClient, signal), item.episodeId ?? '');
    const uri = await choice.wait(answerWithin(clock, ANSWER_LIMIT_MS, ask));
    if (uri) loadAgain(player, choice, { ...item, uri, upgradedFromHttp: false });
    return uri !== null;
  };

  const repairLink = async (tried: Attempts, failure: Failure, mayUseProxy: boolean): Promise<boolean> => {
    const { choice, item } = failure;
    tried.hasRepairedLink = true;
    let repaired = item;
    if (item.mediaType === 'audio' && item.episodeId) {
      const found = await choice.wait(links.repair(item).catch(() => item));
      if (found === 'gone') return true;
      const isNew = found.uri !== item.uri && upgradeHttpToHttps(found.uri) !== item.uri;
      if (!isNew && mayUseProxy && (await playThroughProxy(tried, failure))) return true;
      const isHopeless = isStreamProxyUrl(item.uri) || getErrorText(failure.error).includes(NO_ANSWER);
      if (!isNew && isHopeless) return false;
      repaired = found;
    }
    loadAgain(player, choice, await player.resolveEpisodePlaybackItem(choice, repaired));
    return true;
  };

  const takeStep = async (tried: Attempts, failure: Failure): Promise<boolean> => {
    const { error, item } = failure;
    const mayUseProxy =
      !tried.hasTriedProxy && !isAudioUnavailableError(error) && isStreamProxyFallbackEligible(item, objectStorageHost);
    const isHttpsTheTrouble = isHttpUpgradedPlaybackItem(item) || isTransportSecurityError(error);
    if (mayUseProxy && (isHttpsTheTrouble || tried.hasRepairedLink)) return playThroughProxy(tried, failure);
    return tried.hasRepairedLink ? false : repairLink(tried, failure, mayUseProxy);
  };

  return {
    async recover(failure: Failure): Promise<void> {
      const { choice, item } = failure;
      if (!isOnlineEpisode(item)) return; // a broken file can't be repaired
      const tried = (attempts = attempts?.itemId === item.id ? attempts : begin(item.id));
      tried.failedAt = getItemPosition(player.state);
      const { cacheSession } = player.state;
      if (cacheSession?.originalUri && tried.sessionId !== cacheSession.id) {
        passCacheBy(choice, tried, cacheSession);
        return;
      }
      const isSettled = await player
        .prepare(choice, item, () => takeStep(tried, failure))
        .catch((error) => error instanceof ScopeEndedError);
      if (!isSettled) giveUp(failure);
    },

    /** After the item has played on, all ways may be tried again. */
    noticeHealth(time: number) {
      if (attempts && Math.abs(time - attempts.failedAt) > RECOVERED_AFTER) attempts = null;
    },
    /** For a retry by the listener. The link has just been repaired, so only the proxy is left to try. */
    startOver: (itemId: string) => void (attempts = { ...begin(itemId), hasRepairedLink: true }),
    forget: () => void (attempts = null),

    /** A cache session that doesn't start in time is given up, too. */
    start: () =>
      watchFor(player, clock, {
        ms: PROXY_PLAYBACK_FALLBACK_TIMEOUT_MS,
        getKey: (state) => {
          const { cacheSession, current } = state;
          const isNew = cacheSession?.originalUri && attempts?.sessionId !== cacheSession.id;
          const start = isNew && isOnlineEpisode(current) ? getAwaitedStart(state) : null;
          return start && `${start} ${cacheSession?.id}`;
        },
        act: () => {
          const { cacheSession, current } = player.state;
          if (!current || !cacheSession) return;
          attempts = attempts?.itemId === current.id ? attempts : begin(current.id);
          passCacheBy(player.beginFollowUp(), attempts, { ...cacheSession, expiresAt: undefined });
        },
      }),
  };
}
