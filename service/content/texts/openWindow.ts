import type { ShowText } from './showText';

export const openWindow: ShowText = {
  speakers: ['Speaker 1', 'Speaker 2'],
  lines: `
The window is open, the street is awake, and our guest knows one thing really well. Today: {title}.
One thing is generous. I know half of one thing, and I have colleagues for the rest.
Let’s start with the half. What do people get wrong about it at dinner parties?
They believe that big is difficult and small is easy. It is the other way round. Big things get money, meetings and a ribbon. Small ones have to work.
Give us an example that we could see from here.
Look down at the corner. Four thousand people cross there every morning, and nobody has ever thought about it. That is what success looks like.
It does look like a puddle.
The puddle is my fault. We had two centimetres to spare and spent them on the wheelchairs. I would do it again.
How do you test something like that before it is built?
With chalk. We draw it on the ground at full size and invite the neighbours. Children run over it, and old people tell you where they would like to sit down.
And if everybody hates it?
Then it rains, and we draw another one. Chalk is the cheapest material in the world for being wrong.
There is a drummer on the street now. Shall we wait?
No, leave him in. He is keeping very good time.
What is the smallest thing that you are proud of?
A handrail. It is a little lower in the middle, where the children hold it. Nobody has noticed in nine years, except for every child.
Last question. What should we look at on the way home?
At the edges. Where two things meet, somebody had to make a decision. Ask yourself whether they were kind.
Thank you for coming up all those stairs. We close the window now, and the street goes on without us.
`,
  chapters: ['Small is difficult', 'Wrong in chalk', 'The handrail'],
  takeaways: [
    'Big things get a ribbon, small ones have to work.',
    'Test at full size, on the ground, with the people who live there.',
    'Look at the edges: there somebody made a decision.',
  ],
};
