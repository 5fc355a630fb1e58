import { SimulatedMedia } from './simulatedMedia';
import type { EngineSource, PlaybackEngine } from './PlaybackEngine';
import { createYoutubeEngine } from './youtubeEngine';

/** The YouTube engine with a page that plays, and the view's part: it loads what the engine is given. */
export function createYoutubeEngineWithPage(): PlaybackEngine {
  const engine = createYoutubeEngine();
  const media = new SimulatedMedia();
  let source: EngineSource | null = null;
  let isWanted = false;
  let load: ReturnType<typeof setTimeout>;
  const tell = (patch: Parameters<typeof engine.updateStatus>[1]) => engine.updateStatus(source?.id ?? '', patch);
  const run = (isRunning: boolean) => {
    media.run(isRunning);
    tell({ playing: isRunning, isLoaded: true });
  };
  media.onEnd = () => tell({ didJustFinish: true, playing: false });
  const ticks = setInterval(() => {
    if (media.isRunning) tell({ currentTime: media.currentTime });
  }, 10);
  engine.setController({
    play: () => (source && isMissing(source) ? begin(source) : run(true)),
    pause: () => run(false),
    seekTo: (seconds) => media.moveTo(seconds),
    setRate: (rate) => media.setRate(rate),
  });

  const isMissing = ({ uri }: EngineSource) => uri.includes('missing');
  const begin = (next: EngineSource) => {
    source = next;
    clearTimeout(load);
    media.run(false);
    load = setTimeout(() => {
      if (isMissing(next)) {
        tell({ error: 'YouTube playback failed', isLoaded: false, playing: false });
        return;
      }
      media.moveTo(next.startTime);
      tell({ duration: SimulatedMedia.LENGTH });
      run(isWanted);
    }, 15);
  };
  return {
    ...engine,
    load(source) {
      isWanted = false;
      engine.load(source);
      begin(source);
    },
    play() {
      isWanted = true;
      engine.play();
    },
    release() {
      clearInterval(ticks);
      clearTimeout(load);
      media.run(false);
    },
  };
}
