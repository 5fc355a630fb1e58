import type { VideoPlayerEvents, VideoPlayerStatus, VideoSource } from 'expo-video';
import type { PhoneVideoPlayer } from '@/platform/video.types';
import { SimulatedMedia } from './simulatedMedia';

/**
 * A phone's video player with its habits: events come late, it does what it is told a moment later unless it is asked
 * where it stands, and it calls itself idle at the end.
 */
export class SimulatedVideoPlayer implements PhoneVideoPlayer {
  audioMixingMode = 'auto' as const;
  keepScreenOnWhilePlaying = true;
  preservesPitch = false;
  showNowPlayingNotification = false;
  staysActiveInBackground = false;
  timeUpdateEventInterval = 0;
  status: VideoPlayerStatus = 'idle';
  #media = new SimulatedMedia();
  #listeners = new Map<string, Set<(event: never) => void>>();
  #waiting: (() => void)[] = [];
  #isWanted = false;
  #load?: ReturnType<typeof setTimeout>;
  #ticks = setInterval(() => {
    this.#catchUp();
    const { currentTime } = this.#media;
    const time = { currentTime, currentLiveTimestamp: null, currentOffsetFromLive: null, bufferedPosition: 0 };
    if (this.playing) this.#tell('timeUpdate', time);
  }, 10);

  constructor() {
    this.#media.onEnd = () => {
      this.#tell('playToEnd');
      this.#turn('idle');
    };
  }

  get playing() {
    return this.#media.isRunning;
  }
  get duration() {
    return this.status === 'readyToPlay' || this.status === 'idle' ? SimulatedMedia.LENGTH : 0;
  }
  get currentTime() {
    this.#catchUp();
    return this.#media.currentTime;
  }
  set currentTime(seconds) {
    this.#do(() => {
      this.#media.moveTo(seconds);
      if (this.status === 'idle') this.#turn('readyToPlay');
    });
  }
  get playbackRate() {
    return this.#media.rate;
  }
  set playbackRate(rate) {
    this.#media.setRate(rate);
  }

  play() {
    this.#do(() => {
      this.#isWanted = true;
      this.#media.run(this.status === 'readyToPlay');
    });
  }
  pause() {
    this.#do(() => {
      this.#isWanted = false;
      this.#media.run(false);
    });
  }
  async replaceAsync(source: VideoSource) {
    this.#catchUp();
    clearTimeout(this.#load);
    this.#media.run(false);
    this.#media.moveTo(0);
    if (source === null) {
      this.#turn('idle');
      return;
    }
    const { uri = '' } = source as { uri?: string };
    this.#turn('loading');
    this.#load = setTimeout(() => {
      if (uri.includes('missing')) {
        this.#turn('error');
        return;
      }
      this.#turn('readyToPlay');
      this.#media.run(this.#isWanted);
    }, 15);
  }
  release() {
    clearInterval(this.#ticks);
    clearTimeout(this.#load);
    this.#media.run(false);
    this.#listeners.clear();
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
  #turn(status: VideoPlayerStatus) {
    const oldStatus = this.status;
    this.status = status;
    this.#tell('statusChange', { status, oldStatus });
  }
  #tell<Name extends keyof VideoPlayerEvents>(name: Name, ...payload: Parameters<VideoPlayerEvents[Name]>) {
    setTimeout(() => this.#listeners.get(name)?.forEach((listener) => listener((payload[0] ?? {}) as never)), 2);
  }
}
