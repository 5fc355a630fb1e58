import { createAudioEngine } from './audioEngine';
import { engineCases } from './engineCases';
import { SimulatedAudioPlayer } from './simulatedAudioPlayer';
import { SimulatedVideoPlayer } from './simulatedVideoPlayer';
import { createYoutubeEngineWithPage } from './simulatedYoutubePage';
import { createVideoEngine } from './videoEngine';

const sources = { first: 'https://a.example.com/1.mp3', second: 'https://a.example.com/2.mp3', missing: 'missing' };

describe.each([
  { name: 'phone audio', open: () => createAudioEngine(new SimulatedAudioPlayer()) },
  { name: 'phone video', open: () => createVideoEngine(new SimulatedVideoPlayer()) },
  { name: 'YouTube page', open: createYoutubeEngineWithPage },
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
