/*
 * Holds the text for shows that have no text of their own, mostly descriptions of sounds in
 * brackets.
 */
import type { ShowText } from './showText';

/**
 * With a single speaker, every line gets the same name. The empty chapter list is valid: the
 * summary then has no chapters and an empty mind map. The opening line fits any episode because
 * its title is filled in.
 */
export const fieldRecording: ShowText = {
  speakers: ['Field Recordings'],
  lines: `
{title}. One place, one microphone, no words. We recorded for a whole morning and kept the part in which the least happened.
[Air, very quiet. Something small moves close to the microphone.]
[Far away, a second sound begins and takes its time.]
[Both go on together.]
[For half a minute almost nothing. It is not silence: listen to the left.]
[The first sound returns, nearer than before.]
[A gust of wind. The recording shakes a little and settles.]
[Slowly, everything leaves.]
You have been listening to Field Recordings. Stay for a moment and hear the room that you are in.
`,
  chapters: [],
  takeaways: ['Listen to the room that you are in.'],
};
