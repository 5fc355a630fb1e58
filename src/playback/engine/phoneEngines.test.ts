import { until } from '../../../test/until';
import { createAudioEngine } from './audioEngine';
import type { EngineReport, EngineSource } from './PlaybackEngine';
import { SimulatedAudioPlayer } from './simulatedAudioPlayer';
import { SimulatedMedia } from './simulatedMedia';
import type { ReadSource, SimulatedMedia3Player } from './simulatedMedia3Player';
import { SimulatedVideoPlayer } from './simulatedVideoPlayer';
import { createVideoEngine } from './videoEngine';

/** What happens to a phone's player without the app: lock screen, headset, calls and the network. */

const source: EngineSource = {
  id: '1',
  uri: 'https://a.example.com/1.mp3',
  startTime: 0,
  rate: 1,
  duration: null,
  title: 'A recording',
  artist: 'Nobody',
  artworkUrl: null,
};
const stops: (() => void)[] = [];
afterEach(() => stops.splice(0).forEach((stop) => stop()));

function openAudio(readSource: ReadSource) {
  const player = new SimulatedAudioPlayer({ readSource });
  return { engine: createAudioEngine(player), media3: player.media3, tick: () => player.tick() };
}
function openVideo(readSource: ReadSource) {
  const player = new SimulatedVideoPlayer(readSource);
  return { engine: createVideoEngine(player), media3: player.media3, tick: () => player.tick() };
}

function playToEnd({ media }: SimulatedMedia3Player) {
  media.moveTo(SimulatedMedia.LENGTH);
  media.onEnd();
}

describe.each([
  { name: 'audio', open: openAudio },
  { name: 'video', open: openVideo },
])('$name', ({ open }) => {
  /** Plays from `startTime` on. Nothing can be read while `network.isOnline` is false. */
  async function play(startTime = 0) {
    const network = { isOnline: true };
    const phone = open((_uri, _isSeek, answer) => {
      const result = network.isOnline ? { duration: SimulatedMedia.LENGTH } : { error: 'Source error' };
      setTimeout(() => answer(result), 5);
    });
    const { engine } = phone;
    stops.push(() => engine.release());
    engine.load({ ...source, startTime });
    engine.play();
    await until(() => engine.getReport().isPlaying && engine.getReport().currentTime! > startTime);
    const is = (expected: Partial<EngineReport>) => {
      const names = Object.keys(expected) as (keyof EngineReport)[];
      return until(() => names.every((name) => engine.getReport()[name] === expected[name]));
    };
    return { ...phone, is, network };
  }

  test('after a failure, play on the headset is heard and reported', async () => {
    const { engine, is, media3 } = await play(3);
    media3.fail('Source error');
    await until(() => engine.getReport().error);
    media3.pressPlay();
    await until(() => media3.isPlaying && media3.currentPosition > 5);
    await is({ error: null, isPlaying: true });
    await until(() => media3.state === 'ended');
    await is({ hasFinished: true });
  });

  test('a move that fails for want of a network keeps its target', async () => {
    const { engine, is, network } = await play(2);
    network.isOnline = false;
    await engine.seek(8);
    await is({ currentTime: 8, isBuffering: true });
    await until(() => engine.getReport().error);
    await is({ currentTime: 8 });
  });

  test('after the end, play on the headset begins again', async () => {
    const { engine, is, media3 } = await play(11);
    await until(() => engine.getReport().hasFinished);
    media3.pressPlay();
    await until(() => media3.isPlaying);
    await is({ hasFinished: false, isPlaying: true });
  });

  test.each(['in the app', 'on the lock screen'])('moved back %s after the end, it stays silent', async (where) => {
    const { engine, is, media3 } = await play(11);
    await until(() => engine.getReport().hasFinished && !media3.playWhenReady);
    if (where === 'in the app') await engine.seek(4);
    else media3.seekTo(4);
    await until(() => media3.state === 'ready');
    expect(media3.isPlaying).toBe(false);
    await is({ isPlaying: false, currentTime: 4 });
  });

  test.each([
    { what: 'a failure', happen: (media3: SimulatedMedia3Player) => media3.fail('Source error') },
    { what: 'the end', happen: playToEnd },
  ])('an event that was sent just before $what does not look like a pause', async ({ happen }) => {
    const { engine, media3, tick } = await play(5);
    const reports: EngineReport[] = [];
    engine.subscribe(() => reports.push(engine.getReport()));
    tick();
    happen(media3);
    await until(() => reports.at(-1)?.error || reports.at(-1)?.hasFinished);
    const isPause = ({ error, hasFinished, isBuffering, isLoaded, isPlaying }: EngineReport) =>
      isLoaded && !isPlaying && !isBuffering && !hasFinished && error === null;
    expect(reports.filter(isPause)).toEqual([]);
  });

  test('a call silences it, and after the call it plays on', async () => {
    const { engine, is, media3 } = await play();
    media3.suppress(true);
    await is({ isPlaying: false, isLoaded: true });
    media3.suppress(false);
    await until(() => engine.getReport().isPlaying);
  });
});
