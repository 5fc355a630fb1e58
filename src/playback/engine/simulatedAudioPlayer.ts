import { clearInterval, setInterval, setTimeout } from 'node:timers';
import type { AudioSource } from 'expo-audio';
import type { AudioPlayerStatus, PhoneAudioPlayer } from '@/platform/audio.types';
import { SimulatedMedia3Player, type PlayedMedia, type ReadSource } from './simulatedMedia3Player';

type Phone = {
  media?: PlayedMedia;
  readSource?: ReadSource;
  deliver?: (event: () => void) => void;
  /** Milliseconds between two reports while it plays. */
  updateInterval?: number;
};

/**
 * A phone's audio player: expo-audio (`AudioPlayer.kt`) on Media3, with our patch. Events carry the status of their
 * moment and come late. An empty buffer counts as not loaded. Seeks and speeds wait for the phone's main thread, other
 * calls make it catch up.
 */
export class SimulatedAudioPlayer implements PhoneAudioPlayer {
  readonly media3: SimulatedMedia3Player;
  #deliver: (event: () => void) => void;
  #listeners = new Set<(status: AudioPlayerStatus) => void>();
  #waiting: (() => void)[] = [];
  #hasEnded = false;
  #ticks: NodeJS.Timeout;

  constructor({ deliver = (event) => void setTimeout(event, 2), media, readSource, updateInterval = 10 }: Phone = {}) {
    this.#deliver = deliver;
    this.#ticks = setInterval(() => this.tick(), updateInterval).unref();
    this.media3 = new SimulatedMedia3Player(
      {
        onPositionDiscontinuity: (reason, currentTime) => void (reason === 'seek' && this.#send({ currentTime })),
        onMediaItemTransition: () => this.#send(),
        onPlayerErrorChanged: (error) => void (error !== null && this.#send({ error })),
        onIsLoadingChanged: () => this.#send(),
        onPlaybackStateChanged: (playbackState) => {
          const justEnded = playbackState === 'ended' && !this.#hasEnded;
          this.#hasEnded = playbackState === 'ended';
          this.#send(justEnded ? { didJustFinish: true, playing: false } : {});
        },
        onPlayWhenReadyChanged: () => void (this.media3.state === 'buffering' && this.#send()),
        onIsPlayingChanged: (playing) => {
          const isPassing = !playing && (this.media3.state === 'ended' || this.media3.state === 'buffering');
          if (!isPassing) this.#send({ playing });
        },
      },
      readSource,
      media,
    );
  }

  get currentStatus(): AudioPlayerStatus {
    return this.#runOnMain(() => this.#readStatus());
  }
  addListener(_name: string, listener: (status: AudioPlayerStatus) => void) {
    this.#listeners.add(listener);
    return { remove: () => void this.#listeners.delete(listener) };
  }
  replace(source: AudioSource) {
    const { uri = null } = (source ?? {}) as { uri?: string };
    this.#runOnMain(() => {
      const wasPlaying = this.media3.isPlaying;
      if (uri === null) this.media3.stop();
      this.#hasEnded = false;
      this.media3.setMediaSource(uri);
      if (uri === null) return;
      this.media3.prepare();
      this.#send();
      if (wasPlaying) this.media3.play();
    });
  }
  play() {
    this.#runOnMain(() => this.media3.play());
  }
  pause() {
    this.#runOnMain(() => this.media3.pause());
  }
  seekTo(seconds: number) {
    return new Promise<void>((resolve) => {
      this.#post(() => {
        this.media3.seekTo(seconds);
        resolve();
      });
    });
  }
  setPlaybackRate(rate: number) {
    this.#post(() => this.media3.setRate(rate));
  }
  setActiveForLockScreen() {}
  clearLockScreenControls() {}
  remove() {
    clearInterval(this.#ticks);
    this.media3.stop();
    this.#listeners.clear();
  }

  tick() {
    this.#catchUp();
    if (this.media3.isPlaying) this.#send();
  }

  #readStatus(): AudioPlayerStatus {
    const { currentPosition, duration, isPlaying, playWhenReady, state } = this.media3;
    return {
      currentTime: currentPosition,
      didJustFinish: false,
      duration: duration ?? 0,
      error: null,
      isBuffering: state === 'buffering',
      isLoaded: state === 'ready' || state === 'ended',
      playbackState: state,
      playing: state === 'buffering' ? playWhenReady : isPlaying,
      reasonForWaitingToPlay: '',
    };
  }
  #send(more?: Partial<AudioPlayerStatus>) {
    const status = { ...this.#readStatus(), ...more };
    this.#deliver(() => this.#listeners.forEach((listener) => listener(status)));
  }
  #post(task: () => void) {
    this.#waiting.push(task);
    setTimeout(() => this.#catchUp());
  }
  #runOnMain<Result>(task: () => Result): Result {
    this.#catchUp();
    return task();
  }
  #catchUp() {
    for (const task of this.#waiting.splice(0)) task();
  }
}
