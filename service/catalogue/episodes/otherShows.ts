/*
 * Holds sample episodes as plain arrays, one for each of several shows and one for single uploads.
 * The seq numbers tie an episode to its show in podcasts.ts: the show's number times 100 plus the
 * place in the list, so the third episode of show 12 is 1203. Two of the arrays are built from
 * pairs of title and notes when the module loads, so there the position alone decides the number.
 * Importers share these arrays, so code that wants another order must sort a copy.
 */
import type { SampleEpisode } from '../sampleEpisode';

/**
 * Belongs to show 12, so the numbers run from 1201 to 1212 without a gap. The last entry says in
 * its notes that it is the first episode, so a higher number here does not mean a later episode.
 * Keep that entry at the end if you add others, or its notes no longer fit its place.
 */
export const slowKitchen: SampleEpisode[] = [
  {
    seq: 1201,
    title: 'Onions, Forty Minutes',
    notes: 'Most recipes say ten. Ruth stirs, waits, and shows what the other thirty are for.',
  },
  {
    seq: 1202,
    title: 'Bread That Waits for You',
    notes:
      'A dough for people with jobs: five minutes in the evening, five in the morning, and a long cold night between.',
  },
  {
    seq: 1203,
    title: 'The Stock Pot',
    notes: 'Bones, peels, patience. Why the best soup of the week begins with what you nearly threw away.',
  },
  {
    seq: 1204,
    title: 'Beans Without Soaking',
    notes: 'An old argument settled with four pots, one timer and a table of hungry neighbours.',
  },
  {
    seq: 1205,
    title: 'Marmalade Season',
    notes: 'Three weeks in January when the oranges are bitter enough. Bring a sharp knife and somebody to talk to.',
  },
  {
    seq: 1206,
    title: 'A Pan for Life',
    notes: 'How to buy one pan, season it once and leave it to your grandchildren.',
  },
  {
    seq: 1207,
    title: 'Salt Early, Salt Often',
    notes: 'The same carrot, salted at four different moments. You will taste it through the loudspeaker.',
  },
  {
    seq: 1208,
    title: 'The Sunday Stew',
    notes: 'It needs three hours and hardly any of them are yours. With a letter from a lighthouse cook.',
  },
  { seq: 1209, title: 'Pickles for Beginners', notes: 'Water, salt, time, and the courage to leave a jar alone.' },
  {
    seq: 1210,
    title: 'Tomatoes in Winter',
    notes: 'You can’t have them. Unless you spent one hot afternoon in August as we did.',
  },
  {
    seq: 1211,
    title: 'Rice, Properly',
    notes: 'Rinse, rest, don’t lift the lid. Three grandmothers, three methods, one silence while we eat.',
  },
  {
    seq: 1212,
    title: 'Why We Cook Slowly',
    notes: 'The first episode: what a low flame does to food, and what waiting does to a conversation.',
  },
];

/**
 * Belongs to show 13, whose rhythm is 14 days: nine episodes have eight gaps between them, which
 * makes 112 days from one end to the other. The last entry states its own Duration because its
 * notes promise three hours without a break. Change the two together, or the text and the length
 * of the recording contradict each other.
 */
export const nightTrain: SampleEpisode[] = [
  {
    seq: 1301,
    title: 'The Sleeping Car to Trieste',
    notes: 'A conductor finds the same book in compartment nine every Thursday. Somebody is reading it backwards.',
  },
  {
    seq: 1302,
    title: 'Snow on the Line',
    notes: 'Stuck for eleven hours between two stations, forty strangers elect a mayor.',
  },
  {
    seq: 1303,
    title: 'The Woman with Two Tickets',
    notes: 'One for herself, one for the empty seat beside her. The story of a promise and a window.',
  },
  {
    seq: 1304,
    title: 'Border Control',
    notes: 'At half past three a young officer opens a suitcase full of clocks, all of them right.',
  },
  {
    seq: 1305,
    title: 'The Dining Car Closes at Ten',
    notes: 'The last dinner of a retiring cook, and a guest who has not paid since 1979.',
  },
  {
    seq: 1306,
    title: 'A Song for the Signalman',
    notes: 'Every night a train whistles two notes at the same cottage. One night there is a third.',
  },
  {
    seq: 1307,
    title: 'Lost Property',
    notes: 'Umbrellas, a trumpet, a wedding cake. The clerk who returns everything has lost something, too.',
  },
  {
    seq: 1308,
    title: 'Platform Zero',
    notes: 'It isn’t on the departure board, and the train that leaves from it is never late.',
  },
  {
    seq: 1309,
    title: 'The Whole Line',
    notes: 'Three hours without a break: one train, two voices, and a story at each of 284 stops.',
    record: { Duration: '3:00:04' },
  },
];

/**
 * Pairs of title and notes, in that order; both are strings, so the compiler can't notice a
 * swapped pair. The tuple type does make it refuse a pair with a missing or a third text. The
 * position of a pair becomes the number of its episode, so a new pair belongs at the end: put in
 * the middle, it would shift the number of each episode after it.
 */
const paperTitles: [string, string][] = [
  ['The Last Typesetter', 'Lead letters, read backwards, at the speed of speech.'],
  ['A Notebook a Year', 'She has kept fifty-two of them and has never opened one again.'],
  ['Iron Gall', 'Oak galls, rust and rain: the ink that wrote Europe, and that eats it.'],
  ['Margins', 'What readers wrote beside the text, and why librarians stopped minding.'],
  ['The Weight of Paper', 'Eighty grams, two hundred grams, and how your thumb knows the difference.'],
  ['Postcards Never Sent', 'A drawer from a flat in Lyon, and nineteen greetings from nowhere.'],
  ['How to Fold a Map', 'There is a right way. Nobody has ever done it in a car.'],
  ['Pencils', 'Graphite from one valley, cedar from one forest, and a very small sharpener.'],
  ['The Sign Painter', 'A steady hand, one breath a stroke, and shop windows that outlive the shops.'],
  ['Blotting Paper', 'Everything you signed, the other way round.'],
  ['Letters to a Landlord', 'Thirty years of polite rage, typed in triplicate.'],
  ['Watermarks', 'Hold the page against the light and the papermaker waves at you.'],
  ['Handwriting at School', 'Loops, lines and left-handers. What we lose when we stop teaching it.'],
  ['The Comma', 'A small hook, hung into a sentence so that it can breathe.'],
  ['Printing at Home', 'A potato, a spoon and a surprisingly good poster.'],
  ['Secondhand', 'Names on first pages, pressed flowers, a train ticket from 1961.'],
  ['The Index Maker', 'She reads every book twice and remembers it in alphabetical order.'],
  ['Blue-Black', 'One colour, eleven makers, and a laboratory that opens only on Tuesdays.'],
  ['A Book Without Words', 'How a bookbinder tells a story with thread.'],
  ['Page One', 'An empty sheet and what to do about it.'],
];
/**
 * Turns the position into the number for show 14: index 0 gives 1401, and the twentieth pair,
 * index 19, gives 1420. The show's numbers would run into those of show 15 only after 100 pairs,
 * as index 100 gives 1501. No entry gets a record part here; an episode that needs one has to be
 * written out as in the other lists.
 */
export const paperAndInk: SampleEpisode[] = paperTitles.map(([title, notes], index) => ({
  seq: 1401 + index,
  title,
  notes,
}));

/**
 * Belongs to show 15 and counts from 1501 to 1508. Episode 1502 is the only one in this list that
 * states Transcribed as false, which makes it the sample for a show whose episodes are not all in
 * the same state. Clip requests depend on that field: without a transcript they are refused,
 * unless the caller agrees to wait for the episode.
 */
export const openWindow: SampleEpisode[] = [
  {
    seq: 1501,
    title: 'Small Bridges',
    notes:
      'An engineer who builds only footbridges explains why the short ones are the hardest. Recorded at the open window, with the street below.',
  },
  {
    seq: 1502,
    title: 'Rain on the Roof',
    notes: 'A roofer, a drummer and a meteorologist listen to the same shower.',
    record: { Transcribed: false },
  },
  {
    seq: 1503,
    title: 'Cities for Walking',
    notes: 'What happens to a street when you take away one lane and add eleven chairs.',
  },
  {
    seq: 1504,
    title: 'The Shape of a Chair',
    notes: 'Four legs, one back, five thousand years. Why a good one is still news.',
  },
  {
    seq: 1505,
    title: 'Learning to Juggle at Sixty',
    notes: 'Three balls, six weeks and a brain scan before and after.',
  },
  {
    seq: 1506,
    title: 'A Garden on the Fire Escape',
    notes: 'Tomatoes on the fourth floor, beans up to the sixth, and a very patient neighbour.',
  },
  {
    seq: 1507,
    title: 'How Bats Hear a Room',
    notes: 'Turn off the light, click your tongue, and meet your own kitchen.',
  },
  {
    seq: 1508,
    title: 'The Repair Café',
    notes: 'Forty toasters a month, a waiting list for sewing machines, and cake.',
  },
];

/**
 * Belongs to show 16. With that show's rhythm of 40 days, the three episodes span 80 days. Two
 * titles contain characters outside ASCII, the curved apostrophe in 1601 and the ö in 1602. Code
 * that compares titles exactly must use the same characters, since a straight apostrophe does not
 * equal the curved one.
 */
export const familyTape: SampleEpisode[] = [
  {
    seq: 1601,
    title: 'Grandmother’s Recipes',
    notes: 'Recorded at the kitchen table on Easter Monday. She never measures anything, so listen for the spoon.',
  },
  {
    seq: 1602,
    title: 'The Move to Malmö',
    notes: 'Father tells how the piano came up the stairs, and why it never came down again.',
  },
  { seq: 1603, title: 'Aunt Signe Sings', notes: 'Two songs, one of them with all the verses.' },
];

/**
 * Belongs to show 18, so the numbers start at 1801; there is no list for 17 because that show has
 * no episodes. Titles and notes are Japanese and have no spaces between words. Code that splits
 * text at spaces therefore gets a whole note as one piece, and a line can break only between
 * characters.
 */
export const morningWalk: SampleEpisode[] = [
  {
    seq: 1801,
    title: '海の音',
    notes:
      '夜明け前の海岸を歩きながら、波の音に耳をすませます。漁師の佐藤さんに、潮の匂いで天気を知る方法を教わりました。',
  },
  { seq: 1802, title: '豆腐屋の朝', notes: '午前四時、湯気の立つ店先から一日が始まります。' },
  { seq: 1803, title: '坂の多い町', notes: '百三段の石段を上りながら、町の人に会いに行きます。' },
  { seq: 1804, title: '雨の日の商店街', notes: '傘をさして歩くと、いつもの店が少し違って見えます。' },
  { seq: 1805, title: '梅の咲くころ', notes: '公園の古い梅の木と、毎朝そこに来る人たちの話です。' },
];

/**
 * Pairs of title and notes, one for each show from 31 to 50. The title is used twice: as the title
 * of the episode and inside the description of its show in podcasts.ts. That is why two of the
 * three descriptions with "tide" come from here, from the rock pool and the curlews. Renaming
 * either, or using the word in another title, changes that count.
 */
const places: [string, string][] = [
  ['Reed Bed, Before Dawn', 'Bitterns, wind, and one distant train.'],
  ['Escalator at Closing Time', 'The last shoppers, the cleaners, then nothing but the steps.'],
  ['Rock Pool at Low Tide', 'A microphone the size of a pea among limpets and shrimp.'],
  ['Beehive, First Warm Day', 'Forty thousand voices that agree on one note.'],
  ['Glacier Lip', 'Drops, creaks, and a silence as wide as the valley.'],
  ['Night Bus, Upper Deck', 'Rain, wipers and a conversation that ends too early.'],
  ['Bakery at Four', 'Dough on wood, a radio in the back, the oven door.'],
  ['Pine Forest After Snow', 'Branches letting go, one by one.'],
  ['Swimming Pool, Empty', 'A hall that remembers every shout.'],
  ['Orchard in September', 'Apples falling when nobody is there.'],
  ['Curlews at Turning Tide', 'It turns at minute four, and you can hear it.'],
  ['Old Town Clock', 'Inside the case, from one quarter to the next.'],
  ['Desert Road', 'Hot tar, a lizard, and a lorry that takes three minutes to arrive.'],
  ['Library Reading Room', 'Pages, chairs, and one heroic attempt not to cough.'],
  ['Frog Pond in May', 'An argument without a winner.'],
  ['Shipyard Lunch Break', 'Hammers stop, gulls begin.'],
  ['Attic in a Storm', 'Slates, beams and a bucket.'],
  ['Vineyard Frost Fans', 'How to keep a valley warm at three in the morning.'],
  ['Harbour Ice', 'It sings when the ferry comes in.'],
  ['Meadow, Noon', 'Grasshoppers left and right, a cow in the middle.'],
];
/** Shows 31 to 50 have one recording each. */
export const fieldRecordings: SampleEpisode[] = places.map(([title, notes], index) => ({
  seq: (31 + index) * 100 + 1,
  title,
  notes,
}));

/**
 * These count from 7001, away from the shows' numbers, and samplePodcasts has no show 70 that
 * would list them. They cover the sparse cases: two have null notes, and three state that they are
 * not transcribed. Code that reads notes must allow for null here, even though the other lists in
 * this module have a text for each episode.
 */
export const uploads: SampleEpisode[] = [
  { seq: 7001, title: 'Talk on Lake Ice', notes: 'Evening lecture at the nature centre, recorded from the third row.' },
  { seq: 7002, title: 'Interview with Mr Okada', notes: null, record: { Transcribed: false } },
  {
    seq: 7003,
    title: 'Choir Rehearsal, 12 May',
    notes: 'Only the part after the break.',
    record: { Transcribed: false },
  },
  { seq: 7004, title: 'Voice Memo 14', notes: null, record: { Transcribed: false } },
];
