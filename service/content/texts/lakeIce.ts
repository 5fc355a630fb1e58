/*
 * Holds the lecture used for episodes whose PodSeq is null, whatever their title, since the text
 * has no placeholder for it.
 */
import type { ShowText } from './showText';

/**
 * All 12 lines belong to the one speaker, so lines can be added without mixing up voices, though
 * each then gets less time. In a recording of 600 seconds a line lasts 50 seconds. Chapter times
 * are spread evenly and only roughly follow the talk: the second chapter is placed at "3:20",
 * while the line about the curve is number 5, counted from zero, and starts at "4:10".
 */
export const lakeIce: ShowText = {
  speakers: ['Speaker 1'],
  lines: `
Good evening, and thank you for coming out in this weather. It is, as you will see, exactly the right weather.
I have been measuring the ice of our lake for twenty-six winters, and I would like to begin with the sound of it.
That was a crack running from the boathouse to the far shore in about a second and a half. It sounds like a whale, or like a very large zip.
New ice is black, because you look through it. It is also the strongest. White ice has air in it and carries about half as much.
Four centimetres will carry one careful person. I ask you to remember the word careful.
This curve is the day on which the lake froze over, every year since 1911, when the priest began to write it down.
You can see that it moves. In his time it was the end of November. Last year it was the ninth of January.
I am often asked whether that is sad. I think that it is information, and that what we do with it may be sad or not.
Now for the beautiful part. When the first ice forms on a still night, it grows needles, and they meet at sixty degrees. Always.
If you lie down on it, with a board under you, please, and with a friend on the shore, you can watch them join.
There is life underneath. The fish slow down, the water at the bottom stays at four degrees, and everybody waits.
I will take questions now. And there is tea at the back, which is considerably warmer than four degrees.
`,
  chapters: ['The sound of a crack', 'A curve since 1911', 'Needles at sixty degrees'],
  takeaways: [
    'Black ice is the strongest; white ice carries about half as much.',
    'The lake now freezes over some six weeks later than a century ago.',
  ],
};
