/*
 * Creates the listener's sample lists: episodes, podcasts and clips, among them an empty list and
 * two shared ones. Each template goes through createList and addToList, and its update time is set
 * afterwards. One list finally gets an entry that points to no episode. The ids of the lists are
 * fixed, and the update times are calculated from them.
 */
import { addToList, createList } from '../lists/editList';
import type { Listener } from '../world/listener';
import type { StoredList } from '../world/storedList';
import type { World } from '../world/world';

const DAY = 86_400_000;
const episodes = (...seqs: number[]) => seqs.map((seq) => `ep-${seq}`);

/**
 * The type decides what the items are: ep- ids for episodes, pod- ids for podcasts, and clip
 * numbers as strings for clips. A list without a shareId is not shared.
 */
interface SampleList extends Pick<StoredList, 'id' | 'name' | 'type' | 'icon'> {
  description?: string;
  shareId?: string;
  items: string[];
}

const morningShelf = episodes(
  1102,
  1201,
  1117,
  1301,
  1401,
  1801,
  1112,
  1127,
  1206,
  1409,
  1503,
  1138,
  1308,
  1203,
  1131,
  1414,
  1104,
  1106,
  1105,
  1108,
  1133,
  1802,
  3501,
);

const sampleLists: SampleList[] = [
  {
    id: 21,
    name: 'Morning Shelf',
    type: 'Episodes',
    icon: 'coffee',
    description: 'For the first cup. Nothing that shouts.',
    shareId: 'list-open',
    items: morningShelf,
  },
  { id: 22, name: 'Long Drives', type: 'Episodes', icon: 'car', items: [] },
  {
    id: 23,
    name: 'Sea Shows',
    type: 'Podcasts',
    icon: 'heart',
    description: 'Where I start when friends ask.',
    shareId: 'list-shows',
    items: ['pod-11', 'pod-12', 'pod-15'],
  },
  {
    id: 24,
    name: 'Best Moments',
    type: 'Clips',
    icon: 'star',
    items: [301, 302, 307, 321, 322, 323, 324, 325, 326, 327, 328, 329].map(String),
  },
  { id: 25, name: 'Rainy Sundays', type: 'Episodes', icon: 'sofa', items: episodes(1301, 1208, 1302, 1303) },
  { id: 26, name: 'With the Kids', type: 'Episodes', icon: 'tent', items: episodes(1507, 1112, 1133) },
  { id: 27, name: 'Learn Something', type: 'Episodes', icon: 'lightbulb', items: episodes(1101, 1130, 1505, 1129) },
  { id: 28, name: 'To Finish', type: 'Episodes', icon: 'umbrella', items: episodes(1117, 1206, 1409) },
  { id: 29, name: 'For the Workshop', type: 'Episodes', icon: 'microscope', items: episodes(1504, 1508, 1126, 1401) },
  { id: 30, name: 'Before Sleep', type: 'Episodes', icon: 'bed', items: episodes(1306, 3801, 4501, 1305, 1307) },
  { id: 31, name: 'Japanese Practice', type: 'Episodes', icon: 'book', items: episodes(1801, 1802, 1803, 1804) },
];

export function fillLists(world: World, listener: Listener) {
  // Goes through the templates backwards, so list 31 is created first and 21 last. The copy leaves
  // sampleLists in its order for the next call.
  for (const { items, shareId, ...text } of [...sampleLists].reverse()) {
    const list = createList(world, listener, { ...text, shareId: shareId ?? null, isShared: shareId !== undefined });
    addToList(world, listener, list, items);
    // List 21 was updated 8 hours ago, and each higher id is 1.7 days older, so list 31 is at 17
    // days and 8 hours. An id below 20 would give a time in the future.
    list.updatedAt = world.isoTime((21 - list.id) * 1.7 * DAY - DAY / 3);
  }
  // An episode that the service no longer has.
  const shelf = listener.lists.find(({ id }) => id === 21)!;
  // Goes in as the fifth entry, directly and without addToList. It carries its own title and
  // podcast name, since no catalogue record can supply them.
  shelf.entries.splice(4, 0, {
    id: world.createId(),
    item: 'ep-gone',
    title: 'The Boathouse Concert',
    podcastName: 'Evening Radio',
  });
}
