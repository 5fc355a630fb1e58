import type { AudioSource } from 'expo-audio';
import type { AudioPlayerStatus, PhoneAudioPlayer } from '@/platform/audio.types';
import { SimulatedMedia } from './simulatedMedia';

/**
 * A phone's audio player with its habits: events come late, a status forgets errors and ends, an empty buffer counts as
 * not loaded, a new source plays on if the one before did, and it refuses to have none.
 */
export class SimulatedAudioPlayer implements PhoneAudioPlayer {
  #media = new SimulatedMedia();
  #listeners = new Set<(status: AudioPlayerStatus) => void>();
  #state: 'idle' | 'buffering' | 'ready' | 'ended' = 'idle';
  #isWanted = false;
  #load?: ReturnType<typeof setTimeout>;
  #ticks = setInterval(() => {
    if (this.#media.isRunning) this.#tell();
  }, 10);

  constructor() {
    this.#media.onEnd = () => {
      this.#state = 'ended';
      this.#tell({ didJustFinish: true, playing: false });
    };
  }

  get currentStatus(): AudioPlayerStatus {
    const isBuffering = this.#state === 'buffering';
    return {
      currentTime: this.#media.currentTime,
      didJustFinish: false,
      duration: this.#state === 'ready' || this.#state === 'ended' ? SimulatedMedia.LENGTH : 0,
      error: null,
      isBuffering,
      isLoaded: this.#state === 'ready' || this.#state === 'ended',
      playbackState: this.#state,
      playing: isBuffering ? this.#isWanted : this.#media.isRunning,
      reasonForWaitingToPlay: '',
    };
  }
  addListener(_name: string, listener: (status: AudioPlayerStatus) => void) {
    this.#listeners.add(listener);
    return { remove: () => void this.#listeners.delete(listener) };
  }
  replace(source: AudioSource) {
    if (source === null) throw new Error('Cannot convert null to a source');
    const { uri = '' } = source as { uri?: string };
    clearTimeout(this.#load);
    this.#media.run(false);
    this.#media.moveTo(0);
    this.#state = 'buffering';
    this.#load = setTimeout(() => {
      if (uri.includes('missing')) {
        this.#state = 'idle';
        this.#tell({ error: 'Source error' });
      } else {
        this.#state = 'ready';
        this.#media.run(this.#isWanted);
      }
      this.#tell();
    }, 15);
    this.#tell();
  }
  play() {
    this.#isWanted = true;
    if (this.#state === 'ready') this.#media.run(true);
    this.#tell();
  }
  pause() {
    this.#isWanted = false;
    this.#media.run(false);
    this.#tell();
  }
  async seekTo(seconds: number) {
    await Promise.resolve();
    this.#media.moveTo(seconds);
    if (this.#state === 'ended') this.#state = 'ready';
    this.#tell();
  }
  setPlaybackRate(rate: number) {
    this.#media.setRate(rate);
  }
  setActiveForLockScreen() {}
  clearLockScreenControls() {}
  remove() {
    clearInterval(this.#ticks);
    clearTimeout(this.#load);
    this.#media.run(false);
    this.#listeners.clear();
  }

  #tell(more?: Partial<AudioPlayerStatus>) {
    const status = { ...this.currentStatus, ...more };
    setTimeout(() => this.#listeners.forEach((listener) => listener(status)), 2);
  }
}
