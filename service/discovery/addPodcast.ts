import { getCoverAddress } from '../catalogue/episodeRecord';
import type { Podcast } from '../catalogue/catalogue';
import { fetchEarlierEpisodes } from '../podcasts/feedUpdates';
import type { World } from '../world/world';

const FIRST_NEW_SEQ = 101;
/** The app opens the podcast's page a second after it was added. */
const FIRST_FETCHING = 500;

/** Adds a podcast that the service doesn't know yet. Its episodes follow within a second. */
export function addPodcast(
  world: World,
  { name, owner, genre = '' }: { name: string; owner: string; genre?: string },
  ownerId: string | null = null,
): Podcast {
  let seq = FIRST_NEW_SEQ;
  while (world.catalogue.podcasts.has(`pod-${seq}`)) seq++;
  const podcast = world.catalogue.addPodcast(
    {
      Id: `pod-${seq}`,
      Seq: seq,
      Name: name,
      Description: `<p>${name} is new here. Its earlier episodes arrive as they are found.</p>`,
      LargeImg: getCoverAddress(world.settings.mediaBase, seq),
      Source: null,
      Owner: owner,
      Genre: genre,
      Url: null,
      LastPublishTime: world.isoTime(),
    },
    ownerId,
  );
  fetchEarlierEpisodes(world, podcast, FIRST_FETCHING);
  return podcast;
}
