import { getPublishTime, type Podcast } from '../catalogue/catalogue';
import { createEpisodeRecord } from '../catalogue/episodeRecord';
import type { World } from '../world/world';

const FETCHING = 2000;
const DAY = 86_400_000;
const EARLIER = [
  ['Where It All Began', 'The pilot that we never dared to publish. Until today.'],
  ['Questions from the First Year', 'You asked, we looked it up, and in two cases we were wrong.'],
  ['A Very Short Episode', 'Four minutes. There was a bus.'],
  ['The One with the Thunder', 'Keep listening: it gets louder, and then it gets funny.'],
  ['Before We Had a Name', 'Two microphones, one blanket over our heads.'],
] as const;

/** Numbers that the sample library doesn't use: 60 for the newest episode, 61 and higher for earlier ones. */
const getSeq = ({ record }: Podcast, place: number) => record.Seq * 100 + place;

function publish(world: World, podcast: Podcast, place: number, published: number, title: string, notes: string) {
  const seq = getSeq(podcast, place);
  if (world.catalogue.findBySeq(seq)) return;
  const { mediaBase } = world.settings;
  const record = createEpisodeRecord({ seq, title, notes }, podcast.record, published, mediaBase);
  world.catalogue.addEpisode({ record: { ...record, Transcribed: false }, podcast, ownerId: podcast.ownerId });
}

/** Reads the feed. The first time, it adds one newer episode. */
export function fetchNewEpisode(world: World, podcast: Podcast) {
  world.clock.after(FETCHING, () => {
    const now = world.clock.now();
    publish(
      world,
      podcast,
      60,
      now,
      'Fresh from the Studio',
      'Recorded this morning and sent to you before the coffee was cold.',
    );
    podcast.record.LastPublishTime = new Date(now).toISOString();
  });
}

/** Reads older parts of the feed. The first time, it adds five earlier episodes. */
export function fetchEarlierEpisodes(world: World, podcast: Podcast, duration = FETCHING) {
  world.clock.after(duration, () => {
    const oldest = world.catalogue.getEpisodesOf(podcast.record.Id).at(-1);
    const before = oldest ? getPublishTime(oldest) : world.clock.now();
    EARLIER.forEach(([title, notes], index) =>
      publish(world, podcast, 61 + index, before - (index + 1) * 7 * DAY, title, notes),
    );
  });
}
