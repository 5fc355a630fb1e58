import type { Episode } from '../catalogue/catalogue';
import { RUN_PHASES } from '../catalogue/processingRun';
import type { World } from '../world/world';

/** Processes an episode. Afterwards everybody can read it, and clips and exports that waited for it continue. */
export function startRun(world: World, episode: Episode, { fails = false, elapsed = 0 } = {}) {
  const run = { startedAt: world.clock.now(), elapsed, fails };
  episode.run = run;
  const plan = (phase: number, step: () => void) =>
    world.clock.after(phase - elapsed, () => {
      if (episode.run === run) step();
    });
  if (fails) {
    plan(RUN_PHASES.failing, () => world.events.emit('runEnded', episode, false));
    return;
  }
  plan(RUN_PHASES.done, () => {
    episode.record.Transcribed = true;
    episode.record.UpdateTime = world.isoTime();
    world.events.emit('runEnded', episode, true);
  });
  plan(RUN_PHASES.over, () => {
    episode.run = null;
  });
}

/** A run that stops until somebody advances the clock, to show this state in the app. */
export function holdRun(world: World, episode: Episode, elapsed: number) {
  episode.run = { startedAt: null, elapsed, fails: false };
  world.clock.whenAdvanced(() => startRun(world, episode, { elapsed }));
}
