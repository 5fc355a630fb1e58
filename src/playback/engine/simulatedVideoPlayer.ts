import type { VideoPlayerEvents, VideoPlayerStatus, VideoSource } from 'expo-video';
import type { PhoneVideoPlayer } from '@/platform/video.types';
import { SimulatedMedia3Player, type ReadSource } from './simulatedMedia3Player';

/**
 * A phone's video player: expo-video (`VideoPlayer.kt`) on Media3. Events come late, it does what it is told a moment
 * later unless it is asked where it stands, and it calls itself idle at the end. A player without a source is at its
 * end, too.
 */
export class SimulatedVideoPlayer implements PhoneVideoPlayer {
  audioMixingMode = 'auto' as const;
  keepScreenOnWhilePlaying = true;
  preservesPitch = false;
  showNowPlayingNotification = false;
  staysActiveInBackground = false;
  timeUpdateEventInterval = 0;
  status: VideoPlayerStatus = 'idle';
  playing = false;
  duration = 0;
  readonly media3: SimulatedMedia3Player;
  #rate = 1;
  #listeners = new Map<string, Set<(event: never) => void>>();
  #waiting: (() => void)[] = [];
  #ticks = setInterval(() => this.tick(), 10);

  constructor(readSource?: ReadSource) {
    this.media3 = new SimulatedMedia3Player(
      {
        onPositionDiscontinuity: () => {},
        onMediaItemTransition: () => void (this.duration = 0),
        onPlayerErrorChanged: (error) => {
          if (error !== null) this.duration = 0;
          this.#turn(error === null ? this.#readStatus() : 'error', error);
        },
        onIsLoadingChanged: () => {},
        onPlaybackStateChanged: (state) => {
          if (state === 'idle' && this.media3.error !== null) return;
          if (state === 'ready') this.duration = this.media3.duration ?? 0;
          this.#turn(this.#readStatus());
        },
        onPlayWhenReadyChanged: () => {},
        onIsPlayingChanged: (isPlaying) => {
          const oldIsPlaying = this.playing;
          this.playing = isPlaying;
          this.#tell('playingChange', { isPlaying, oldIsPlaying });
        },
      },
      readSource,
    );
  }

  get currentTime() {
    this.#catchUp();
    return this.media3.currentPosition;
  }
  set currentTime(seconds) {
    this.#do(() => this.media3.seekTo(seconds));
  }
  get playbackRate() {
    return this.#rate;
  }
  set playbackRate(rate) {
    this.#rate = rate;
    this.#do(() => this.media3.setRate(rate));
  }

  play() {
    this.#do(this.media3.play);
  }
  pause() {
    this.#do(this.media3.pause);
  }
  async replaceAsync(source: VideoSource) {
    const { uri = null } = (source ?? {}) as { uri?: string };
    await new Promise<void>((resolve) => {
      this.#do(() => {
        this.media3.setMediaSource(uri);
        this.media3.prepare();
        resolve();
      });
    });
  }
  release() {
    clearInterval(this.#ticks);
    this.media3.stop();
    this.#listeners.clear();
  }

  /** Happens five times a second, also while it is paused. */
  tick() {
    this.#catchUp();
    const { currentPosition: currentTime } = this.media3;
    const unknown = { currentLiveTimestamp: null, currentOffsetFromLive: null, bufferedPosition: 0 };
    this.#tell('timeUpdate', { currentTime, ...unknown });
  }

  addListener<Name extends keyof VideoPlayerEvents>(name: Name, listener: VideoPlayerEvents[Name]) {
    const listeners = this.#listeners.get(name) ?? new Set();
    this.#listeners.set(name, listeners.add(listener));
    return { remove: () => void listeners.delete(listener) };
  }
  #do(command: () => void) {
    this.#waiting.push(command);
    setTimeout(() => this.#catchUp());
  }
  #catchUp() {
    for (const command of this.#waiting.splice(0)) command();
  }
  #readStatus(): VideoPlayerStatus {
    return ({ buffering: 'loading', ended: 'idle', idle: 'idle', ready: 'readyToPlay' } as const)[this.media3.state];
  }
  #turn(status: VideoPlayerStatus, error: string | null = null) {
    const oldStatus = this.status;
    this.status = status;
    if (error === null && this.media3.state === 'ended') this.#tell('playToEnd');
    if (status !== oldStatus)
      this.#tell('statusChange', { status, oldStatus, ...(error === null ? {} : { error: { message: error } }) });
  }
  #tell<Name extends keyof VideoPlayerEvents>(name: Name, ...payload: Parameters<VideoPlayerEvents[Name]>) {
    setTimeout(() => this.#listeners.get(name)?.forEach((listener) => listener((payload[0] ?? {}) as never)), 2);
  }
}
