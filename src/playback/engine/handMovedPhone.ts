import { createAudioEngine } from './audioEngine';
import type { EngineSource } from './PlaybackEngine';
import { SimulatedAudioPlayer } from './simulatedAudioPlayer';
import type { SimulatedMedia3Player } from './simulatedMedia3Player';

export type HandMovedPhone = ReturnType<typeof createHandMovedPhone>;

/**
 * The audio engine on a phone's player, for tests that move the recording themselves. It takes the same steps as
 * `createFakeEngine`, but the engine's reports come from what the phone does.
 */
export function createHandMovedPhone() {
  /** What the phone still has to do: answers of the network, and events on their way to the engine. */
  const work: (() => void)[] = [];
  const add = (task: () => void) => {
    work.push(task);
    setImmediate(settle);
  };
  const settle = () => {
    for (let task = work.shift(); task; task = work.shift()) task();
  };
  let source: EngineSource | null = null;
  let length = 600;
  let answerLoad = () => {};
  const media = {
    currentTime: 0,
    moveTo: (seconds: number) => void (media.currentTime = seconds),
    onEnd: () => {},
    run: () => {},
    setRate: () => {},
  };
  const phone = new SimulatedAudioPlayer({
    media,
    deliver: add,
    readSource(_uri, isSeek, answer) {
      if (isSeek) add(() => answer({ duration: length }));
      else answerLoad = () => answer({ duration: length });
    },
  });
  const engine = createAudioEngine(phone);
  return {
    ...engine,
    /** For what happens without the app: lock screen, headset, calls and failures. */
    outside(act: (media3: SimulatedMedia3Player) => void) {
      settle();
      act(phone.media3);
      settle();
    },
    load(next: EngineSource) {
      source = next;
      engine.load(next);
    },
    unload() {
      source = null;
      engine.unload();
    },
    getSource: () => source,
    becomeReady(duration = 600) {
      length = duration;
      answerLoad();
      answerLoad = () => {};
      settle();
    },
    playTo(seconds: number) {
      settle();
      media.moveTo(seconds);
      phone.tick();
      settle();
    },
    finish() {
      settle();
      media.moveTo(length);
      media.onEnd();
      settle();
    },
    fail(error: string) {
      settle();
      phone.media3.fail(error);
      settle();
    },
  };
}
