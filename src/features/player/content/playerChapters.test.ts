/*
 * Pins down how summary chapters and inserted ads become the player's timeline, and which kind of
 * caption the strip shows. The helpers build chapters from bare times and reduce results to starts
 * or short strings, so each table row reads as input and outcome. The cases follow the data:
 * chapters and ad ranges first, then the pieces of the seek track, the lookup by time and the
 * choice of caption.
 */
import type { DAIAlignment } from '@/core/content/timeMapping';
import {
  buildPlayerChapters,
  buildSeekSegments,
  findChapterIndex,
  getDynamicRanges,
  getPlayerCaptionKind,
  type PlayerCaptionFacts,
} from './playerChapters';

const at = (...times: (string | undefined)[]) => times.map((time) => ({ time, title: `at ${time}` }));
const starts = (chapters: ReturnType<typeof buildPlayerChapters>) => chapters.map(({ start }) => start);

/**
 * The first entry adds 30 seconds at 180. The second has no length in the playing audio, so it
 * must not become a range. The ratio of 2 stretches all playing times, which turns 180 to 210 into
 * 360 to 420.
 */
const ad: DAIAlignment = {
  type: 'DAI',
  result: [
    { playing: { startTime: 180, endTime: 210 }, transcribed: { startTime: 180, endTime: 180 } },
    { playing: { startTime: 400, endTime: 400 }, transcribed: { startTime: 370, endTime: 380 } },
  ],
  dnmRatio: 2,
};

// A first start of 60 snaps to 0, one of 61 does not. In the fourth row 0:20 is dropped, so 0:40
// is measured against 0:30 and stays. Starts past the duration are cut back to it: 10:00 is then a
// chapter without length and 11:00 no longer rises, so both go.
test.each([
  ['the first chapter takes in a short opening', at('1:00', '5:00'), 600, [0, 300]],
  ['a long opening stays apart', at('1:01', '5:00'), 600, [61, 300]],
  ['times that do not rise are dropped', at('0', '5:00', '5:00', '4:00', '6:00'), 600, [0, 300, 360]],
  ['a dropped chapter is no measure for the next', at('0:30', '0:20', '0:40'), 600, [0, 40]],
  ['unreadable times are dropped', at(undefined, '', '1:75', '2:00'), 600, [120]],
  ['nothing starts at the end or after it', at('0', '10:00', '11:00'), 600, [0]],
  ['without a duration there is nothing to place', at('0', '1:00'), 0, []],
])('%s', (_name, entries, duration, expected) => {
  expect(starts(buildPlayerChapters(entries, null, duration))).toEqual(expected);
});

// Texts are trimmed first. A blank title becomes the chapter's number, counted from 1, and a blank
// summary becomes null.
test('chapters touch, carry what the summary says, and are numbered where it names none', () => {
  const entries = [
    { time: '0', title: ' Opening ', summary: ' ', hasAds: true },
    { time: '2:00', title: ' ', summary: ' Two bulges ' },
  ];
  expect(buildPlayerChapters(entries, null, 300)).toEqual([
    { start: 0, end: 120, index: 0, title: 'Opening', summary: null, mayContainAds: true },
    { start: 120, end: 300, index: 1, title: '2', summary: 'Two bulges', mayContainAds: false },
  ]);
});

test('inserted ads move the chapters and are ranges of the playing audio', () => {
  // 2:00 lies before the ad and is only stretched, 120 × 2 = 240. 4:00 is moved by the ad as well,
  // (240 + 30) × 2 = 540.
  expect(starts(buildPlayerChapters(at('0', '2:00', '4:00'), ad, 1200))).toEqual([0, 240, 540]);
  expect(getDynamicRanges(ad)).toEqual([{ start: 360, end: 420 }]);
  // An even stretch of 600 / 300 = 2 moves chapters but inserts nothing, so there are no ranges.
  const stretched: DAIAlignment = { type: 'DNM', result: { playingDuration: 600, transcribedDuration: 300 } };
  expect(starts(buildPlayerChapters(at('0', '2:00'), stretched, 600))).toEqual([0, 240]);
  expect(getDynamicRanges(stretched)).toEqual([]);
});

describe('the pieces of the seek track', () => {
  const chapter = (start: number, end: number, index = 0) => ({
    start,
    end,
    index,
    mayContainAds: false,
    summary: null,
    title: '',
  });
  const pieces = (...parameters: Parameters<typeof buildSeekSegments>) =>
    buildSeekSegments(...parameters).map(({ start, end, dynamic }) => `${start}-${end}${dynamic ? ' ad' : ''}`);

  // The shortest visible piece is 1.2 % of the duration. At 600 that is 7.2, so the chapters of 5
  // and 4 seconds are joined to others. At 3600 it is 43.2 and an opening of 61 stands alone; at
  // 7200 it is 86.4 and the opening is absorbed. An ad across a chapter border is cut there into
  // two ad pieces, and ads under five seconds are ignored.
  test.each([
    [
      'short chapters join their neighbours, ads cut them',
      [chapter(0, 5), chapter(5, 200), chapter(200, 596), chapter(596, 600)],
      [
        { start: 180, end: 230 },
        { start: 400, end: 403 },
      ],
      600,
      ['0-180', '180-200 ad', '200-230 ad', '230-600'],
    ],
    ['an opening before the chapters', [chapter(61, 3600)], [], 3600, ['0-61', '61-3600']],
    ['an opening too short to be seen', [chapter(61, 7200)], [], 7200, ['0-7200']],
    [
      'an ad of five seconds counts',
      [chapter(0, 600)],
      [
        { start: 0, end: 5 },
        { start: 100, end: 104.9 },
      ],
      600,
      ['0-5 ad', '5-600'],
    ],
    [
      'an ad over a whole chapter',
      [chapter(0, 300), chapter(300, 600)],
      [{ start: 300, end: 600 }],
      600,
      ['0-300', '300-600 ad'],
    ],
    ['ads alone make none', [], [{ start: 0, end: 30 }], 600, []],
  ])('%s', (_name, chapters, ranges, duration, expected) => {
    expect(pieces(chapters, ranges, duration)).toEqual(expected);
  });

  test('a chapter is found by its start', () => {
    const chapters = [chapter(61, 100), chapter(100, 200), chapter(200, 600)];
    // A start belongs to its own chapter, so 100 gives index 1. Ends are not looked at: 9999 still
    // gives the last chapter.
    expect([NaN, 60, 61, 99.9, 100, 200, 9999].map((time) => findChapterIndex(chapters, time))).toEqual([
      -1, -1, 0, 0, 1, 2, 2,
    ]);
    expect(findChapterIndex([], 10)).toBe(-1);
  });
});

// Rows with several facts show which one wins. A running job beats the lock, the lock beats
// detection, and detection beats a variable bit rate. Offline, only the stored transcript counts;
// `restricted` and `transcribed` are passed over.
test.each<[string | null, Partial<PlayerCaptionFacts>]>([
  ['caption', {}],
  ['loading', { contentReady: false }],
  [null, { transcribed: null }],
  [null, { transcribed: false, status: { queueStatus: 'failed' } }],
  ['processing', { transcribed: false, restricted: true, status: { queueStatus: 'waiting' } }],
  ['locked', { restricted: true, daiStatus: 'detecting' }],
  ['aligning', { daiStatus: 'detecting', isVBR: true }],
  ['unaligned', { daiStatus: 'unavailable' }],
  ['unaligned', { daiStatus: 'not-needed', isVBR: true }],
  [null, { offline: true, transcribed: true }],
  ['caption', { offline: true, offlineTranscript: true, restricted: true, transcribed: null }],
])('the caption strip shows %s for %j', (kind, facts) => {
  const usual: PlayerCaptionFacts = {
    contentReady: true,
    daiStatus: 'done',
    isVBR: false,
    offline: false,
    offlineTranscript: false,
    restricted: false,
    status: null,
    transcribed: true,
  };
  expect(getPlayerCaptionKind({ ...usual, ...facts })).toBe(kind);
});
