// expo-video's browser player is silent without a mounted view and starts by itself on replace. This one owns
// its element and plays with or without a view, as on Android.
import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { loadable } from './host';
import type { VideoPlayer, VideoPlayerEvents, VideoSource, VideoViewProps } from 'expo-video';

type Name = 'playingChange' | 'statusChange' | 'timeUpdate' | 'sourceLoad' | 'playToEnd';

class BrowserVideoPlayer {
  readonly element = document.createElement('video');
  private listeners = new Map<string, Set<(payload?: any) => void>>();
  private timer?: ReturnType<typeof setInterval>;
  private interval = 0;
  status: 'idle' | 'loading' | 'readyToPlay' | 'error' = 'idle';
  staysActiveInBackground = false;
  showNowPlayingNotification = false;
  keepScreenOnWhilePlaying = true;
  audioMixingMode = 'auto';

  constructor(source: VideoSource) {
    const { element } = this;
    element.playsInline = true;
    element.preload = 'auto';
    element.style.cssText = 'width:100%;height:100%;display:block';
    this.park();
    element.addEventListener('play', () => this.emit('playingChange', { isPlaying: true }));
    element.addEventListener('pause', () => this.emit('playingChange', { isPlaying: false }));
    element.addEventListener('loadedmetadata', () =>
      this.emit('sourceLoad', {
        duration: element.duration,
        videoSource: null,
        availableVideoTracks: [],
        availableSubtitleTracks: [],
        availableAudioTracks: [],
      }),
    );
    element.addEventListener('canplay', () => this.turn('readyToPlay'));
    element.addEventListener('waiting', () => this.turn('loading'));
    element.addEventListener('ended', () => this.emit('playToEnd'));
    element.addEventListener('error', () => this.turn('error', { message: element.error?.message || 'Source error' }));
    if (source) void this.replaceAsync(source);
  }
  private emit(name: Name, payload?: unknown) {
    for (const listener of this.listeners.get(name) ?? []) listener(payload);
  }
  private turn(status: BrowserVideoPlayer['status'], error?: { message: string }) {
    if (status === this.status) return;
    const oldStatus = this.status;
    this.status = status;
    this.emit('statusChange', { status, oldStatus, error });
  }
  addListener<N extends keyof VideoPlayerEvents>(name: N, listener: VideoPlayerEvents[N]) {
    const set = this.listeners.get(name) ?? new Set();
    this.listeners.set(name, set);
    set.add(listener as any);
    return {
      remove: () => {
        set.delete(listener as any);
      },
    };
  }
  /** Off screen but in the document, where an element goes on playing. */
  park() {
    this.element.remove();
    const box =
      document.getElementById('parked-video') ??
      document.body.appendChild(Object.assign(document.createElement('div'), { id: 'parked-video', hidden: true }));
    box.append(this.element);
  }

  get playing() {
    return !this.element.paused;
  }
  get duration() {
    return Number.isFinite(this.element.duration) ? this.element.duration : 0;
  }
  get currentTime() {
    return this.element.currentTime;
  }
  set currentTime(value: number) {
    this.element.currentTime = value;
  }
  get playbackRate() {
    return this.element.playbackRate;
  }
  set playbackRate(value: number) {
    this.element.defaultPlaybackRate = this.element.playbackRate = value;
  }
  get preservesPitch() {
    return this.element.preservesPitch;
  }
  set preservesPitch(value: boolean) {
    this.element.preservesPitch = value;
  }
  get muted() {
    return this.element.muted;
  }
  set muted(value: boolean) {
    this.element.muted = value;
  }
  get loop() {
    return this.element.loop;
  }
  set loop(value: boolean) {
    this.element.loop = value;
  }
  get volume() {
    return this.element.volume;
  }
  set volume(value: number) {
    this.element.volume = value;
  }
  get timeUpdateEventInterval() {
    return this.interval;
  }
  set timeUpdateEventInterval(seconds: number) {
    clearInterval(this.timer);
    this.interval = seconds;
    if (seconds > 0)
      this.timer = setInterval(() => {
        if (this.playing)
          this.emit('timeUpdate', {
            currentTime: this.currentTime,
            currentLiveTimestamp: null,
            currentOffsetFromLive: null,
            bufferedPosition: -1,
          });
      }, seconds * 1000);
  }

  play() {
    this.element.play().catch(() => {});
  }
  pause() {
    this.element.pause();
  }
  seekBy(seconds: number) {
    this.element.currentTime += seconds;
  }
  async replaceAsync(source: VideoSource) {
    const { element } = this,
      uri = typeof source === 'string' ? source : source && typeof source === 'object' ? source.uri : undefined;
    this.element.pause();
    if (!uri) {
      element.removeAttribute('src');
      element.load();
      this.turn('idle');
      return;
    }
    this.turn('loading');
    await new Promise<void>((resolve) => {
      for (const name of ['loadedmetadata', 'error']) element.addEventListener(name, () => resolve(), { once: true });
      element.src = loadable(uri);
      element.load();
    });
  }
  release() {
    clearInterval(this.timer);
    this.listeners.clear();
    this.element.removeAttribute('src');
    this.element.load();
    this.element.remove();
  }
}

export function createVideoPlayer(source: VideoSource): VideoPlayer {
  return new BrowserVideoPlayer(source) as unknown as VideoPlayer;
}

export function VideoView({ player, contentFit = 'contain', nativeControls = true, style, ...rest }: VideoViewProps) {
  const box = useRef<any>(null);
  useLayoutEffect(() => {
    const own = player as unknown as BrowserVideoPlayer | undefined;
    if (!own?.element) return;
    own.element.style.objectFit = contentFit;
    own.element.controls = nativeControls;
    const host: HTMLElement = box.current;
    host.append(own.element); // moving it in one step keeps it playing
    return () => {
      if (own.element.parentElement === host) own.park();
    };
  }, [player, contentFit, nativeControls]);
  return <View {...(rest as object)} ref={box} style={style} />;
}
