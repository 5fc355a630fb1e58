import type { ShowText } from './showText';

export const paperAndInk: ShowText = {
  speakers: ['Nora Quill', 'Guest'],
  lines: `
This is Paper and Ink, a quarter of an hour for things you can hold. Today: {title}.
Thank you for having me. May I put this on the table? It doesn’t like the floor.
What are we looking at?
At something most people throw away on a Tuesday. I kept it, and then I kept the next one, and then I needed a larger flat.
When did it stop being a habit and become your work?
When strangers began to post me theirs. There was never a letter with it, only a parcel, carefully wrapped, as if to say: you will know what to do.
And did you?
I smoothed it out, wrote down the date and put it in a drawer. That is nearly always the right thing to do.
Let’s talk about the material. Close your eyes, listeners, and hear this.
That is cotton, about a hundred years old. Now this one. Hear how dry it sounds? Wood pulp, from last spring. It will be dust before we are.
You can tell the age by the sound?
By the sound, by the smell, and by what people dared to write on it. Expensive paper makes everybody polite.
What would you save from a fire?
The shopping lists. Poems exist in many copies. But nobody else in the world has “eggs, candles, forgive Anna”.
Did she? Forgive her?
There is a second list, a week later. “Cake for two.” I like to think so.
What can somebody do who would like to start this evening?
Write by hand to one person. Don’t be clever. Say what you see from your window, and post it before breakfast.
That was Paper and Ink. You will find nothing about us on the internet, and that is on purpose.
`,
  chapters: ['On the table', 'How paper sounds', 'Forgive Anna'],
  takeaways: [
    'Old cotton paper outlives new paper made of wood.',
    'Shopping lists tell more than poems, because there is only one of each.',
  ],
};
