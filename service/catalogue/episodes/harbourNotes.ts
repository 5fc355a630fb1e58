import type { SampleEpisode } from '../sampleEpisode';

/** Newest first, three days apart. Search finds "tide" in 25 episodes, so count when you change a text. */
export const harbourNotes: SampleEpisode[] = [
  {
    seq: 1101,
    title: 'How Tides Keep Time',
    notes: `Why is high water fifty minutes later every day, and why do some harbours get only one tide? Jonas brings a grapefruit, Ada admits to a picnic that went wrong.

In this episode:
- the second bulge that nobody explains at school
- why Tahiti can have lunch by the sea
- the rule of twelfths, short enough for the inside of a boot

Tide tables for your own coast are free at most harbour offices. Ours hangs on the door.`,
    cover: 'dawn',
    record: { Url: 'https://harbournotes.example.com/how-tides-keep-time' },
  },
  {
    seq: 1102,
    title: 'The Lighthouse Ledger',
    notes: `For thirty-one years a keeper wrote down every ship that passed his rock. His granddaughter Ellen Voss brings the ledger to the harbour, and we read the last page together.

The ledger is on show in the old customs house until the end of the month.`,
    cover: 'night',
  },
  {
    seq: 1103,
    title: 'Storm Glass',
    notes:
      'A sealed tube of cloudy liquid that claims to know the weather. We keep one on the windowsill for forty days and compare it with the harbour master’s knee.',
    record: { SampleDuration: 600 },
  },
  {
    seq: 1104,
    title: 'Reading the Wind',
    notes:
      'Ripples, smoke, washing lines and the moods of flags. A sailmaker teaches Ada to see the wind before it arrives, and why it often turns with the tide.',
    record: { Transcribed: false },
  },
  {
    seq: 1105,
    title: 'A Walk on the Breakwater',
    notes:
      'Eight hundred metres of stone, one lamentable pair of shoes, and the engineer who checks every block twice a year while the tide is out.',
    record: { Transcribed: false },
  },
  {
    seq: 1106,
    title: 'Fog Signals',
    notes:
      'Horns, bells, whistles and one small cannon. What a coast sounds like when nobody can see it, and why the last horn keeper still winds his watch at four.',
    record: { Transcribed: false },
  },
  {
    seq: 1107,
    title: 'Rope and Knots',
    notes:
      'A rope walk is exactly as long as the rope. We walk it with Marta Lind, who ties eleven knots and trusts five of them.',
    record: { Transcribed: false },
  },
  {
    seq: 1108,
    title: 'Salt in the Air',
    notes:
      'Why does the sea smell of sea, and why do old hinges give up first? A chemist and a locksmith agree on almost everything.',
    record: { Transcribed: false },
  },
  {
    seq: 1109,
    title: 'Low Water',
    notes:
      'Twice a month the tide goes out far enough to show a road. We follow it to the chapel and keep one eye on the clock.',
    record: { Transcribed: false },
  },
  {
    seq: 1110,
    title: 'The Ferry Timetable',
    notes:
      'Nine crossings a day, one spare minute, and a tide that does not read timetables. A morning with the people who make the island work.',
    record: { Transcribed: false },
  },
  {
    seq: 1111,
    title: 'Winter Moorings',
    notes: 'Where boats sleep, who wakes them, and the smell of varnish in February.',
    record: { Transcribed: false },
  },
  {
    seq: 1112,
    title: 'Gulls at Noon',
    notes:
      'They know when the fish market closes and which tourist will turn around. A field guide to the cleverest thieves in town.',
    cover: 'noon',
  },
  {
    seq: 1113,
    title: 'The Old Pilot Boat',
    notes:
      'She brought in two thousand ships and was sold for the price of her engine. Three friends decide that this is not how it ends.',
    cover: 'dusk',
  },
  {
    seq: 1114,
    title: 'Empty Crates',
    notes:
      'The recording of this episode was lost overboard, together with a microphone. The notes survived: a tide that came in early, and a very fast crab.',
    record: { Link: null },
  },
  { seq: 1115, title: null, notes: null, record: { Duration: null, EpImg: '', PublishTime: '5 Mar 2024' } },
  {
    seq: 1116,
    title: 'Charts Without Land',
    notes: 'How do you draw a place where there is only water? A mapmaker shows us the blue part of the map.',
    record: { IsVBR: true },
  },
  {
    seq: 1117,
    title: 'Evening Harbour',
    notes:
      'One hour on the quay, from the last ferry to the first star. Hardly anybody speaks. Best with headphones and the tide coming in.',
    cover: 'dusk',
    record: { LinkType: 'm4a' },
  },
  {
    seq: 1118,
    title: 'A Quiet Slipway',
    notes: 'The yard closed in 1988, but somebody still sweeps the slipway. We wait a whole morning to find out who.',
  },
  {
    seq: 1119,
    title: 'The Last Buoy',
    notes: 'Beyond the last buoy the harbour ends and the sea begins. We go there to change a battery.',
  },
  {
    seq: 1120,
    title: 'Tidal Mills',
    notes:
      'Eight centuries ago millers let the tide in at night and ground their flour at breakfast. One mill still does.',
  },
  {
    seq: 1121,
    title: 'Sand and Glass',
    notes: 'A beach, a furnace and a glassblower who collects sand the way others collect wine.',
  },
  {
    seq: 1122,
    title: 'Hidden Shoals',
    notes: 'Every chart has its secrets. A survey ship looks for the ones that moved since last spring’s tides.',
  },
  {
    seq: 1123,
    title: 'Letters from the Quay',
    notes: 'You wrote to us, and we read out loud: a proposal, two complaints and a recipe for eel.',
  },
  {
    seq: 1124,
    title: 'Slack Water',
    notes: 'Ten minutes between two tides in which the whole harbour seems to think. We recorded all ten.',
    cover: 'dawn',
    record: { SampleDuration: 600 },
  },
  {
    seq: 1125,
    title: 'Counting Waves',
    notes: 'Is the seventh wave really the largest? We counted to four thousand, took turns, and have an answer.',
    record: { Transcribed: false },
  },
  {
    seq: 1126,
    title: 'The Net Menders',
    notes:
      'Four women, one long table, and hands that never look down. What they repair, and what they talk about while the tide is too low to sail.',
  },
  {
    seq: 1127,
    title: 'Oysters Take Their Time',
    notes:
      'Three years from a speck to a plate. A farmer walks his beds at every low tide and knows some oysters by name.',
  },
  {
    seq: 1128,
    title: 'A Bridge for Eels',
    notes:
      'They cross an ocean and are stopped by a garden weir. A retired teacher builds them a bridge out of brushes, just above the spring tide.',
  },
  {
    seq: 1129,
    title: 'The Weather Desk',
    notes:
      'Twelve words a minute, no jokes, every vowel clear. How to read a shipping forecast so that it saves lives.',
  },
  {
    seq: 1130,
    title: 'What the Divers Heard',
    notes: 'Sound travels four times faster under water, and gossip does too. Two harbour divers on work by ear.',
  },
  {
    seq: 1131,
    title: 'Driftwood',
    notes: 'A plank arrives with the tide. We follow its nail holes back to a shipyard in another century.',
  },
  {
    seq: 1132,
    title: 'The Harbour Master’s Sandwich',
    notes:
      'Forty winters in one office, the same lunch, and a window from which you can read every tide without a table.',
  },
  {
    seq: 1133,
    title: 'Seals Behind the Fish Market',
    notes: 'They come for the scraps and stay for the applause. A biologist asks us, politely, to stop clapping.',
  },
  {
    seq: 1134,
    title: 'The Boat in the Garden',
    notes: 'Nineteen years of weekends, and next Saturday’s spring tide will show whether she floats.',
  },
  {
    seq: 1135,
    title: 'Blue Paint',
    notes: 'Why are so many boats the same blue? The answer is a bankrupt railway and eleven thousand tins.',
  },
  {
    seq: 1136,
    title: 'A Short History of the Anchor',
    notes:
      'From a stone with a hole to forty tons of steel. It was always more about the chain, and about the tide that pulls on it.',
  },
  {
    seq: 1137,
    title: 'Children of the Lock Keeper',
    notes: 'They grew up between two gates and could tell the tide by the sound of the stairs.',
  },
  {
    seq: 1138,
    title: 'The Night Market',
    notes:
      'At three in the morning a whole street sells fish to a whole town. By six there is nothing left but wet stone.',
  },
  {
    seq: 1139,
    title: 'Swimming in November',
    notes: 'Eleven degrees, a rising tide and a club that meets whatever happens. Ada joins. Jonas holds the towels.',
  },
  {
    seq: 1140,
    title: 'Ballast',
    notes: 'Ships brought home stones from everywhere, and the stones became our streets. A walk with a geologist.',
  },
  {
    seq: 1141,
    title: 'The Bell Under the Water',
    notes: 'Every harbour has a drowned bell. We look for ours at the lowest tide of the year.',
  },
  {
    seq: 1142,
    title: 'Seaweed for Breakfast',
    notes: 'Three kinds, one pan, and a cook who gathers them by hand when the tide allows it.',
  },
  {
    seq: 1143,
    title: 'The Crane That Stayed',
    notes: 'It has not lifted anything since 1994, and nobody can imagine the sky without it.',
  },
  {
    seq: 1144,
    title: 'Message in a Bottle',
    notes: 'We threw in twenty bottles with the outgoing tide. Three answers came back, one of them rather rude.',
  },
  {
    seq: 1145,
    title: 'First Light',
    notes: 'The very first walk along the quay: a borrowed recorder, a falling tide and no plan at all.',
  },
];
