import { openWorld } from './openWorld';
import type { World, WorldSettings } from './world/world';

const MAIN_WORLD = '';
const FORGOTTEN_AFTER = 15 * 60_000;

/** One world for each name. It is created at its first request, and removed when requests stop. */
export function createWorlds(settings: WorldSettings) {
  const worlds = new Map<string, { world: World; usedAt: number }>();

  const drop = () => {
    for (const [name, { usedAt }] of worlds) {
      if (name !== MAIN_WORLD && Date.now() - usedAt > FORGOTTEN_AFTER) worlds.delete(name);
    }
  };
  const enter = (name: string, world: World) => {
    drop();
    worlds.set(name, { world, usedAt: Date.now() });
    return world;
  };
  return {
    get: (name = MAIN_WORLD): World => {
      const known = worlds.get(name);
      if (!known) return enter(name, openWorld(settings, name));
      known.usedAt = Date.now();
      return known.world;
    },
    /** Starts again with a new sample library. Sessions stay valid, since the service doesn't store them. */
    reset: (name = MAIN_WORLD) => void enter(name, openWorld(settings, name)),
  };
}

export type Worlds = ReturnType<typeof createWorlds>;
