import type { YoutubeController, YoutubeStatus } from '../engine/youtubeEngine';
import type { PlaybackItem } from '../playbackItem';
import { effectivePlaybackRate } from '../playbackRates';
import { parseYoutubeProxyMessage, type YoutubeProxyCommand, type YoutubeProxyEvent } from './youtubeProxyMessages';

/** How often in a row the page is loaded again after its process has ended. */
const YOUTUBE_RELOAD_LIMIT = 2;

/** What the player wants of the page. */
export type YoutubeWish = { item: PlaybackItem; rate: number; shouldPlay: boolean };
/** The web view that shows the page. */
export type YoutubeFrame = { reload: () => void; send: (command: YoutubeProxyCommand) => void };
type StatusListener = (itemId: string, patch: Partial<YoutubeStatus>) => void;

/** Plays YouTube episodes on the service's page. Sends it commands, and turns its events into statuses. */
export function createYoutubePage(first: YoutubeWish) {
  let wish = first;
  let frame: YoutubeFrame | null = null;
  let listener: StatusListener = () => {};
  let hasLoaded = false;
  /** Whether the page was last told to play. */
  let isTold = false;
  let durationAskedFor: string | null = null;
  let lastPosition: { itemId: string; time: number } | null = null;
  let resumeAt: number | null = null;
  let losses = 0;
  let isReloadDue = false;

  const send = (command: YoutubeProxyCommand) => frame?.send(command);
  const tell = (patch: Partial<YoutubeStatus>) => listener(wish.item.id, patch);

  const load = (loadOnly: boolean, time?: number) => {
    const { episodeId, uri } = wish.item;
    isTold = !loadOnly;
    if (!episodeId) {
      tell({ error: 'YouTube Episode ID is unavailable', isLoaded: false, playing: false });
      return;
    }
    const audio = { episodeId, linkType: 'youtube', src: uri } as const;
    send({ type: 'play', data: { audio, loadOnly, ...(time === undefined ? {} : { time }) } });
  };

  const controller: YoutubeController = {
    play: () => load(false),
    pause() {
      isTold = false;
      send({ type: 'pause' });
    },
    seekTo: (seconds) => send({ type: 'seek', data: { seconds } }),
    setRate: (rate) =>
      send({ type: 'changePlaybackRate', data: { playbackRate: effectivePlaybackRate(rate, 'youtube') } }),
  };

  const handle = (event: YoutubeProxyEvent) => {
    switch (event.type) {
      case 'ready':
        return tell({ error: null, isLoaded: true });
      case 'stateChange': {
        const { data: state } = event;
        tell({
          error: state === 'error' ? 'YouTube playback failed' : null,
          isLoaded: state === 'playing' || state === 'pause',
          playing: state === 'playing',
        });
        if (state === 'waiting' || state === 'error' || durationAskedFor === wish.item.id) return;
        durationAskedFor = wish.item.id;
        return send({ type: 'getDuration' });
      }
      case 'timeUpdate':
      case 'seeked': {
        const currentTime = Math.max(0, event.data);
        lastPosition = { itemId: wish.item.id, time: currentTime };
        if (event.type === 'timeUpdate') losses = 0;
        return tell({ currentTime, didJustFinish: false });
      }
      case 'getDuration-response':
        if (event.data > 0) return tell({ duration: event.data });
        durationAskedFor = null; // not known yet: the next start or pause asks again
        return;
      case 'playComplete':
        return tell({ didJustFinish: true, playing: false });
      case 'error':
        return tell({ error: `YouTube playback failed (${event.data})`, isLoaded: false, playing: false });
      case 'updateCurrentPlayingInfo':
        if (event.data.episodeId !== wish.item.episodeId) tell({ playing: false });
    }
  };

  const takeItem = () => {
    losses = 0;
    resumeAt = null;
    if (isReloadDue) {
      isReloadDue = false;
      frame?.reload();
      return;
    }
    if (!hasLoaded) return;
    durationAskedFor = null;
    const { initialTime: currentTime, duration } = wish.item;
    const empty = { didJustFinish: false, error: null, isLoaded: false, playing: false };
    tell({ ...empty, currentTime, duration: duration ?? 0 });
    load(!wish.shouldPlay, currentTime);
  };

  return {
    controller,
    attach(next: YoutubeFrame | null) {
      frame = next;
    },
    listen(next: StatusListener) {
      listener = next;
    },
    want(next: YoutubeWish) {
      const before = wish;
      wish = next;
      if (next.item !== before.item) takeItem();
      else if (hasLoaded && next.shouldPlay !== isTold) controller[next.shouldPlay ? 'play' : 'pause']();
      if (hasLoaded && next.rate !== before.rate) controller.setRate(next.rate);
    },
    /** The view is being removed. */
    leave() {
      controller.pause();
      tell({ playing: false });
    },
    handleLoad() {
      hasLoaded = true;
      durationAskedFor = null;
      controller.setRate(wish.rate);
      const time = resumeAt ?? wish.item.initialTime;
      resumeAt = null;
      load(!wish.shouldPlay, time);
    },
    handleMessage(raw: string) {
      const event = parseYoutubeProxyMessage(raw);
      if (event) handle(event);
    },
    handleError: (error: Error) => tell({ error, isLoaded: false, playing: false }),
    /** The phone has ended the page's process, because of a crash or to free memory. */
    handleProcessGone() {
      hasLoaded = false;
      if (losses >= YOUTUBE_RELOAD_LIMIT) {
        isReloadDue = true;
        tell({ error: 'The YouTube player stopped unexpectedly', isLoaded: false, playing: false });
        return;
      }
      losses++;
      resumeAt = lastPosition?.itemId === wish.item.id ? lastPosition.time : null;
      tell({ error: null, isLoaded: false, playing: false });
      frame?.reload();
    },
  };
}
