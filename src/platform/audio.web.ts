// expo-audio's browser player reports late (about every 265 ms), never buffers, forgets errors and hides a
// refused start. This one keeps the Android player's contract.
import { loadable } from './host';
import type { AudioMode, AudioPlayer, AudioPlayerOptions, AudioSource, AudioStatus } from 'expo-audio';

export async function setAudioModeAsync(_mode: Partial<AudioMode>) {}

class BrowserAudioPlayer {
  private media = new Audio();
  private listeners = new Set<(status: AudioStatus) => void>();
  private timer: ReturnType<typeof setInterval>;
  private wanted = false;
  private blocked = false;

  constructor(source: AudioSource, interval: number) {
    this.media.preload = 'auto';
    for (const name of ['loadedmetadata', 'canplay', 'playing', 'waiting', 'pause', 'seeked', 'ratechange'])
      this.media.addEventListener(name, () => this.tell());
    this.media.addEventListener('ended', () => {
      this.wanted = false;
      this.tell({ didJustFinish: true, playing: false });
    });
    this.media.addEventListener('error', () => {
      this.wanted = false;
      this.tell({
        error: this.media.error?.message || `Source error ${this.media.error?.code ?? ''}`,
      });
    });
    this.timer = setInterval(() => {
      if (this.currentStatus.playing) this.tell();
    }, interval);
    if (source) this.replace(source);
  }

  get currentStatus(): AudioStatus {
    const { media } = this,
      failed = media.error != null,
      ready = media.readyState >= 3;
    const isBuffering = this.wanted && !failed && !this.blocked && !ready && !media.ended,
      playing = isBuffering || (!media.paused && ready);
    return {
      id: 'browser',
      currentTime: media.currentTime,
      duration: Number.isFinite(media.duration) ? media.duration : 0,
      isLoaded: media.readyState >= 1,
      isBuffering,
      playing,
      didJustFinish: false,
      playbackState: failed || !media.src ? 'idle' : media.ended ? 'ended' : ready ? 'ready' : 'buffering',
      timeControlStatus: playing ? 'playing' : 'paused',
      reasonForWaitingToPlay: this.blocked ? 'autoplay-blocked' : '',
      playbackRate: media.playbackRate,
      shouldCorrectPitch: media.preservesPitch,
      mute: media.muted,
      loop: media.loop,
      isLive: false,
      currentOffsetFromLive: null,
      error: null,
    };
  }
  get playing() {
    return this.currentStatus.playing;
  }
  get isLoaded() {
    return this.currentStatus.isLoaded;
  }
  get isBuffering() {
    return this.currentStatus.isBuffering;
  }
  get currentTime() {
    return this.media.currentTime;
  }
  get duration() {
    return this.currentStatus.duration;
  }
  get playbackRate() {
    return this.media.playbackRate;
  }
  get volume() {
    return this.media.volume;
  }
  set volume(value: number) {
    this.media.volume = value;
  }

  private tell(changes?: Partial<AudioStatus>) {
    const status = { ...this.currentStatus, ...changes };
    for (const listener of this.listeners) listener(status);
  }
  addListener(_name: 'playbackStatusUpdate', listener: (status: AudioStatus) => void) {
    this.listeners.add(listener);
    return {
      remove: () => {
        this.listeners.delete(listener);
      },
    };
  }

  replace(source: AudioSource) {
    const uri = typeof source === 'string' ? source : source && typeof source === 'object' ? source.uri : undefined;
    this.blocked = false;
    if (uri) this.media.src = loadable(uri);
    else {
      this.wanted = false;
      this.media.removeAttribute('src');
    }
    this.media.load();
    if (this.wanted) this.play();
  }
  play() {
    this.wanted = true;
    this.blocked = false;
    if (this.media.ended) this.media.currentTime = 0;
    this.media.play().catch((error: DOMException) => {
      if (error.name === 'NotAllowedError') {
        this.wanted = false;
        this.blocked = true;
        this.tell();
      }
    });
  }
  pause() {
    this.wanted = false;
    this.blocked = false;
    this.media.pause();
  }
  seekTo(seconds: number) {
    const { media } = this;
    return new Promise<void>((resolve) => {
      const done = () => {
        media.removeEventListener('seeked', done);
        media.removeEventListener('emptied', done);
        resolve();
      };
      media.addEventListener('seeked', done);
      media.addEventListener('emptied', done);
      if (media.readyState >= 1) media.currentTime = seconds;
      else
        media.addEventListener(
          'loadedmetadata',
          () => {
            media.currentTime = seconds;
          },
          { once: true },
        );
    });
  }
  // load() puts the rate back to the default one, so both are set.
  setPlaybackRate(rate: number) {
    this.media.preservesPitch = true;
    this.media.defaultPlaybackRate = this.media.playbackRate = rate;
  }
  setActiveForLockScreen() {}
  updateLockScreenMetadata() {}
  clearLockScreenControls() {}
  remove() {
    clearInterval(this.timer);
    this.listeners.clear();
    this.replace(null);
  }
  release() {
    this.remove();
  }
}

export function createAudioPlayer(
  source: AudioSource = null,
  { updateInterval = 500 }: AudioPlayerOptions = {},
): AudioPlayer {
  return new BrowserAudioPlayer(source, updateInterval) as unknown as AudioPlayer;
}
