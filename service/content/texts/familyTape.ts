/*
 * Holds the shared text for episodes of show 16, a conversation in the kitchen between two people.
 */
import type { ShowText } from './showText';

/**
 * The 16 lines alternate between the speakers, so adding or removing one in the middle gives every
 * later line to the other person. There is no title placeholder, and each episode of the show
 * reads the same. In a recording of 600 seconds a line lasts 37.5 seconds, and the second chapter
 * starts at "5:00".
 */
export const familyTape: ShowText = {
  speakers: ['Mira Holm', 'Grandmother'],
  lines: `
It is recording now, you can talk normally. Just pretend that I’m not here.
You are sitting on the flour. Of course I know that you are here.
What are you making?
What I always make at Easter. First the butter, and then as much sugar as your grandfather isn’t looking.
How much is that in grams?
It depends on your grandfather.
I’m trying to write it down, so that we have it.
Then write: until it looks like the beach at Kullen after rain. Your mother knows what I mean.
And the oven?
Hot. Put your hand in and count. If you get to eight, you may go in with the tin. If you get to twelve, put on another log.
We have a dial at home.
Then turn the dial until you can count to eight.
Who taught you this?
Nobody. I stood where you are sitting, and I listened. That is why I don’t mind your machine. It stands there and listens, too.
It smells like every Easter I can remember.
That is the cardamom. Write that down. If you forget everything else, don’t forget the cardamom.
`,
  chapters: ['Butter and sugar', 'Count to eight'],
  takeaways: ['Put your hand in the oven and count to eight.', 'Don’t forget the cardamom.'],
};
