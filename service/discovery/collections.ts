/*
 * Holds the editorial collections as a constant list and turns them into the records that the
 * trending routes send. A collection stores episode numbers; covers and whole episodes are looked
 * up in the catalogue at each call, so replies follow its current content. The position in the
 * list gives a collection its number, which ties the order of the rows to the constants below and
 * to lookups by number.
 */
import type { CollectionRecord } from '@/core/client/records/lists';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import type { Catalogue } from '../catalogue/catalogue';

interface Collection {
  name: string;
  about: string | null;
  seqs: number[];
}

/**
 * The first row gets this number and the others count up from it, so 19 rows run from 51 to 69. A
 * row inserted before the end renumbers those after it and can move the special cases 53 and 55 to
 * other collections.
 */
const FIRST_SEQ = 51;
/** The order of the first can't be parsed. The second has no covers. */
const UNREADABLE = 53;
const WITHOUT_COVERS = 55;
const GONE_EPISODE = 1999;

const collections: Collection[] = [
  {
    name: 'Ten Minutes of Quiet',
    about: 'Short recordings for the walk home, the kettle and the last stop of the line.',
    seqs: [1117, 1209, 1307, 3801, 1124],
  },
  {
    name: 'Made by Hand',
    about: 'Nets, chairs, letters of lead: people who know what their fingers are doing.',
    seqs: [1126, 1401, 1504, 1126, GONE_EPISODE, 1121],
  },
  { name: 'Before Breakfast', about: 'Bakers, ferries and the first light on the water.', seqs: [1138, 1202, 1145] },
  { name: 'By the Sea', about: 'Everything we know about tides, and a lighthouse.', seqs: [1101, 1102, 1141, 1127] },
  { name: 'Listen in the Dark', about: null, seqs: [1308, 1507, 1302] },
  { name: 'A Good Argument', about: 'Two opinions, one table and nobody leaves early.', seqs: [1204, 1414, 1505] },
  {
    name: 'Letters and Ledgers',
    about: 'What people wrote down when nobody was looking.',
    seqs: [1102, 1411, 1123, 1406],
  },
  {
    name: 'Kitchen Table University',
    about: 'Learn one useful thing while the soup is on.',
    seqs: [1203, 1207, 1129, 1416],
  },
  { name: 'Rain Outside', about: 'Best with a blanket.', seqs: [1301, 4701, 1208] },
  {
    name: 'Small Museums',
    about: 'One room, one person and the thing they could not throw away.',
    seqs: [1136, 1408, 1412],
  },
  {
    name: 'Animals with Opinions',
    about: 'Gulls, bats, seals and an eel on a bridge.',
    seqs: [1112, 1507, 1133, 1128],
  },
  { name: 'Slow Travel', about: 'Night trains, ferries and the long way round.', seqs: [1303, 1110, 1803] },
  {
    name: 'For a Long Drive',
    about: 'Stories that last from one fuel station to the next.',
    seqs: [1305, 1134, 1206, 1302],
  },
  {
    name: 'Winter Cupboard',
    about: 'Marmalade, varnish and other things that smell of February.',
    seqs: [1205, 1111, 1210],
  },
  {
    name: 'Learn to Listen',
    about: 'Put on your headphones and let your ears do the looking.',
    seqs: [1130, 3301, 1801, 1106],
  },
  { name: 'Cities on Foot', about: 'What you notice at four kilometres an hour.', seqs: [1503, 1140, 1804] },
  {
    name: 'Second Lives',
    about: 'Boats, toasters and planks that got another chance.',
    seqs: [1113, 1508, 1131, 1416],
  },
  {
    name: 'Editor’s Choice: Spring',
    about: 'What we sent to our own friends this season.',
    seqs: [1103, 1306, 1501, 1805],
  },
  { name: 'Coming Soon', about: 'We are still listening.', seqs: [] },
];

/**
 * One less than the 19 rows above, so the list needs a second page.
 */
export const COLLECTION_PAGE = 18;

function toRecord({ name, about, seqs }: Collection, index: number, catalogue: Catalogue): CollectionRecord {
  const seq = FIRST_SEQ + index;
  // Numbers that the catalogue can't find and episodes without an image add nothing, because
  // flatMap drops the empty array. Repeats go before the cut to four, so they don't use up places.
  const covers = [...new Set(seqs.flatMap((episode) => catalogue.findBySeq(episode)?.record.Img ?? []))];
  return {
    Seq: seq,
    Name: name,
    Description: about,
    Covers: seq === WITHOUT_COVERS ? null : JSON.stringify(covers.slice(0, 4)),
    Episodes: seq === UNREADABLE ? 'in no order' : JSON.stringify(seqs),
  };
}

export const getCollections = (catalogue: Catalogue): CollectionRecord[] =>
  collections.map((collection, index) => toRecord(collection, index, catalogue));

export function getCollection(
  catalogue: Catalogue,
  seq: number,
): { collection: CollectionRecord; episodes: EpisodeRecord[] } | null {
  // Number 51 reads index 0. Numbers 50 and 70 read indexes -1 and 19, which hold nothing, so they
  // give null. Number 69 exists and gives a record with an empty episode list.
  const collection = collections[seq - FIRST_SEQ];
  if (!collection) return null;
  // The record keeps the raw numbers, while this list has no repeats. 'Made by Hand' has six
  // numbers with 1126 twice, so five are looked up, in their first order.
  const episodes = [...new Set(collection.seqs)].flatMap((episode) => catalogue.findBySeq(episode)?.record ?? []);
  return { collection: toRecord(collection, seq - FIRST_SEQ, catalogue), episodes };
}
