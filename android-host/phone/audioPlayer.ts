import { clearInterval, setInterval, setTimeout } from 'node:timers';
import { SharedObject } from '../script/nativeModules';

/** Plays ten minutes of silence in real time, with the events of the audio library's native player. */
export class AudioPlayer extends SharedObject {
  static #nextId = 1;
  id = String(AudioPlayer.#nextId++);
  isLoaded = false;
  isBuffering = false;
  isAudioSamplingSupported = false;
  duration = 600;
  muted = false;
  loop = false;
  volume = 1;
  shouldCorrectPitch = true;
  playbackRate = 1;
  /** The position at the last start, stop, seek or change of rate. */
  #position = 0;
  #playingSince: number | null = null;
  #hasEnded = false;
  #updates?: NodeJS.Timeout;
  #updateInterval: number;

  constructor(source: unknown, updateInterval: number) {
    super();
    this.#updateInterval = updateInterval;
    if (source) this.replace();
  }

  get playing() {
    return this.#playingSince !== null;
  }
  get paused() {
    return !this.playing;
  }
  get currentTime() {
    const played = this.#playingSince === null ? 0 : ((Date.now() - this.#playingSince) / 1000) * this.playbackRate;
    return Math.min(this.duration, this.#position + played);
  }
  get currentStatus() {
    return {
      id: this.id,
      currentTime: this.currentTime,
      duration: this.isLoaded ? this.duration : 0,
      playing: this.playing,
      isLoaded: this.isLoaded,
      isBuffering: false,
      didJustFinish: false,
      playbackRate: this.playbackRate,
      mute: this.muted,
      loop: this.loop,
      playbackState: this.#hasEnded ? 'ended' : this.isLoaded ? 'ready' : 'idle',
      timeControlStatus: this.playing ? 'playing' : 'paused',
      reasonForWaitingToPlay: null,
      shouldCorrectPitch: true,
      isLive: false,
      currentOffsetFromLive: null,
      error: null,
    };
  }

  replace() {
    this.#settle(0);
    this.isLoaded = false;
    setTimeout(() => {
      this.isLoaded = true;
      this.#tell();
    }, 20).unref();
  }
  play() {
    if (this.playing) return;
    this.#playingSince = Date.now();
    this.#tell();
    this.#updates = setInterval(() => {
      if (this.currentTime < this.duration) return this.#tell();
      this.#hasEnded = true;
      this.pause();
      this.#tell({ didJustFinish: true });
    }, this.#updateInterval).unref();
  }
  pause() {
    if (this.#hasEnded && !this.playing) return;
    this.#settle(this.currentTime);
    this.#playingSince = null;
    clearInterval(this.#updates);
    this.#tell();
  }
  async seekTo(seconds: number) {
    this.#settle(seconds);
    this.#tell();
  }
  setPlaybackRate(rate: number) {
    this.#settle(this.currentTime);
    this.playbackRate = rate;
    this.#tell();
  }
  remove() {
    clearInterval(this.#updates);
  }

  #settle(position: number) {
    if (position < this.duration) this.#hasEnded = false;
    this.#position = position;
    if (this.playing) this.#playingSince = Date.now();
  }
  #tell(more?: object) {
    this.emit('playbackStatusUpdate', { ...this.currentStatus, ...more });
  }
}
