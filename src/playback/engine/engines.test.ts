import { createAudioEngine } from './audioEngine';
import { engineCases } from './engineCases';
import { createEngineOnFirstUse } from './engineOnFirstUse';
import { createFakeEngine } from './fakeEngine';
import type { EngineSource, PlaybackEngine } from './PlaybackEngine';
import { SimulatedAudioPlayer } from './simulatedAudioPlayer';
import { SimulatedMedia } from './simulatedMedia';
import { SimulatedVideoPlayer } from './simulatedVideoPlayer';
import { createYoutubeEngineWithPage } from './simulatedYoutubePage';
import { createVideoEngine } from './videoEngine';

const sources = { first: 'https://a.example.com/1.mp3', second: 'https://a.example.com/2.mp3', missing: 'missing' };

describe.each([
  { name: 'phone audio', open: () => createAudioEngine(new SimulatedAudioPlayer()) },
  { name: 'phone video', open: () => createEngineOnFirstUse(() => createVideoEngine(new SimulatedVideoPlayer())) },
  { name: 'YouTube page', open: createYoutubeEngineWithPage },
  { name: 'fake', open: openPlayingFake },
])('$name', ({ open }) => {
  test.each(engineCases)('$name', async ({ run }) => {
    const engine = open();
    try {
      await run({ engine, ...sources });
    } finally {
      engine.release();
    }
  });
});

/** The fake of the player's tests, with a recording that plays the phone's part. */
function openPlayingFake(): PlaybackEngine {
  const fake = createFakeEngine();
  const media = new SimulatedMedia();
  let load: ReturnType<typeof setTimeout>;
  const begin = (source: EngineSource) => {
    clearTimeout(load);
    media.run(false);
    load = setTimeout(() => {
      if (source.uri === sources.missing) {
        fake.fail('Source error');
        return;
      }
      media.moveTo(source.startTime);
      media.setRate(source.rate);
      fake.becomeReady(SimulatedMedia.LENGTH);
      media.run(fake.getReport().isPlaying);
    }, 15);
  };
  media.onEnd = fake.finish;
  const ticks = setInterval(() => {
    if (media.isRunning) fake.playTo(media.currentTime);
  }, 10);
  return {
    ...fake,
    load(source) {
      fake.load(source);
      begin(source);
    },
    unload() {
      clearTimeout(load);
      media.run(false);
      fake.unload();
    },
    play() {
      const hasFailed = fake.getReport().error !== null;
      fake.play();
      if (hasFailed) begin(fake.getSource()!);
      else media.run(fake.getReport().isPlaying);
    },
    pause() {
      fake.pause();
      media.run(false);
    },
    async seek(seconds) {
      media.moveTo(seconds);
      await fake.seek(seconds);
    },
    setRate: (rate) => media.setRate(rate),
    release() {
      clearInterval(ticks);
      clearTimeout(load);
      media.run(false);
    },
  };
}
