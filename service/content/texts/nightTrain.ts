import type { ShowText } from './showText';

export const nightTrain: ShowText = {
  speakers: ['Emil Varga'],
  lines: `
You are listening to Night Train Stories. My name is Emil Varga, and tonight’s story is called “{title}”.
It begins, like most things, with a delay. The board said twenty minutes, and the man at the counter said nothing at all.
On the platform stood five people who had decided not to talk to each other, and a suitcase that seemed to belong to nobody.
When the train came in at last, it came quietly, as if it wanted to apologise.
I found my compartment by the smell of oranges. An elderly lady had peeled three of them and laid the peel out in a row on the windowsill.
“One for each country,” she said. “So that I know where I am when I wake up.”
She put out the light before I could ask which orange was ours.
A night train has its own grammar. The rails say the same sentence again and again, and the bridges are the commas.
Somewhere after midnight we stopped. No station, no signal, only a field and a horse that looked in at us.
The conductor walked through the corridor with his shoes in his hand. “We are waiting,” he whispered, “for the other train.”
“Which other train?” I asked. He looked at me the way you look at a child who asks where yesterday goes.
Then it passed. It had no lights, and it took a very long time, and behind every window somebody was awake.
The lady had sat up. She raised her hand, not quite a wave, and from the dark somebody raised a hand, too.
“My husband,” she said. “He always takes the slow one.”
In the morning there were two oranges on the windowsill, whole, and the seat across from me was empty and still warm.
I asked the conductor at the last station. He turned the pages of his list and shook his head.
“Compartment six was yours alone,” he said. “But you are the first one this year who was given oranges.”
I have one of them here beside me while I read this to you. It has kept for eleven years, and it still smells of that night.
That was tonight’s story. Sleep well, and if your train stops in a field, be polite to the horse.
`,
  chapters: ['A delay', 'The field after midnight', 'Two oranges'],
  takeaways: ['A night train has its own grammar.', 'Some passengers always take the slow one.'],
};
