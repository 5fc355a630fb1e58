/*
 * Puts chosen episodes of the catalogue into fixed states of processing and translation, and
 * spreads the update times of all transcribed ones. The episodes must already be in the catalogue,
 * because a missing number makes find return undefined and the next access throws.
 */
import { RUN_PHASES } from '../catalogue/processingRun';
import { finishedTranslation } from '../catalogue/translationRun';
import { noise } from '../files/soundscape';
import { holdRun } from '../processing/startRun';
import type { World } from '../world/world';

const MINUTE = 60_000;

/** Processing runs and translations of the sample library: running, done and failed. */
export function setEpisodeStates(world: World) {
  const find = (seq: number) => world.catalogue.findBySeq(seq)!;
  for (const seq of [1106, 7002]) holdRun(world, find(seq), 0);
  for (const seq of [1107, 7003]) holdRun(world, find(seq), RUN_PHASES.failing); // that is 40 %
  for (const seq of [1125, 7004]) find(seq).run = { startedAt: null, elapsed: RUN_PHASES.failing, fails: true };

  find(1101).translations = {
    Korean: finishedTranslation,
    French: { startedAt: null, elapsed: 4200 },
    German: { startedAt: null, elapsed: 5000, fails: true },
  };
  // French has no start time until the clock is advanced. Then it gets the current time and keeps
  // its 4200 of elapsed time.
  world.clock.whenAdvanced(() => {
    find(1101).translations.French = { startedAt: world.clock.now(), elapsed: 4200 };
  });
  find(1102).translations = { Korean: finishedTranslation };
  find(1801).translations = { English: finishedTranslation };

  // The latest text is a few minutes old. The fortieth is some days old.
  [...world.catalogue.episodes.values()]
    .filter(({ record }) => record.Transcribed)
    .sort((a, b) => noise(3, a.record.Seq) - noise(3, b.record.Seq))
    .forEach(({ record }, index) => {
      // Each step makes the age 1.19 times longer: 4 minutes at index 0, about two and a half days
      // at index 39. From index 60 on it stays at about 95 days.
      record.UpdateTime = world.isoTime(-4 * MINUTE * 1.19 ** Math.min(index, 60));
    });
}
