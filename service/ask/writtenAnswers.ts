/** A passage of a transcript: `lines` lines, from the one that begins with `from`. */
export interface Passage {
  /**
   * Has to be the number of a transcribed episode in the catalogue; otherwise composing the answer
   * throws.
   */
  seq: number;
  /**
   * Compared exactly, with case and punctuation, against the beginning of each line. The first
   * match counts, so make it long enough to be unique, and change it together with the transcript.
   */
  from: string;
  /**
   * One line if left out. With 3, the texts of three lines are joined by spaces, and the quotation
   * lasts from the start of the first to the end of the third.
   */
  lines?: number;
}

/**
 * A ready answer and the questions it fits. An entry takes effect only through its place in
 * `answers` below.
 */
interface WrittenAnswer {
  /** Words of the questions that it answers. */
  about: RegExp;
  /**
   * Markdown. Citations count from 1 and passages from 0, so [citation:2] means `passages[1]`.
   * Whoever adds, removes or moves a passage has to renumber the text.
   */
  text: string;
  /** What [citation:1], [citation:2] … name. */
  passages: Passage[];
  /**
   * Offered as next questions. They go through the same search when asked, so their wording
   * decides which answer follows.
   */
  related: string[];
}

/**
 * Its words also match inside longer ones, so “microwave” lands here. Only “sea” must end at a
 * word boundary, which leaves “season” to the cooking answer. One episode is quoted three times,
 * as three passages with numbers of their own, because each quotation has its own times.
 */
const tides: WrittenAnswer = {
  about: /tide|water|moon|wave|harbour|boat|sea\b/i,
  text: `**Slack water is the short pause between two tidal streams, in which nothing seems to move.** In the harbour it lasts about ten minutes: the weed on the pilings stands up straight, and even the gulls go quiet. [citation:1]

## Why the water stops
We turn underneath two hills of water, one below the Moon and one on the far side of the Earth. Between them the stream has to turn round, and for a moment it runs neither way. A fisherman on a beach in Japan calls it his favourite sound. [citation:2]

## Before you rely on it
- **It is not always high water.** In a long, narrow inlet the stream runs on after the level has peaked, so pilots keep one table for height and one for stream. [citation:3]
- **It comes later every day**, by about fifty minutes. [citation:4]
- **Look first, then untie the boat.** Ten minutes without a telephone are enough to see what moves and what doesn’t. [citation:5]`,
  passages: [
    { seq: 1101, from: 'Then the weed on the pilings', lines: 3 },
    { seq: 1801, from: '音が止まる瞬間です' },
    { seq: 1101, from: 'In a long, narrow inlet', lines: 3 },
    { seq: 1101, from: 'About fifty minutes later', lines: 3 },
    { seq: 1124, from: 'I sit down. Ten minutes' },
  ],
  related: [
    'Why does high water come later every day?',
    'How do I read a tide table?',
    'Which harbours have only one tide a day?',
  ],
};

/**
 * Comes after the tides in the search: “How much salt is in sea water?” matches both and gets the
 * tides, while “How much salt is in bread?” arrives here.
 */
const cooking: WrittenAnswer = {
  about: /cook|onion|bread|pickle|soup|season|salt/i,
  text: `Keep the flame low, and stay near enough to hear the pot. **If it whispers, leave it alone. If it talks, turn it down.** [citation:1]

1. When something is missing, try lemon before salt. That is the most common mistake, and the easiest to mend. [citation:2]
2. Give it time: heat has to walk to the middle, and flavours that don’t know each other are shy at first. [citation:3]
3. Turn off the flame, put on the lid, and set the table slowly. By then it has rested. [citation:4]`,
  passages: [
    { seq: 1201, from: 'Near enough to hear it' },
    { seq: 1203, from: 'Exactly. Most people reach for the salt' },
    { seq: 1208, from: 'Because heat needs time' },
    { seq: 1212, from: 'That is the moment I wait for', lines: 3 },
  ],
  related: ['Why is bread better the next morning?', 'How long do pickles need?'],
};

/**
 * “built” is listed beside “build” because neither contains the other. The pattern for stories
 * also matches “history”, but not “store”.
 */
const makers: WrittenAnswer = {
  about: /stor(y|ies)|developer|bridge|build|built|invent|chair/i,
  text: `Three conversations fit, and all of them are about people who make small things on their own.

- **An engineer of footbridges** says that big is easy and small is difficult: big things get money, meetings and a ribbon, small ones have to work. [citation:1]
- She tests with **chalk**, at full size, on the ground. It is the cheapest material in the world for being wrong. [citation:2]
- **A collector of paper** began with one sheet that others throw away. It became her work when strangers started to post her theirs. [citation:3]

If you only have ten minutes, begin with the handrail that nobody has noticed in nine years, except for every child. [citation:4]`,
  passages: [
    { seq: 1501, from: 'They believe that big is difficult' },
    { seq: 1501, from: 'With chalk.', lines: 3 },
    { seq: 1401, from: 'At something most people throw away', lines: 3 },
    { seq: 1504, from: 'A handrail.' },
  ],
  related: ['How do you test a bridge before it is built?', 'What can I learn from a craftsman?'],
};

/**
 * The boundaries around “who” keep “whole” and “whose” out. As the last entry it gets only what
 * the others leave: “Who built the bridge?” goes to the makers, “Who kept the lighthouse?” comes
 * here.
 */
const guests: WrittenAnswer = {
  about: /appear|guest|\bwho\b|lighthouse|ledger/i,
  text: `None of the episodes has this guest by name. The closest is a conversation about how people remember: **Ellen Voss** reads from the ledger of her grandfather, who kept a lighthouse for thirty-one years and wrote down every ship that passed. [citation:1]

The Marigold greeted him every Thursday by dipping her flag, and each greeting got a dot beside the name. [citation:2] There are four thousand dots. [citation:3]`,
  passages: [
    { seq: 1102, from: 'It has been called worse' },
    { seq: 1102, from: 'The Marigold. She carried' },
    { seq: 1102, from: 'That he had been greeted' },
  ],
  related: ['What was written on the last page of the ledger?', 'Which other guests talk about history?'],
};

/**
 * Matches on a single kana letter, whatever else the question contains. Its citations stand in
 * full-width brackets, unlike those of the other answers, so a reader of the text has to accept
 * both forms.
 */
const japanese: WrittenAnswer = {
  about: /[\u3040-\u30ff]/,
  text: `**まず耳をすませて、波が引くときの小石の音を聞きます。**漁師の佐藤さんによると、その音が長い日は沖が荒れています。【citation:1】

## ほかの手がかり
- **匂い**：海藻の匂いが強い朝は、午後から雨になることが多いそうです。【citation:2】
- **水平線**：線がにじんでいたら風が来ます。くっきりしていたら洗濯日和です。【citation:3】

潮が変わるときには、ほんの少しだけ海が静かになります。【citation:4】`,
  passages: [
    { seq: 1801, from: '石の音です' },
    { seq: 1801, from: '海藻の匂いが強い朝は' },
    { seq: 1801, from: 'あの線がにじんでいたら' },
    { seq: 1801, from: '音が止まる瞬間です' },
  ],
  related: ['潮の満ち引きはなぜ毎日遅くなるのですか？', '朝の散歩におすすめのエピソードは？'],
};

/** Answers everything else, too. */
const attention: WrittenAnswer = {
  about: /habit|focus|notebook|learn ai/i,
  text: `Begin smaller than you would like to, and do it every day. Several guests came to this on their own.

## Three lines, not twenty
Choose one spot and write three lines: the time, the weather, and one thing that you did not expect. [citation:1] **Three you will do again tomorrow. Twenty you will do once and tell people about. [citation:2]**

## Give it a rhythm
- A lighthouse keeper timed his sentences by the light above him, which came round every nine seconds. [citation:3]
- Sit down for ten minutes without a telephone. First you notice what moves, then what doesn’t. [citation:4]
- Write by hand to one person, and post it before breakfast. [citation:5]`,
  passages: [
    { seq: 1112, from: 'Take a notebook, choose one spot' },
    { seq: 1112, from: 'Three you will do again tomorrow' },
    { seq: 1102, from: 'Every nine seconds' },
    { seq: 1124, from: 'I sit down. Ten minutes' },
    { seq: 1402, from: 'Write by hand to one person' },
  ],
  related: [
    'How do I keep a notebook for a whole year?',
    'What did the lighthouse keeper write down?',
    'Which episodes are good for a morning walk?',
  ],
};

/**
 * The order decides, because the first match wins. Japanese comes first so that a question in kana
 * with an English word such as “tide” is still answered in Japanese. Attention precedes the
 * topics: “Which habit helps at sea?” gets the notebook, not the tides.
 */
const answers = [japanese, attention, tides, cooking, makers, guests];

/**
 * Never comes back empty: a question that matches nothing gets `attention`. The patterns must stay
 * without the g flag, which would make `test` remember its position from one question to the next.
 * The result is the shared constant itself, so callers must not change it.
 */
export const findWrittenAnswer = (question: string): WrittenAnswer =>
  answers.find(({ about }) => about.test(question)) ?? attention;
