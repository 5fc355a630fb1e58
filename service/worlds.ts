import { openWorld } from './openWorld';
import type { World, WorldSettings } from './world/world';

const MAIN_WORLD = '';
const FORGOTTEN_AFTER = 15 * 60_000;

/** Gives each name a world of its own, made when it is first asked for and dropped when nobody asks any more. */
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
    /** A fresh sample library. Sessions stay valid, since nobody keeps them here. */
    reset: (name = MAIN_WORLD) => void enter(name, openWorld(settings, name)),
  };
}

export type Worlds = ReturnType<typeof createWorlds>;
