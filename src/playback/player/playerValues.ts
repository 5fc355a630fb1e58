import { shallow } from 'zustand/shallow';
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { isClipOfReview } from '../clipReview/reviewPlace';
import { getAdjacentClipIndex } from '../clipReviewSession';
import type { PlaybackStatus } from '../playbackStatus';
import { getPlayListView, getQueueFlags, getShownQueue } from '../queue/queueView';
import type { Player } from './Player';
import type { PlayerHost } from './PlayerHost';
import type { PlayerParts } from './playerParts';
import type { PlayerState } from './playerState';

type Operations = ReturnType<typeof getOperations>;

/** All values and commands for screens. A new object about five times a second while playing. */
export type PlayerValue = Operations &
  ReturnType<typeof getQueueFlags> &
  Pick<
    PlayerState,
    | 'clipActivityStartId'
    | 'clipCaptureSessionId'
    | 'clipReview'
    | 'clipReviewBusy'
    | 'clipReviewError'
    | 'clipReviewMetadata'
    | 'current'
    | 'daiAlignment'
    | 'daiStatus'
    | 'rate'
    | 'status'
    | 'wantsToPlay'
    | 'youtubeAutoShowVersion'
  > & {
    episodeQueue: EpisodeQueueItem[];
    hasNext: boolean;
    hasPrevious: boolean;
    /** The account's last playback is still being brought back. */
    restoring: boolean;
    /** For the view that shows its picture. */
    getVideoPlayer: PlayerHost['getVideoPlayer'];
    youtubeShouldPlay: boolean;
  };

const COMMAND_FIELDS = [
  'addEpisodeCollectionToQueue',
  'addEpisodeToQueue',
  'beginChoice',
  'clearEpisodeQueue',
  'clipReviewBusy',
  'current',
  'daiAlignment',
  'daiStatus',
  'dropReviewedClip',
  'endClipReview',
  'episodeQueue',
  'moveEpisodeQueueItem',
  'play',
  'playEpisodeQueueItem',
  'playItem',
  'playOnlineEpisode',
  'prepare',
  'queueBusy',
  'queueError',
  'queueLoading',
  'queueSyncEnabled',
  'queueSyncLoading',
  'queueUnknown',
  'refreshEpisodeQueue',
  'removeEpisodeQueueItem',
  'replaceEpisodeQueue',
  'seekBy',
  'seekTo',
  'selectClipReviewItem',
  'setClipAutoplayNext',
  'setQueueSyncEnabled',
  'setRate',
  'startClipReview',
  'toggle',
] as const satisfies (keyof PlayerValue)[];

/** For lists and buttons. It has no status, so it doesn't change while the player plays. */
export type PlayerCommands = Pick<PlayerValue, (typeof COMMAND_FIELDS)[number]> & { isLoaded: boolean };

/** The player as the episode player shows it: an episode that waits beside a clip stays on screen. */
export type EpisodePlayerValue = PlayerValue;

export type PlayerOverlayPresence = { clipReviewVisible: boolean; episodePlayerVisible: boolean };

export type PlayerValues = ReturnType<typeof createPlayerValues>;

/** The values that the player publishes. Each is the same object until one of its fields changes. */
export function createPlayerValues(parts: PlayerParts, { getVideoPlayer }: Pick<PlayerHost, 'getVideoPlayer'>) {
  const operations = getOperations(parts);
  const { player } = parts;
  const parkedOperations = getParkedOperations(parts);
  const keep = <Value extends object>(read: (state: PlayerState) => Value) => keepUntilChanged(player, read);
  const readParkedStatus = keep(getParkedStatus);

  const readValue = keep((state): PlayerValue => ({
    ...operations,
    ...getQueueFlags(state),
    ...getNeighbours(state),
    clipActivityStartId: state.clipActivityStartId,
    clipCaptureSessionId: state.clipCaptureSessionId,
    clipReview: state.clipReview,
    clipReviewBusy: state.clipReviewBusy,
    clipReviewError: state.clipReviewError,
    clipReviewMetadata: state.clipReviewMetadata,
    current: state.current,
    daiAlignment: state.daiAlignment,
    daiStatus: state.daiStatus,
    episodeQueue: getShownQueue(state),
    rate: state.rate,
    restoring: isRestoring(state),
    status: state.status,
    wantsToPlay: state.wantsToPlay,
    getVideoPlayer,
    youtubeAutoShowVersion: state.youtubeAutoShowVersion,
    youtubeShouldPlay: state.current?.mediaType === 'youtube' && state.wantsToPlay,
  }));

  return {
    subscribe: (listener: () => void) => player.subscribe(listener),
    readValue,
    readCommands: keep((): PlayerCommands => {
      const value = readValue();
      const fields = Object.fromEntries(COMMAND_FIELDS.map((name) => [name, value[name]]));
      return { ...fields, isLoaded: value.status.isLoaded } as PlayerCommands;
    }),
    readEpisodeValue: keep(({ parkedEpisode }): EpisodePlayerValue => {
      const value = readValue();
      if (value.current?.owner === 'episode') return value;
      return {
        ...value,
        ...parkedOperations,
        current: parkedEpisode?.item ?? null,
        rate: parkedEpisode?.rate ?? 1,
        status: readParkedStatus(),
        youtubeShouldPlay: false,
      };
    }),
    readPresence: keep((state): PlayerOverlayPresence => {
      const { account, clipReview, current, parkedEpisode } = state;
      const canPlay = account.userId !== null && !isRestoring(state);
      return {
        clipReviewVisible: clipReview !== null,
        episodePlayerVisible: current?.owner === 'episode' || parkedEpisode !== null || canPlay,
      };
    }),
  };
}

/** Computes the value once for each state. Gives the same object if no field has changed. */
function keepUntilChanged<Value extends object>(player: Player, read: (state: PlayerState) => Value): () => Value {
  let lastState: PlayerState | null = null;
  let kept: Value;
  return () => {
    const { state } = player;
    if (state === lastState) return kept;
    const value = read(state);
    if (!lastState || !shallow(kept, value)) kept = value;
    lastState = state;
    return kept;
  };
}

const isRestoring = ({ account, current, downloadsReady, restoredScope }: PlayerState): boolean =>
  !account.initialized || !downloadsReady || (current === null && (restoredScope ?? null) !== account.userId);

/** In a clip review the buttons reach skipped clips too. */
function getNeighbours(state: PlayerState) {
  const { clipReview } = state;
  if (clipReview && isClipOfReview(state)) {
    return {
      hasNext: getAdjacentClipIndex(clipReview, 1, 'any clip') !== null,
      hasPrevious: getAdjacentClipIndex(clipReview, -1, 'any clip') !== null,
    };
  }
  const { index, items } = getPlayListView(state);
  return { hasNext: index + 1 < items.length, hasPrevious: index > 0 };
}

const NOTHING_PARKED: PlaybackStatus = {
  currentTime: 0,
  duration: 0,
  playing: false,
  loading: false,
  isLoaded: false,
  didJustFinish: false,
  error: null,
};

const getParkedStatus = ({ parkedEpisode, preparing }: PlayerState): PlaybackStatus => ({
  ...(parkedEpisode?.status ?? NOTHING_PARKED),
  playing: false,
  loading: preparing?.owner === 'episode',
});

/** These functions never change. */
function getOperations({ clipReview, player, queue, recovery, transport }: PlayerParts) {
  const { start: _startQueue, learnEpisodeLink: _learnEpisodeLink, ...queueCommands } = queue;
  return {
    ...transport,
    ...queueCommands,
    beginChoice: player.beginChoice,
    prepare: player.prepare,
    retryCurrent: recovery.retryCurrent,
    startClipReview: clipReview.startClipReview,
    endClipReview: clipReview.endClipReview,
    dropReviewedClip: clipReview.dropReviewedClip,
  };
}

function getParkedOperations({ parked }: PlayerParts) {
  const { resumeParkedEpisode, seekBy, seekTo, setRate } = parked;
  const play = () => void resumeParkedEpisode().catch(() => {}); // shown by the parked status
  return { play, toggle: play, pause: () => {}, retryCurrent: resumeParkedEpisode, seekBy, seekTo, setRate };
}
