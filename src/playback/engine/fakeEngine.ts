import { EMPTY_REPORT, type EngineReport, type EngineSource, type PlaybackEngine } from './PlaybackEngine';
import { createReportListeners } from './reportListeners';

/** An engine for tests of the player: it does what it is told, and the test plays the part of the phone. */
export function createFakeEngine() {
  const listeners = createReportListeners();
  let source: EngineSource | null = null;
  let isWanted = false;
  let report = EMPTY_REPORT;
  const commands: string[] = [];

  const show = (changes: Partial<EngineReport>) => {
    report = { ...report, ...changes };
    listeners.tell();
  };
  const run = (command: string) => void commands.push(command);

  const engine = {
    load(next: EngineSource) {
      run(`load ${next.uri}`);
      source = next;
      isWanted = false;
      report = EMPTY_REPORT;
      listeners.tell();
    },
    unload() {
      if (source) run('unload');
      source = null;
      isWanted = false;
      report = EMPTY_REPORT;
      listeners.tell();
    },
    play() {
      run('play');
      if (source && report.error !== null) report = EMPTY_REPORT;
      isWanted = source !== null;
      show({ isPlaying: report.isLoaded && isWanted });
    },
    pause() {
      run('pause');
      isWanted = false;
      show({ isPlaying: false });
    },
    async seek(seconds: number) {
      run(`seek ${seconds}`);
      show({ currentTime: seconds, hasFinished: false });
    },
    setRate: (rate: number) => run(`rate ${rate}`),
    getReport: () => report,
    subscribe: listeners.subscribe,
    release: () => run('release'),
  } satisfies PlaybackEngine;

  return {
    ...engine,
    /** Every command since the start, or since they were last taken. */
    takeCommands: () => commands.splice(0),
    getSource: () => source,
    /** The source is there: it stands at its start, and sounds if it was asked to. */
    becomeReady: (duration = 600) =>
      show({ isLoaded: true, isPlaying: isWanted, isBuffering: false, currentTime: source?.startTime ?? 0, duration }),
    playTo: (seconds: number) => show({ currentTime: seconds }),
    finish: () => show({ isPlaying: false, hasFinished: true, currentTime: report.duration }),
    fail: (error: unknown) => show({ ...EMPTY_REPORT, currentTime: report.currentTime, error }),
    show,
  };
}
