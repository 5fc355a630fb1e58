import { startWaitingClips } from './clips/makeClip';
import { endWaitingExports, sendClipAutomatically } from './exports/exportTasks';
import { fillSampleLibrary } from './samples/sampleLibrary';
import { World, type WorldSettings } from './world/world';

/** Creates a world with the sample library, and connects its events with the areas that react to them. */
export function openWorld(settings: WorldSettings, name = ''): World {
  const world = new World(settings, name);
  world.events.on('runEnded', (episode, succeeded) => {
    if (succeeded) startWaitingClips(world, episode);
    endWaitingExports(world, episode, succeeded);
  });
  world.events.on('clipFinished', (listener, clip) => sendClipAutomatically(world, listener, clip));
  fillSampleLibrary(world);
  return world;
}
