import { setTimeout } from 'node:timers';
import { SimulatedMedia } from './simulatedMedia';

type State = 'idle' | 'buffering' | 'ready' | 'ended';
type Info = {
  state: State;
  playWhenReady: boolean;
  /** Another app has the speakers for a moment. */
  isSuppressed: boolean;
  isLoading: boolean;
  error: string | null;
  uri: string | null;
};

export type Media3Listener = {
  onPositionDiscontinuity: (reason: 'remove' | 'seek', position: number) => void;
  onMediaItemTransition: () => void;
  onPlayerErrorChanged: (error: string | null) => void;
  onIsLoadingChanged: () => void;
  onPlaybackStateChanged: (state: State) => void;
  onPlayWhenReadyChanged: () => void;
  onIsPlayingChanged: (isPlaying: boolean) => void;
};

/** What the player needs of a recording: `SimulatedMedia`, or one that a test moves by hand. */
export type PlayedMedia = Pick<SimulatedMedia, 'currentTime' | 'moveTo' | 'onEnd' | 'run' | 'setRate'>;
/** Reads a new source, or reads on elsewhere after a seek. Answers with its length, or why it can't be read. */
export type ReadSource = (uri: string, isSeek: boolean, answer: (result: ReadResult) => void) => void;
type ReadResult = { duration: number } | { error: string };

/**
 * Media3's ExoPlayer with one source. Changes and their listeners have the order of `ExoPlayerImpl` 1.9: a command
 * shows at once, the player behind it follows later.
 *
 * - A seek empties the buffer for a moment, also while it is paused.
 * - After the end it still wants to play: when it is moved back, it sounds.
 * - After an error it is idle at its place. `prepare` reads the source again.
 */
export class SimulatedMedia3Player {
  #info: Info = { state: 'idle', playWhenReady: false, isSuppressed: false, isLoading: false, error: null, uri: null };
  #duration: number | null = null;
  /** Names the latest load or seek: answers to earlier ones are ignored. */
  #operation = 0;

  constructor(
    readonly listener: Media3Listener,
    public readSource: ReadSource = readSimulatedSource,
    readonly media: PlayedMedia = new SimulatedMedia(),
  ) {
    media.onEnd = () => this.#change({ state: 'ended' });
  }

  get state() {
    return this.#info.state;
  }
  get error() {
    return this.#info.error;
  }
  get playWhenReady() {
    return this.#info.playWhenReady;
  }
  get isPlaying() {
    return isPlaying(this.#info);
  }
  get currentPosition() {
    return this.media.currentTime;
  }
  get duration() {
    return this.#duration;
  }

  setMediaSource(uri: string | null) {
    const { state, uri: before } = this.#info;
    this.#operation++;
    this.#duration = null;
    this.media.run(false);
    this.media.moveTo(0);
    const next = state === 'idle' ? 'idle' : uri === null ? 'ended' : 'buffering';
    this.#change({ uri, state: next }, () => {
      if (before !== null) this.listener.onPositionDiscontinuity('remove', 0);
      this.listener.onMediaItemTransition();
    });
    if (next === 'buffering') this.#read(false);
  }
  prepare() {
    const { state, uri } = this.#info;
    if (state !== 'idle') return;
    this.#change({ error: null, state: uri === null ? 'ended' : 'buffering' });
    if (uri !== null) this.#read(false);
  }
  play = () => this.setPlayWhenReady(true);
  pause = () => this.setPlayWhenReady(false);
  setPlayWhenReady(playWhenReady: boolean) {
    this.#change({ playWhenReady });
  }
  seekTo(seconds: number) {
    const { state, uri } = this.#info;
    this.media.run(false);
    this.media.moveTo(seconds);
    const isMoved = uri !== null && (state === 'ready' || state === 'ended');
    this.#change({ state: isMoved ? 'buffering' : state }, () =>
      this.listener.onPositionDiscontinuity('seek', seconds),
    );
    if (isMoved) this.#read(true);
  }
  setRate(rate: number) {
    this.media.setRate(rate);
  }
  stop() {
    this.#operation++;
    this.#change({ state: 'idle', isLoading: false });
  }

  /** The play button of the lock screen, a headset or a car (`Util.handlePlayButtonAction`). */
  pressPlay() {
    if (this.state === 'idle') this.prepare();
    else if (this.state === 'ended') this.seekTo(0);
    this.play();
  }
  /** A call takes the speakers, or gives them back. */
  suppress(isSuppressed: boolean) {
    this.#change({ isSuppressed });
  }
  /** The buffer runs empty, and is filled again. */
  stall = () => this.#change({ state: 'buffering' });
  recover = () => this.#change({ state: 'ready' });
  /** The player stays at its place. */
  fail(error: string) {
    this.#operation++;
    this.#change({ error, state: 'idle', isLoading: false });
  }

  #read(isSeek: boolean) {
    const operation = ++this.#operation;
    this.#change({ isLoading: true });
    this.readSource(this.#info.uri!, isSeek, (result) => {
      if (operation !== this.#operation) return;
      if ('error' in result) {
        this.fail(result.error);
        return;
      }
      this.#duration = result.duration;
      if (this.currentPosition > result.duration) this.media.moveTo(result.duration);
      this.#change({ state: 'ready' });
      this.#change({ isLoading: false });
    });
  }

  /** The order of `ExoPlayerImpl.updatePlaybackInfo`. All listeners already see the new state. */
  #change(changes: Partial<Info>, tellOfSource = () => {}) {
    const before = this.#info;
    const now = { ...before, ...changes };
    this.#info = now;
    if (isPlaying(now) !== isPlaying(before)) this.media.run(isPlaying(now));
    tellOfSource();
    if (now.error !== before.error) this.listener.onPlayerErrorChanged(now.error);
    if (now.isLoading !== before.isLoading) this.listener.onIsLoadingChanged();
    if (now.state !== before.state) this.listener.onPlaybackStateChanged(now.state);
    if (now.playWhenReady !== before.playWhenReady) this.listener.onPlayWhenReadyChanged();
    if (isPlaying(now) !== isPlaying(before)) this.listener.onIsPlayingChanged(isPlaying(now));
  }
}

const isPlaying = ({ isSuppressed, playWhenReady, state }: Info) => state === 'ready' && playWhenReady && !isSuppressed;

/** Addresses with "missing" have no recording. */
export const readSimulatedSource: ReadSource = (uri, isSeek, answer) => {
  const result = uri.includes('missing') ? { error: 'Source error' } : { duration: SimulatedMedia.LENGTH };
  setTimeout(() => answer(result), isSeek ? 3 : 15);
};
