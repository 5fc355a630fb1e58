import { findChapterIndexAtTime, getEpisodeChapterGroups, groupHighlightsByChapter } from './chapters';

const at = (...times: (string | undefined)[]) => times.map((time) => ({ time }));
const six = at('0:00', '1:00', '2:00', '3:00', '4:00', '5:00');

test('each part has its chapters, even if it ends beyond the last one', () => {
  const groups = getEpisodeChapterGroups(six, [
    { start: 3, end: 99, title: ' Later ' },
    { start: 8, end: 9 },
  ]);
  expect(groups).toEqual([
    {
      chapters: [3, 4, 5].map((index) => ({ chapter: six[index], index })),
      key: '0-3-99',
      partIndex: 0,
      title: 'Later',
    },
  ]);
});

test('without a valid part all chapters form one group', () => {
  expect(getEpisodeChapterGroups(six, [{ start: 8, end: 9 }])).toMatchObject([{ key: 'all', partIndex: null }]);
  expect(getEpisodeChapterGroups([], [])).toEqual([{ chapters: [], key: 'all', partIndex: null, title: null }]);
});

test.each([
  [at('1:00', '2:00'), 30, 0],
  [at('1:00', '2:00'), 120, 1],
  [at('1:00', '1:00'), 90, 1],
  [at('2:00', undefined, '1:00'), 90, 2],
  [at(undefined), 90, null],
  [[], 90, null],
  [at('1:00'), NaN, null],
])('in %j the moment %d lies in chapter %j', (chapters, seconds, index) => {
  expect(findChapterIndexAtTime(chapters, seconds)).toBe(index);
});

test('highlights stand under the chapter in which they are said', () => {
  const highlights = [
    { content: 'Early', time: '0:30' },
    { content: ' ', time: '1:30' },
    { content: 'Untimed' },
    { content: 'Late', time: '2:30' },
    { content: 'Also early', time: '1:59' },
  ];
  const { byChapter, unmatched } = groupHighlightsByChapter(at('1:00', '2:00'), highlights);
  expect([...byChapter].map(([chapter, matches]) => [chapter, matches.map((match) => match.index)])).toEqual([
    [0, [0, 4]],
    [1, [3]],
  ]);
  expect(unmatched).toEqual([{ highlight: highlights[2], index: 2, seconds: null }]);
  expect(groupHighlightsByChapter([], highlights).unmatched).toHaveLength(4);
});
