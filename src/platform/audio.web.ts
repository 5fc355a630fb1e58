import type { AudioSource } from 'expo-audio';
import type { AudioPlayerStatus, PhoneAudioPlayer } from './audio.types';
import { AUDIO_UNAVAILABLE_ERROR_TAG } from './audioFailures';
import { loadable } from './host';
import { loadedAudio } from './web/loadedAudio';

const LONGEST_QUESTION_MS = 3000;
const CHANGES = ['loadedmetadata', 'canplay', 'playing', 'waiting', 'pause', 'seeking', 'seeked', 'ratechange'];

/**
 * The phone's audio player, made from an audio element. The library's own browser player reports late and never says
 * that it buffers, that it failed, or that the browser refused to start.
 */
class BrowserAudioPlayer implements PhoneAudioPlayer {
  #media = new Audio();
  /** Of the player that goes on when this one, which only reads the length of a file, is removed. */
  #mediaBefore = loadedAudio.element;
  #listeners = new Set<(status: AudioPlayerStatus) => void>();
  #ticks: ReturnType<typeof setInterval>;
  #isWanted = false;
  #isStartBlocked = false;

  constructor(updateInterval: number) {
    this.#media.preload = 'auto';
    for (const name of CHANGES) this.#media.addEventListener(name, () => this.#tell());
    this.#media.addEventListener('ended', () => {
      this.#isWanted = false;
      this.#tell({ didJustFinish: true });
    });
    this.#media.addEventListener('error', () => void this.#tellFailure());
    this.#ticks = setInterval(() => {
      if (!this.#media.paused) this.#tell();
    }, updateInterval);
  }

  get currentStatus(): AudioPlayerStatus {
    const { currentTime, duration, ended, error, paused, readyState } = this.#media;
    const canGoOn = readyState >= HTMLMediaElement.HAVE_FUTURE_DATA;
    const hasSource = this.#media.hasAttribute('src') && !error;
    return {
      currentTime,
      duration: Number.isFinite(duration) ? duration : 0,
      isLoaded: readyState >= HTMLMediaElement.HAVE_METADATA,
      isBuffering: this.#isWanted && !canGoOn && !ended,
      playing: this.#isWanted && !paused && !ended,
      didJustFinish: false,
      playbackState: !hasSource ? 'idle' : ended ? 'ended' : canGoOn ? 'ready' : 'buffering',
      reasonForWaitingToPlay: this.#isStartBlocked ? 'autoplay-blocked' : '',
      error: null,
    };
  }

  addListener(_name: 'playbackStatusUpdate', listener: (status: AudioPlayerStatus) => void) {
    this.#listeners.add(listener);
    return { remove: () => void this.#listeners.delete(listener) };
  }

  replace(source: AudioSource) {
    const uri = source !== null && typeof source === 'object' ? source.uri : undefined;
    this.#isStartBlocked = false;
    loadedAudio.element = uri ? this.#media : null;
    if (uri) this.#media.src = loadable(uri);
    else this.#media.removeAttribute('src');
    this.#media.load();
  }

  play() {
    this.#isWanted = true;
    this.#isStartBlocked = false;
    this.#media.play().catch((refusal: DOMException) => {
      // Other refusals also arrive as an "error" event, or mean that the source has changed.
      if (refusal.name !== 'NotAllowedError') return;
      this.#isWanted = false;
      this.#isStartBlocked = true;
      this.#tell();
    });
  }

  pause() {
    this.#isWanted = false;
    this.#media.pause();
  }

  /** Before any data is loaded, the element only stores the start time, and no "seeked" follows. */
  seekTo(seconds: number) {
    const arrived = new Promise<void>((resolve) => {
      for (const name of ['seeked', 'emptied', 'error']) {
        this.#media.addEventListener(name, () => resolve(), { once: true });
      }
    });
    this.#media.currentTime = seconds;
    return this.#media.readyState >= HTMLMediaElement.HAVE_METADATA ? arrived : Promise.resolve();
  }

  /** A new source resets the rate to the default one, so both are set. */
  setPlaybackRate(rate: number) {
    this.#media.defaultPlaybackRate = this.#media.playbackRate = rate;
  }

  setActiveForLockScreen() {}
  clearLockScreenControls() {}

  remove() {
    clearInterval(this.#ticks);
    this.#listeners.clear();
    this.pause();
    this.replace(null);
    loadedAudio.element = this.#mediaBefore;
  }

  /** The element doesn't tell the HTTP status, so the host is asked again. */
  async #tellFailure() {
    this.#isWanted = false;
    const { error, src } = this.#media;
    const isGone = await fetch(src, { method: 'HEAD', signal: AbortSignal.timeout(LONGEST_QUESTION_MS) }).then(
      ({ status }) => status === 404 || status === 410,
      () => false,
    );
    if (this.#media.error !== error) return; // the source has changed meanwhile
    const message = error?.message || `Source error ${error?.code ?? ''}`;
    this.#tell({ error: isGone ? `${AUDIO_UNAVAILABLE_ERROR_TAG} ${message}` : message });
  }

  #tell(more?: Partial<AudioPlayerStatus>) {
    const status = { ...this.currentStatus, ...more };
    for (const listener of [...this.#listeners]) listener(status);
  }
}

export const openAudioPlayer = (updateInterval: number): PhoneAudioPlayer => new BrowserAudioPlayer(updateInterval);

/** A web page can't choose how it shares the speakers. */
export const prepareAudioSession = async () => {};
