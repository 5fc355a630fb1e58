/*
 * Checks how lines become paragraphs, chapters and ads. Many tests build their input with `line`
 * and compare the result through `outline`, which flattens the items so that order, grouping and
 * repeated speaker names show at a glance. Where other fields matter, the items themselves are
 * compared.
 */
import type { TranscriptLine } from '@/core/client/records/episodes';
import type { DAIAlignment } from './timeMapping';
import { prepareTranscriptItems, prepareTranscriptItemsInSlices, type TranscriptItem } from './transcriptItems';

const line = (seconds: number, content: string, speaker?: string, language?: string): TranscriptLine => ({
  content,
  time: '',
  start: seconds * 1000,
  ...(speaker && { speaker }),
  ...(language && { language }),
});

/** "A* one. two." is a paragraph of A, new to the ear; "#2" a chapter, "ad 100-190" an ad. */
const outline = (items: TranscriptItem[]) =>
  items.map((item) => {
    if (item.kind === 'chapter') return `#${item.number}`;
    if (item.kind === 'dynamic') return `ad ${item.seconds}-${item.endSeconds}`;
    const text = item.sentences.map((sentence) => sentence.content).join(' ');
    return item.speaker ? `${item.speaker}${item.newSpeaker ? '*' : ''} ${text}` : text;
  });

test('with speakers, sentences get an end mark and form a paragraph until the speaker changes', () => {
  const lines = [
    line(0, 'Hello', '1'),
    line(1, ' Really? ', '1'),
    line(2, '你好', '2', 'Chinese'),
    line(3, '好！', '2', 'Chinese'),
    line(4, 'Bye', '1'),
  ];
  // The empty name list leaves the label 2 as it is. Alice is marked as new again because only the
  // paragraph directly before counts.
  expect(outline(prepareTranscriptItems(lines, { speakerNames: { 1: ['Alice', 'Al'], 2: [] } }))).toEqual([
    'Alice* Hello. Really?',
    '2* 你好。 好！',
    'Alice* Bye.',
  ]);
});

// Quotes may close after an end mark, so only the text whose quote follows a word gets a full
// stop.
test.each([
  ['She said: “Come in.”', 'She said: “Come in.”'],
  ['This is “Harbour Notes”', 'This is “Harbour Notes”.'],
  ['And then…', 'And then…'],
  ['「海です。」', '「海です。」'],
])('%s becomes %s', (content, expected) => {
  expect(outline(prepareTranscriptItems([line(0, content, 'A')]))).toEqual([`A* ${expected}`]);
});

test('without speakers each sentence is a paragraph of its own, unchanged', () => {
  expect(outline(prepareTranscriptItems([line(0, ' Hello'), line(1, 'again ')]))).toEqual(['Hello', 'again']);
});

// The limit itself is already too long. The first sentence gets a full stop and measures 60; 118
// letters and a stop add 59.5 and still fit, while 119 letters and a stop reach 120 and open a new
// paragraph.
test.each([
  ['a'.repeat(118), 1],
  ['a'.repeat(119), 2],
  ['海'.repeat(59), 1],
  ['海'.repeat(60), 2],
])('after 60 of 120 the sentence %s makes %d paragraphs', (content, count) => {
  const items = prepareTranscriptItems([line(0, 'b'.repeat(119), 'A'), line(1, `${content}.`, 'A')]);
  expect(items).toHaveLength(count);
  if (count === 2) expect(items[1]).toMatchObject({ newSpeaker: false });
});

test('a line without a time is left out, and the next one keeps its own index', () => {
  // The index still counts the dropped line, because speakers and translations are looked up by
  // line index.
  const [item] = prepareTranscriptItems([
    { content: 'lost', time: 'soon' },
    { content: 'kept', time: '1:01.5' },
  ]);
  expect(item).toMatchObject({ seconds: 61.5, sentences: [{ originalIndex: 1, originalSeconds: 61.5 }] });
});

test('a chapter comes before its sentences, and the speaker name is shown again', () => {
  // Numbers follow this list, not the time, so the chapter at 0:00 comes first as #2. The one at
  // 9:00 gives no item, since a chapter is placed only when a sentence at or after its time
  // arrives.
  const chapters = [
    { time: '0:10', title: ' Ads ', hasAds: true },
    { time: '0:00', title: ' ', hasAds: false },
    { title: 'Untimed' },
    { time: '9:00' },
  ];
  const lines = [line(0, 'one.', 'A'), line(5, 'two.', 'A'), line(10, 'three.', 'A')];
  const items = prepareTranscriptItems(lines, { chapters, translationChapters: [{ title: 'Werbung' }] });
  expect(outline(items)).toEqual(['#2', 'A* one. two.', '#1', 'A* three.']);
  expect([items[0], items[2]]).toEqual([
    { kind: 'chapter', chapterIndex: 1, number: 2, seconds: 0 },
    {
      kind: 'chapter',
      chapterIndex: 0,
      number: 1,
      seconds: 10,
      title: 'Ads',
      translationTitle: 'Werbung',
      hasAds: true,
    },
  ]);
});

const alignment = (version?: 'v1'): DAIAlignment => ({
  type: 'DAI',
  version,
  result: [{ transcribed: { startTime: 100, endTime: 130 }, playing: { startTime: 100, endTime: 190 } }],
});

test('an ad replaces the sentences that the playing audio does not have', () => {
  const lines = [98, 99, 99.5, 100, 129, 130].map((seconds) => line(seconds, `${seconds}.`, 'A'));
  const chapters = [{ time: '1:50' }];
  // The range is 100 up to but not including 130, so 100 and 129 go and 130 stays. The chapter at
  // 110 s lies inside the ad and waits for the next sentence.
  expect(outline(prepareTranscriptItems(lines, { alignment: alignment(), chapters }))).toEqual([
    'A* 98. 99. 99.5.',
    'ad 100-190',
    '#1',
    'A* 130.',
  ]);
  // For v1 the cut moves to floor(100 - 1) = 99, which also removes 99 and 99.5.
  expect(outline(prepareTranscriptItems(lines, { alignment: alignment('v1') }))).toEqual([
    'A* 98.',
    'ad 100-190',
    'A* 130.',
  ]);
});

test('a translation that covers several sentences keeps them together', () => {
  const long = `${'a'.repeat(200)}.`;
  const lines = [line(0, long, 'A'), line(1, long, 'A'), line(2, long, 'A'), line(3, 'end.', 'B')];
  const translationLines = [line(0, ' Eins ', 'A'), line(1, ' ', 'A'), line(2, 'Drei!', 'A')];
  const items = prepareTranscriptItems(lines, { translationLines });
  // The blank second translation keeps the first two sentences together although they exceed the
  // limit. The last sentence has no translation line, so its list is empty.
  expect(items.map((item) => item.kind === 'transcript' && item.translations)).toEqual([
    [{ content: 'Eins.', originalIndexes: [0, 1] }],
    [{ content: 'Drei!', originalIndexes: [2, 2] }],
    [],
  ]);
});

test('slices give the same items', async () => {
  const lines = Array.from({ length: 500 }, (_, index) => line(index, `Line ${index}`, `${index % 7 < 4}`));
  const options = { translationLines: lines, chapters: [{ time: '3:00' }], alignment: alignment() };
  expect(await prepareTranscriptItemsInSlices(lines, options)).toEqual(prepareTranscriptItems(lines, options));
});
