import type { EngineReport, EngineSource, PlaybackEngine } from './PlaybackEngine';

/** An engine, and what it is to play. The two recordings last ten seconds or more; the third isn't there. */
type EngineRig = { engine: PlaybackEngine; first: string; second: string; missing: string };

type EngineCase = { name: string; run: (rig: EngineRig) => Promise<void> };

/**
 * What every engine must do, whatever plays behind it. The same cases run in Node on simulated players, and in the
 * browser on real ones.
 */
export const engineCases: EngineCase[] = [
  {
    name: 'knows nothing until its source is ready, and is silent until told to play',
    async run({ engine, first }) {
      engine.load(sourceOf(first));
      expectReport(engine, { isLoaded: false, isPlaying: false, hasFinished: false, error: null });
      await until(engine, ({ isLoaded }) => isLoaded);
      expectReport(engine, { isPlaying: false, currentTime: 0 });
      expect((engine.getReport().duration ?? 0) >= 10, 'a duration');
    },
  },
  {
    name: 'plays and pauses',
    async run({ engine, first }) {
      engine.load(sourceOf(first));
      await until(engine, ({ isLoaded }) => isLoaded);
      engine.play();
      await until(engine, ({ currentTime, isPlaying }) => isPlaying && currentTime! > 0.3);
      engine.pause();
      expectReport(engine, { isPlaying: false });
      const { currentTime } = engine.getReport();
      await settle();
      expect(isNear(engine, currentTime!), 'to stand still');
    },
  },
  {
    name: 'remembers to play when told before the source is ready, and begins at its start time',
    async run({ engine, first }) {
      const times: (number | null)[] = [];
      const stop = engine.subscribe(() => times.push(engine.getReport().currentTime));
      engine.load(sourceOf(first, { startTime: 5 }));
      engine.play();
      await until(engine, ({ isPlaying }) => isPlaying);
      stop();
      expect(
        times.every((time) => time === null || time >= 4.9),
        `no time before the start in ${times.join()}`,
      );
    },
  },
  {
    name: 'stands at once where it is moved to, and stays there',
    async run({ engine, first }) {
      engine.load(sourceOf(first));
      await until(engine, ({ isLoaded }) => isLoaded);
      const moves = [engine.seek(3), engine.seek(7)];
      expectReport(engine, { currentTime: 7 });
      await Promise.all(moves);
      await settle();
      expect(isNear(engine, 7), 'to be at 7 s');
    },
  },
  {
    name: 'says that it has finished until it is moved',
    async run({ engine, first }) {
      engine.load(sourceOf(first));
      await until(engine, ({ isLoaded }) => isLoaded);
      await engine.seek(engine.getReport().duration! - 0.5);
      engine.play();
      await until(engine, ({ hasFinished }) => hasFinished);
      await settle();
      expectReport(engine, { hasFinished: true, isPlaying: false, isLoaded: true });
      await engine.seek(0);
      engine.play();
      await until(engine, ({ hasFinished, isPlaying }) => isPlaying && !hasFinished);
    },
  },
  {
    name: 'keeps an error until it is told to play again, or to play something else',
    async run({ engine, first, missing }) {
      engine.load(sourceOf(missing));
      await until(engine, ({ error }) => error !== null);
      await settle();
      expect(engine.getReport().error !== null, 'the error to stay');
      engine.play();
      expectReport(engine, { error: null });
      await until(engine, ({ error }) => error !== null);
      engine.load(sourceOf(first));
      expectReport(engine, { error: null });
      await until(engine, ({ isLoaded }) => isLoaded);
    },
  },
  {
    name: 'shows nothing of the source before, and does not go on playing',
    async run({ engine, first, second }) {
      engine.load(sourceOf(first, { startTime: 5 }));
      engine.play();
      await until(engine, ({ isPlaying }) => isPlaying);
      const seen: EngineReport[] = [];
      engine.load(sourceOf(second));
      const stop = engine.subscribe(() => seen.push(engine.getReport()));
      await until(engine, ({ isLoaded }) => isLoaded);
      await settle();
      stop();
      expectReport(engine, { isPlaying: false, currentTime: 0 });
      expect(
        seen.every(({ currentTime, isPlaying }) => !isPlaying && !currentTime),
        'no time or sound of the one before',
      );
    },
  },
  {
    name: 'plays the last of several sources that come quickly',
    async run({ engine, first, second }) {
      const places = [1, 2, 3, 4];
      for (const startTime of places) {
        engine.load(sourceOf(startTime % 2 ? second : first, { startTime }));
        engine.play();
      }
      await until(engine, ({ isPlaying }) => isPlaying);
      const { currentTime } = engine.getReport();
      expect(currentTime! >= 3.9 && currentTime! < 9, `to play from 4 s on, not at ${currentTime} s`);
    },
  },
  {
    name: 'plays faster when told to, also after a change of source',
    async run({ engine, first, second }) {
      engine.load(sourceOf(first));
      engine.play();
      const normal = await measureSpeed(engine);
      engine.setRate(3.5);
      const fast = await measureSpeed(engine);
      engine.load(sourceOf(second, { rate: 3.5 }));
      engine.play();
      const fastAgain = await measureSpeed(engine);
      expect(Math.min(fast, fastAgain) > 2 * normal, `three and a half times ${normal}, not ${fast} and ${fastAgain}`);
    },
  },
  {
    name: 'forgets everything when it is unloaded',
    async run({ engine, first }) {
      engine.load(sourceOf(first));
      engine.play();
      await until(engine, ({ isPlaying }) => isPlaying);
      engine.unload();
      expectReport(engine, { isLoaded: false, isPlaying: false, currentTime: null, duration: null });
      engine.play();
      await settle();
      expectReport(engine, { isLoaded: false, isPlaying: false });
    },
  },
];

const sourceOf = (uri: string, more: Partial<EngineSource> = {}): EngineSource => ({
  id: uri,
  uri,
  startTime: 0,
  rate: 1,
  duration: null,
  title: 'A recording',
  artist: 'Nobody',
  artworkUrl: null,
  ...more,
});

const isNear = (engine: PlaybackEngine, time: number) => Math.abs((engine.getReport().currentTime ?? -9) - time) < 0.3;

function expect(holds: boolean, what: string) {
  if (!holds) throw new Error(`Expected ${what}`);
}

function expectReport(engine: PlaybackEngine, expected: Partial<EngineReport>) {
  const report = engine.getReport();
  for (const name of Object.keys(expected) as (keyof EngineReport)[]) {
    expect(Object.is(report[name], expected[name]), `${name} ${expected[name]}, not ${report[name]}`);
  }
}

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
/** Long enough for late events to come in; what is checked afterwards has held all along. */
const settle = () => wait(150);

async function until(engine: PlaybackEngine, holds: (report: EngineReport) => boolean) {
  const deadline = Date.now() + 15_000;
  while (!holds(engine.getReport())) {
    if (Date.now() > deadline) throw new Error(`Still ${JSON.stringify(engine.getReport())} for ${String(holds)}`);
    await wait(5);
  }
}

/** Seconds of the recording for each second that passes, as the reports tell it: only in their moment are they true. */
async function measureSpeed(engine: PlaybackEngine): Promise<number> {
  await until(engine, ({ isPlaying }) => isPlaying);
  const heard: { time: number; at: number }[] = [];
  const stop = engine.subscribe(() => heard.push({ time: engine.getReport().currentTime!, at: performance.now() }));
  await until(engine, () => heard.length > 0 && heard.at(-1)!.time > heard[0]!.time + 0.7);
  stop();
  const [first, last] = [heard[0]!, heard.at(-1)!];
  return ((last.time - first.time) * 1000) / (last.at - first.at);
}
