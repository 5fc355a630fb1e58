/*
 * Fills a new world with sample data, changing its listeners and catalogue in place. The catalogue
 * is prepared first, then Mira's account is filled area by area, and Ines gets a long queue and
 * one connection. Times are shifts from the world's clock, so entries keep their age whenever a
 * world is opened.
 */
import { breakLinks } from '../media/deadLinks';
import type { World } from '../world/world';
import { fillAskHistory } from './askHistory';
import { fillClips } from './clips';
import { setEpisodeStates } from './episodeStates';
import { fillExports } from './exports';
import { fillFollows, fillListening, fillLongQueue } from './listening';
import { fillLists } from './lists';

/** The data of the sample accounts. Theo is new and has none. */
export function fillSampleLibrary(world: World) {
  const { mira, catalogue, settings } = world;
  breakLinks(catalogue, settings.mediaBase);
  setEpisodeStates(world);

  fillFollows(mira);
  fillListening(world, mira);
  fillClips(world, mira);
  fillLists(world, mira);
  fillExports(world, mira);
  fillAskHistory(world, mira);
  mira.account.accessTokens = [
    {
      Id: 1,
      Name: 'Command line',
      CreatedAt: world.isoTime(-40 * 86_400_000),
      Active: true,
      MaskedToken: 'snx_4b1d…90fe',
    },
    { Id: 2, Name: '', CreatedAt: world.isoTime(-300 * 86_400_000), Active: false, MaskedToken: 'snx_77aa…1c02' },
  ];

  // The `!` relies on the `World` constructor, which adds an account with this address.
  const ines = world.findByEmail('ines@example.com')!;
  fillLongQueue(world, ines);
  ines.connections = {
    notion: { hasAK: true, autoSendClips: false, config: null, meta: { workspace_name: 'Ines Faro’s desk' } },
  };
}
