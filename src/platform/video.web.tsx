/*
 * Lets the app drive a DOM video element through the interface of the phone's player. Calls such
 * as `play` and `replaceAsync` act on the element, and the element's own events come back to the
 * app through `#turn` and `#tell`. `VideoView` has no picture of its own: it borrows the player's
 * element while it is mounted and then gives it back to a hidden place in the document. `release`
 * comes last in the life of a player, since it drops the listeners, the timer and the source.
 */
import type { VideoPlayerEvents, VideoPlayerStatus, VideoSource } from 'expo-video';
import { useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { loadable } from './host';
import type { PhoneVideoPlayer, PhoneVideoViewProps } from './video.types';

/**
 * The phone's video player, made from a video element that also plays without a view. The library's own browser player
 * needs a view, and starts by itself with each new source.
 */
class BrowserVideoPlayer implements PhoneVideoPlayer {
  readonly element = document.createElement('video');
  status: VideoPlayerStatus = 'idle';
  staysActiveInBackground = false;
  showNowPlayingNotification = false;
  keepScreenOnWhilePlaying = true;
  audioMixingMode = 'auto' as const;
  #listeners = new Map<string, Set<(payload: never) => void>>();
  #ticks?: ReturnType<typeof setInterval>;
  #tickSeconds = 0;
  /**
   * Kept because the element knows just an address, while `sourceLoad` reports the source as the
   * app gave it.
   */
  #source: VideoSource = null;

  constructor() {
    const { element } = this;
    element.playsInline = true;
    element.preload = 'auto';
    element.style.cssText = 'width:100%;height:100%;display:block';
    this.park();
    element.addEventListener('playing', () => this.#tell('playingChange', { isPlaying: true }));
    element.addEventListener('pause', () => this.#tell('playingChange', { isPlaying: false }));
    element.addEventListener('loadedmetadata', () => this.#tellSource());
    element.addEventListener('canplay', () => this.#turn('readyToPlay'));
    element.addEventListener('waiting', () => this.#turn('loading'));
    element.addEventListener('ended', () => {
      this.#tell('playToEnd');
      this.#turn('idle'); // like the phone's player
    });
    element.addEventListener('error', () => this.#turn('error', element.error?.message || 'Source error'));
  }

  /** Moves the element to a hidden place. It must stay in the document to continue playing. */
  park() {
    // All players share this one hidden box; the first player creates it.
    const place =
      document.getElementById('parked-video') ??
      document.body.appendChild(Object.assign(document.createElement('div'), { id: 'parked-video', hidden: true }));
    place.append(this.element);
  }

  /** Shows the picture in `frame` until the returned function is called. */
  showIn(frame: HTMLElement, contentFit: string, controls: boolean): () => void {
    this.element.style.objectFit = contentFit;
    this.element.controls = controls;
    frame.append(this.element); // `append` moves it without stopping it
    return () => {
      // Another view may have taken the element before this cleanup runs. Parking it then would
      // empty the new view.
      if (this.element.parentElement === frame) this.park();
    };
  }

  get playing() {
    // An element that was told to play but still waits for data is not `paused`, so the status is
    // checked too.
    return !this.element.paused && !this.element.ended && this.status === 'readyToPlay';
  }
  get duration() {
    // The element's duration is NaN before the metadata has arrived and Infinity for a live
    // stream; both become 0.
    return Number.isFinite(this.element.duration) ? this.element.duration : 0;
  }
  get currentTime() {
    return this.element.currentTime;
  }
  set currentTime(seconds) {
    this.element.currentTime = seconds;
  }
  get playbackRate() {
    return this.element.playbackRate;
  }
  /** A new source resets the rate to the default one, so both are set. */
  set playbackRate(rate) {
    this.element.defaultPlaybackRate = this.element.playbackRate = rate;
  }
  get preservesPitch() {
    return this.element.preservesPitch;
  }
  set preservesPitch(preserves) {
    this.element.preservesPitch = preserves;
  }
  get timeUpdateEventInterval() {
    return this.#tickSeconds;
  }
  set timeUpdateEventInterval(seconds) {
    // Clears the old timer first, or two would tick side by side. An interval of 0.5 ticks each
    // 500 ms; 0 or less leaves the timer off.
    clearInterval(this.#ticks);
    this.#tickSeconds = seconds;
    if (seconds <= 0) return;
    this.#ticks = setInterval(() => {
      const { currentTime } = this;
      const time = { currentTime, currentLiveTimestamp: null, currentOffsetFromLive: null, bufferedPosition: -1 };
      if (this.playing) this.#tell('timeUpdate', time);
    }, seconds * 1000);
  }

  play() {
    this.element.play().catch(() => {}); // refused without a tap: the element stays paused
  }
  pause() {
    this.element.pause();
  }
  /**
   * The promise resolves as soon as loading has begun. `sourceLoad` and `statusChange` tell later
   * how it went.
   */
  async replaceAsync(source: VideoSource) {
    this.#source = source;
    // Just an object with a `uri` loads something. Other sources, such as null, empty the player
    // and turn it idle.
    const uri = source !== null && typeof source === 'object' ? source.uri : undefined;
    this.element.pause();
    if (uri) this.element.src = loadable(uri);
    else this.element.removeAttribute('src');
    // Removing the attribute alone would keep the old media loaded; `load` makes the element drop
    // it.
    this.element.load();
    this.#turn(uri ? 'loading' : 'idle');
  }
  release() {
    clearInterval(this.#ticks);
    // Cleared before the source goes, so that listeners hear nothing of the unloading.
    this.#listeners.clear();
    this.element.removeAttribute('src');
    this.element.load();
    this.element.remove();
  }

  addListener<Name extends keyof VideoPlayerEvents>(name: Name, listener: VideoPlayerEvents[Name]) {
    // A set holds the same function once: added twice, it is called once, and the first `remove`
    // ends it.
    const listeners = this.#listeners.get(name) ?? new Set();
    this.#listeners.set(name, listeners.add(listener));
    return { remove: () => void listeners.delete(listener) };
  }
  #tell<Name extends keyof VideoPlayerEvents>(name: Name, ...payload: Parameters<VideoPlayerEvents[Name]>) {
    // Goes through a copy, so that a listener may add or remove listeners during the call.
    for (const listener of [...(this.#listeners.get(name) ?? [])]) listener(payload[0] as never);
  }
  #turn(status: VideoPlayerStatus, message?: string) {
    const oldStatus = this.status;
    // Several element events can lead to the same status, such as repeated `canplay`; listeners
    // hear of real changes only.
    if (status === oldStatus) return;
    this.status = status;
    this.#tell('statusChange', { status, oldStatus, error: message ? { message } : undefined });
  }
  #tellSource() {
    const tracks = { availableVideoTracks: [], availableSubtitleTracks: [], availableAudioTracks: [] };
    this.#tell('sourceLoad', { ...tracks, videoSource: this.#source, duration: this.duration });
  }
}

export const openVideoPlayer = (): PhoneVideoPlayer => new BrowserVideoPlayer();

export function VideoView({
  contentFit = 'contain',
  nativeControls = true,
  player,
  ref,
  ...props
}: PhoneVideoViewProps) {
  const frame = useRef<View>(null);
  useImperativeHandle(ref, () => ({
    enterFullscreen: () => (frame.current as unknown as HTMLElement).requestFullscreen(),
  }));
  useLayoutEffect(() => {
    if (!(player instanceof BrowserVideoPlayer)) return;
    // The returned function becomes the effect's cleanup. A changed fit parks the element and
    // shows it again before the browser paints.
    return player.showIn(frame.current as unknown as HTMLElement, contentFit, nativeControls);
  }, [player, contentFit, nativeControls]);
  return <View {...(props as object)} ref={frame} />;
}
