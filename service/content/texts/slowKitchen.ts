import type { ShowText } from './showText';

export const slowKitchen: ShowText = {
  speakers: ['Ruth Calder', 'Tomas Rey'],
  lines: `
Good evening from the slow kitchen. The flame is low, the radio is off, and tonight we make “{title}”.
I have read the recipe twice, and both times I looked for the part where something happens.
Nothing happens, Tomas. That is the recipe. You put things together and stay near them.
How near? I have a telephone call at eight.
Near enough to hear it. A pot tells you how it is doing. If it whispers, leave it alone. If it talks, turn it down.
And when it shouts?
Then you were on the telephone. Taste this, please, and tell me what is missing.
Salt. No, wait. Something sour.
Exactly. Most people reach for the salt when they miss the lemon. It is the most common mistake, and the easiest to mend.
I am a little ashamed of the last ten years of my soups.
Don’t be. You ate them warm and with company. That is two thirds of the work.
Why does it taste better after an hour than after ten minutes? It is the same food.
Because heat needs time to walk to the middle, and because flavours that don’t know each other are shy at first.
Is that the scientific explanation?
The scientific one has more syllables, but the soup is the same.
My grandmother used to put a wooden spoon across the pot. I always thought that it was a charm.
It breaks the bubbles, so the pot does not boil over. And it is a charm. Things can be both.
Now it smells as if somebody lived here.
That is the moment I wait for. Turn off the flame, put on the lid, and set the table slowly.
How slowly?
Fold the napkins. Look for the good spoons. By then it has rested, and so have you.
It is excellent. I would like to say something clever, but my mouth is full.
That is the nicest review we ever had. Good night, everybody, and keep the flame low.
`,
  chapters: ['Staying near the pot', 'Salt or lemon?', 'Let it rest'],
  takeaways: [
    'When something is missing, try lemon before salt.',
    'A pot that whispers wants to be left alone.',
    'Let the food rest for as long as it takes to fold the napkins.',
  ],
};
