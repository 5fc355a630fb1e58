/*
 * Holds the shared conversation for show 11, used by its episodes that have no written text of
 * their own. The wording stays general, because only the title in the first line differs from one
 * episode to the next. It comes with chapter titles and takeaways but no finished summary, which
 * createSummary puts together from them and the description of the episode.
 */
import type { ShowText } from './showText';

/**
 * The speakers take turns line by line: the host who welcomes has the even positions, counted from
 * zero, and the other one the odd positions. A new line in the middle would swap everyone after
 * it, so lines are best added in pairs. The 30 lines last 20 seconds each in a recording of 600
 * seconds. The chapters have no times here; they are placed at equal distances, at "0:00", "3:20"
 * and "6:40", wherever the talk has got to by then. The takeaways also serve as the summary text
 * if an episode has no description.
 */
export const harbourTalk: ShowText = {
  speakers: ['Ada Berg', 'Jonas Field'],
  lines: `
Welcome to Harbour Notes. The kettle is on, the window is open, and today’s subject stands on the blackboard: {title}.
In your handwriting, which means that half of our guests will think it is about something else.
They will find out when they arrive. We begin outside, because everything in this town begins outside.
It is one of those mornings on which the water looks like a sheet that somebody has just ironed.
You promised to explain why this matters to people who live nowhere near a harbour.
Because it is about paying attention. Whoever learns to look at one small thing properly can look at anything.
That sounds like a poster in a dentist’s waiting room.
Then let me say it with a story. When I started here, I walked past the same wall for a year before I saw the marks on it.
Which marks?
Short lines, one above the other, each with a date. Somebody had been measuring, quietly, since 1904.
And nobody ever told you?
Everybody knew. They thought that I had seen it, too. That is the trouble with things that are always there.
So what do you do now, when you arrive at a new place?
I sit down. Ten minutes, no telephone. First you notice what moves, then what doesn’t, and then you notice who is watching you.
On my first try it was a dog.
It is usually a dog. They are very good at this.
Let’s come to the practical part. Somebody listens to us, goes outside and wants to begin today.
Take a notebook, choose one spot and write three lines. The time, the weather, and one thing that you did not expect.
Only three?
Three you will do again tomorrow. Twenty you will do once and tell people about.
I have kept mine since spring. Most of it is boring, and then on page forty there is a sentence I would not give away for anything.
That is how it works. You cannot plan page forty, but you can make sure that there is one.
We asked the neighbours what they would write down today. The baker said, “Wind from the left, fewer tourists.”
The baker has understood everything.
And the harbour master said that he would rather not say, because then it would have to be true.
He has been careful with words since the business with the buoy.
Which is an episode of its own. What should people take home from this one?
That looking costs nothing, that asking costs very little, and that people love to be asked about what they do every day.
And that you should bring a second pair of socks.
Always. This was Harbour Notes. Write to us, send a sound, and close the gate behind you, because of the goats.
`,
  chapters: ['On the blackboard', 'The marks on the wall', 'Three lines a day'],
  takeaways: [
    'Sit down for ten minutes before you ask the first question.',
    'Three lines a day are better than twenty once.',
    'People love to be asked about what they do every day.',
  ],
};
