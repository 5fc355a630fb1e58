import type { SummaryData } from '@/core/client/records/episodes';

/** 40 lines of 15 seconds. Ada Berg and Ellen Voss take turns. */
export const lighthouseLedger = `
Ellen, you have put something on the table that smells of salt and paraffin. It is a book, but it could also be a very old sandwich.
It has been called worse. This is my grandfather’s ledger. He kept the light on Skerry Rock for thirty-one years, and he wrote down every ship that passed.
Every ship? Even the small ones?
Every ship, every rowing boat and one bathtub. He believed that if he had seen you, you had a right to be written down.
So let us open it. The first page is not a ship at all, it is a list of rules.
Rule one, the light comes first. Rule two, dry socks come second. I grew up with that list on our kitchen wall.
Describe the room where he wrote. I have only ever seen it from the ferry.
It is round, so nothing stands straight. The desk was cut to fit the wall, and the ledger lay in the one drawer that never got wet.
And above him the light went round.
Every nine seconds. He timed his sentences by it. If you read them aloud slowly, you can still hear the pause.
I want to try that. “Wind north-west, fresh.” Nine seconds. “Kettle on.” Nine seconds. That is rather beautiful.
He would have said that it was accurate, which he thought was better.
Let’s go to the names. There are hundreds of them, in the same small hand.
The Patience, the Good Intent, the Three Brothers. People put their hopes on the stern and sent them out to sea.
Here is one that comes back again and again, always on a Thursday.
The Marigold. She carried potatoes out and post back. Her captain used to dip his flag, and grandfather put a dot beside the name.
What did the dot mean?
That he had been greeted. There are four thousand dots. I counted them the winter after he died.
Then in 1951 the dots stop.
The Marigold was sold. He went on writing down the Thursday, with nothing behind it. Just the date and a line.
That is the saddest line I have ever seen, and I have read a lot of harbour regulations.
My mother rowed out once and dipped a tablecloth at him. She got a dot. It is there, on the left.
I see it! “Tablecloth, white, one child.” He wrote it down like any other ship.
Of course he did. She had passed the rock.
Did he ever make a mistake?
One. On the fourth of March he writes down a steamer, and underneath he adds: “Cloud.” He could have torn out the page. He didn’t.
I would frame that page. The courage to write “cloud”.
The maritime museum asked for the storms. I told them the book is about the other days, the ones on which everybody got home.
Which brings us to the end. May I turn to it?
Please. It was the last night before they put in the machine. He was told that nobody needed to stay.
And he stayed.
He said the machine might be shy on its first night. So he sat beside it, with the ledger open, and wrote down what it did.
“Light on at nine fourteen. Turns well. Does not drink tea.”
And then the last entry. You read it, I never get through it.
“All ships passed. Nobody waiting. Closed the drawer.”
He gave me the key to that drawer when I was six. There was nothing in it but a pencil, and it was sharp.
What will you do with the ledger now?
It goes to the customs house until the end of the month, and people may turn the pages. Then I’ll take it out to the rock for one night, and let it hear the light again.
If you pass by on a Thursday, dip your flag. Or a tablecloth. Somebody might write you down.
Thank you for listening. And for the socks, Ada. Rule two.
`;

export const lighthouseLedgerSummary: SummaryData = {
  summary:
    'Ellen Voss brings the ledger of her grandfather, who kept the light on Skerry Rock for thirty-one years and wrote down every ship that passed. Page by page it turns out to be a book about the days on which everybody got home.',
  takeaways: [
    'The keeper timed his sentences by the light, which came round every nine seconds.',
    'A dot beside a name meant that the ship had greeted him. There are four thousand dots.',
    'His only mistake, a steamer that was a cloud, stayed on the page.',
  ],
  chapters: [
    {
      title: 'A ledger in the lamp room',
      time: '0:00',
      summary: 'A round room, a desk cut to fit the wall, and two rules: the light comes first, dry socks come second.',
    },
    {
      title: 'Names of passing ships',
      time: '3:00',
      summary: 'The Patience, the Good Intent, and the Marigold, who greeted the rock every Thursday until 1951.',
    },
    {
      title: 'The last entry',
      time: '7:00',
      summary: 'The night before the machine took over, the keeper stayed to keep it company.',
    },
  ],
  highlights: [
    { time: '0:45', content: 'He believed that if he had seen you, you had a right to be written down.' },
    { time: '8:30', content: 'All ships passed. Nobody waiting. Closed the drawer.' },
  ],
  keywords: [{ key: 'ledger', desc: 'The book in which a keeper notes ships, weather and the hours of the light.' }],
  mindmap: `# The Lighthouse Ledger
## The room
- [01:45](#) A desk cut to fit the wall
- [02:15](#) Sentences of nine seconds
## The names
- [03:45](#) The Marigold on Thursdays
- [05:15](#) A tablecloth gets its dot
## The last night
- [07:45](#) Company for a machine
- [08:30](#) Closed the drawer
`,
};
