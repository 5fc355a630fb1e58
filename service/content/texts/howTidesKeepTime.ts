/*
 * Holds the full script of episode 1101 and the summary written to go with it. The script names no
 * speakers and carries no times: both follow from the position of a line, with the 30 blocks going
 * to the two speakers in turn. The blank lines between blocks are for the reader of the code and
 * are dropped before counting. One line more or less would shift all later speakers, change the
 * length of every line, and move the text away from the Korean version, which is matched by
 * position. The times in the summary are fixed, so they need to be checked after such a change.
 */
import type { SummaryData } from '@/core/client/records/episodes';

/** 120 lines of 5 seconds. Each block is four lines of one speaker. Ada begins. */
export const howTidesKeepTime = `
Welcome to Harbour Notes. I’m standing on the old stone quay.
It is ten past six in the morning, and the water is leaving.
The boats sit a little lower every minute, and nobody is surprised.
So today we ask a simple question: how do tides keep time?

Good morning. I brought coffee, and a grapefruit for the Moon.
Hold the grapefruit at arm’s length and think of the sea as a thin coat.
The Moon pulls hardest on the water that happens to lie beneath it.
But it also leaves a second bulge behind, on the far side of the Earth.

That second bulge is the part that I never understood at school.
If the Moon pulls, why does water rise on the side that faces away?
I always pictured somebody dragging a blanket across a bed.
Everything should slide one way, and the other side should be bare.

Think of it as three pulls instead of one.
The near water is pulled most, the Earth itself a little less.
The far water is pulled least of all, so it gets left behind.
Seen from the ground, being left behind looks exactly like rising.

So we turn underneath two hills of water and meet each of them once a day.
Two bulges, one Moon. I can live with that.
But here is what bothers the ferry captain I spoke to yesterday.
His high water comes later every single day.

About fifty minutes later. You could set a rather slow clock by it.
While the Earth turns once, the Moon has moved on along its orbit.
So we have to turn a little further to catch up with it.
That little extra takes fifty minutes, day after day.

I watched it happen this morning. The stream grew slower and slower.
Then the weed on the pilings stood up straight and stayed there.
Slack water is when the harbour holds its breath.
It lasted perhaps ten minutes, and even the gulls went quiet.

That pause is not always the moment of highest water, by the way.
In a long, narrow inlet the stream can run on after the level has peaked.
Pilots keep two tables for that reason, one for height and one for stream.
Mix them up, and you arrive at the right time with the wrong current.

And some weeks the quay steps are under water, some weeks they are not.
My neighbour calls those the greedy tides and the lazy tides.
I looked it up. The proper names are spring tide and neap tide.
Neither has anything to do with the season, which seems unfair.

“Spring” comes from an old word for leaping up.
At new moon and full moon, the Sun and the Moon pull along one line.
At half moon they pull at right angles, and the range shrinks.
So every fortnight has one big week and one small one.

Then I should be able to read the Moon and skip the table.
Full moon tonight, so the steps will be wet by the weekend.
Jonas, you are making the face you make when I am nearly right.
What have I forgotten?

The shape of the coast, which has the last word in everything.
Some harbours get only one tide a day.
One high water, one low water, and a very long wait in between.
Parts of the Gulf of Mexico work like that, and parts of Vietnam.

One tide a day. I would never get my boat off the mud.
How can the same Moon give us two and give them one?
Do they have a different ocean?
I am only half joking.

Every bay is a bathtub, and every bathtub has its favourite rhythm.
Push the water at that rhythm, and it swings higher and higher.
Push it at any other, and it hardly answers.
A bay that likes a slow push follows the daily pull and ignores the rest.

I tried that in my own bathtub, in the name of science.
A slow push sends a wave to the tap and back to my feet.
A quick one only makes a mess on the floor.
So the floor has a rhythm too, and so does my landlord.

The most famous bathtub of all is the Bay of Fundy, in Canada.
Its water needs about thirteen hours to swing in and out.
The tide knocks every twelve and a half, which is almost perfect timing.
That is why the sea there can rise as high as a house of four floors.

While some islands in the middle of the ocean barely notice a tide.
I met a sailor from Tahiti who said that high water is always at noon.
I thought he was pulling my leg.
He said that you could have lunch by it.

He was telling the truth. In Tahiti the Sun’s pull wins over the Moon’s.
And the Sun keeps office hours: high water near noon and near midnight.
It is one of the few places where the tide agrees with your watch.
Everywhere else you need a little patience and a good table.

A short word from our own harbour shop, which keeps this show afloat.
The new tide calendar is here, on paper that survives a wet pocket.
Every page shows the Moon, the heights and one small thing to look out for.
You will find it on the shelf beside the rope.

I drew the crabs in the margins, and I am told they are the best part.
There is also a mug that shows low water when it is empty.
Ada tested it for a week and never once saw high water.
Thank you for helping us to make the next season.

Back to the quay, and to the sheet of paper on the harbour office door.
It is full of numbers, and every summer somebody reads it wrong.
Last August it was me, with a picnic and six friends.
So, Jonas, how do I read a tide table?

Start with the place, because a table is only true for one harbour.
Ten miles up the coast, the same tide may come an hour later.
Then check the clock. Many tables do not follow summer time.
That one line of small print explains half of all stranded boats.

That explains my picnic. We were exactly one hour too clever.
The sandbank was lovely until it became an island.
Then it became a smaller island.
The ferry captain fetched us, and he has hardly mentioned it since.

Next, the heights. They are counted from the lowest level you can expect.
Add them to the depth on your chart, and you have the water under you.
Then take something off for waves, and something more for pride.
A table promises nothing about the weather.

The harbour master told me that wind can steal half a metre.
A week of east wind, and the ferry cannot reach her own berth.
High air pressure does it too. It leans on the sea like an elbow.
He said all that without looking up from his sandwich.

He has seen forty winters of it. Here is his rule for the hours between.
The tide does not rise evenly. It starts slowly, hurries, and ends slowly.
In the first hour it moves one twelfth, then two, then three.
Then three again, two, and one. Sailors call it the rule of twelfths.

One, two, three, three, two, one. Even I can remember that.
So the third and the fourth hour are the ones to respect.
That is when the steps disappear while you are looking for your shoes.
I am writing it on the inside of my boot.

Then you are ready for the best page, the one with the whole year on it.
You can see the spring tides come and go like breathing.
In March and in September they are at their largest.
Those are the days to walk out and see what the sea usually keeps.

We will be there, with boots, a torch and, this time, the right hour.
If you have a tide story of your own, send us a recording.
The shorter the better, and we do like to hear the water in it.
Next time: a ledger, a lighthouse and a very careful keeper.

And check the small print before you pack the sandwiches.
This was Harbour Notes. I am Jonas Field.
Ada Berg is already looking for her other boot.
Mind the steps, and come back with the tide.
`;

export const howTidesKeepTimeSummary: SummaryData = {
  summary:
    'Ada and Jonas stand on the quay at low water and explain why the sea rises twice a day, why it is fifty minutes late every morning, and why some harbours get only one tide. They end with a plain guide to reading a tide table, learned from a picnic that became an island.',
  takeaways: [
    'The Moon raises two bulges: one beneath it, and one on the far side, where the water is pulled least and gets left behind.',
    'High water comes about fifty minutes later each day, because the Moon moves on while the Earth turns.',
    'Spring tides follow the new and the full moon; neap tides follow the half moons.',
    'A bay swings at its own rhythm, which is why the coast decides how many tides a harbour gets.',
    'Check the place and the clock of a tide table first: many ignore summer time.',
  ],
  chapters: [
    {
      title: 'Two bulges, one moon',
      time: '0:00',
      summary:
        'A grapefruit stands in for the Moon. The near water is pulled most, the far water least, and both rise. The Earth turns beneath two hills of water every day.',
    },
    {
      title: 'Why high water comes later each day',
      time: '1:30',
      summary:
        'The Moon travels on while the Earth turns, so each high water is some fifty minutes late. Slack water, spring tides and neap tides find their place.',
    },
    {
      title: 'Harbours with one tide',
      time: '3:45',
      summary:
        'Every bay swings like a bathtub at its own rhythm. The Bay of Fundy rises by four floors, the Gulf of Mexico has one tide a day, and Tahiti has high water at noon.',
    },
    {
      title: 'From the harbour shop',
      time: '6:00',
      summary: 'A tide calendar on waterproof paper, and a mug that shows low water.',
      has_ads: true,
    },
    {
      title: 'Reading a tide table',
      time: '6:40',
      summary:
        'Place, clock, heights, weather: four things to check before you trust the numbers. The rule of twelfths tells how fast the water comes in between.',
    },
  ],
  chapter_parts: [
    { start: 0, end: 3, time: '0:00', title: 'The pull' },
    { start: 3, end: 5, time: '6:00', title: 'In practice' },
  ],
  highlights: [
    { time: '0:35', content: 'But it also leaves a second bulge behind, on the far side of the Earth.' },
    { time: '2:10', content: 'Slack water is when the harbour holds its breath.' },
    { time: '4:20', content: 'Every bay is a bathtub, and every bathtub has its favourite rhythm.' },
    { content: 'A table promises nothing about the weather.' },
  ],
  keywords: [
    {
      key: 'spring tide',
      desc: 'The large tides around new moon and full moon, when the Sun and the Moon pull along one line.',
    },
    { key: 'neap tide', desc: 'The small tides around half moon, when the two pulls work at right angles.' },
    { key: 'slack water', desc: 'The short pause in which the stream stops before it turns.' },
  ],
  qas: [
    {
      question: 'If the Moon pulls, why does water rise on the side that faces away?',
      answer:
        'The far water is pulled least of all, less than the Earth itself. It gets left behind, and from the ground that looks exactly like rising.',
      question_speaker: 'Speaker 1',
      answer_speaker: 'Speaker 2',
    },
    {
      question: 'How can the same Moon give us two tides a day and give others one?',
      answer:
        'The shape of the coast decides. A bay swings at its own rhythm, and one that likes a slow push follows the daily pull and ignores the rest.',
      question_speaker: 'Speaker 1',
      answer_speaker: 'Speaker 2',
    },
    {
      question: 'How do I read a tide table?',
      answer:
        'Check the place, then the clock, since many tables ignore summer time. Add the height to the depth on the chart, and leave room for wind, waves and pride.',
      question_speaker: 'Speaker 1',
      answer_speaker: 'Speaker 2',
    },
  ],
  mindmap: `# How tides keep time
## The pull of the Moon
- [00:35](#) A second bulge on the far side
- [01:05](#) Left behind looks like rising
- [01:40](#) Fifty minutes later every day
## The shape of the coast
- [03:45](#) Harbours with one tide a day
- [04:20](#) Every bay has its rhythm
- [05:40](#) High water at noon in Tahiti
## Reading a tide table
- [07:00](#) The place and the clock
- [08:20](#) The rule of twelfths
`,
};
