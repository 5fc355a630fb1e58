import { createFakeClock } from '@/core/fakeClock';
import type { SummaryChapter } from '@/core/content/episodeSummary';
import { transcribedTimeToPlayingTime, type DAIAlignment } from '@/core/content/timeMapping';
import { prepareTranscriptItems } from '@/core/content/transcriptItems';
import { getTranscriptSentenceLocations } from '@/core/content/transcriptLookup';
import { getCurrentChapter, type ReaderFacts } from './readerState';
import { createTestList } from './testList';
import { createTranscriptReader } from './transcriptReader';
import type { PositionAnchor, StoredPlace } from './readingPosition';

const JUMP_TOP_LIMIT = 70;

/** 500 paragraphs of one sentence, ten seconds each; the first begins at 0:04. */
const lines = Array.from({ length: 500 }, (_, index) => ({
  content: `Sentence ${index}.`,
  start: 4000 + index * 10_000,
  time: '',
  speaker: `Speaker ${index % 2}`,
}));

function createText(alignment: DAIAlignment | null = null, chapters: SummaryChapter[] = []) {
  const items = prepareTranscriptItems(lines, { alignment, chapters });
  const chapterRows = new Map(
    items.flatMap((item, index) => (item.kind === 'chapter' ? [[item.chapterIndex, index] as const] : [])),
  );
  return { items, types: [], locations: getTranscriptSentenceLocations(items), chapterRows };
}

const settled = () => new Promise((resolve) => setTimeout(resolve, 0));

async function openReader(
  more: Partial<ReaderFacts> = {},
  storedPlace: StoredPlace | null = null,
  { isMounted = true } = {},
) {
  const clock = createFakeClock();
  const saved: PositionAnchor[] = [];
  const located: number[] = [];
  let frames: (() => void)[] = [];
  const showFrames = async () => {
    await settled();
    while (frames.length > 0) {
      const due = frames;
      frames = [];
      due.forEach((task) => task());
      await settled();
    }
  };
  let facts: ReaderFacts = {
    text: createText(),
    chapters: [],
    alignment: null,
    daiStatus: 'not-needed',
    currentPlayingSeconds: null,
    isPlaying: false,
    locateRequest: null,
    ...more,
  };
  const reader = createTranscriptReader(
    {
      clock,
      onJump: () => {},
      onLocated: ({ seconds }) => located.push(seconds),
      onNextFrame: (task) => frames.push(task),
      onReady: () => {},
      places: { read: async () => null, write: (anchor) => saved.push(anchor) },
    },
    facts,
    { storedPlace, offset: 0 },
  );
  if (isMounted) reader.update(facts);
  let layout = { width: 400, topInset: 20, jumpTopLimit: JUMP_TOP_LIMIT, footerHeight: 48 };
  reader.setLayout(layout);
  const heights = facts.text.items.map((_, index) => 80 + (index % 5) * 30);
  const list = createTestList(heights, reader.handleDrawn);
  list.open();
  await showFrames();
  return {
    reader,
    list,
    clock,
    saved,
    located,
    showFrames,
    turnTo: async (width: number) => {
      heights.forEach((height, index) => (heights[index] = (height * layout.width) / width));
      layout = { ...layout, width };
      reader.setLayout(layout);
      await showFrames();
    },
    setFooterHeight: (footerHeight: number) => reader.setLayout((layout = { ...layout, footerHeight })),
    update: async (next: Partial<ReaderFacts>) => {
      facts = { ...facts, ...next };
      reader.update(facts);
      await showFrames();
    },
    get state() {
      return reader.store.getState();
    },
  };
}

test('of two quick jumps the second one counts, and ends below the tools', async () => {
  const page = await openReader({ currentPlayingSeconds: 4004, isPlaying: true });
  expect(page.list.getPlace(400)).toBe(JUMP_TOP_LIMIT);

  page.reader.goToTime(3994);
  page.reader.goToTime(204);
  await page.showFrames();
  expect(page.state).toMatchObject({ isLocating: false, located: { itemIndex: 20, originalIndex: 20 } });
  expect(page.list.getPlace(20)).toBeGreaterThanOrEqual(JUMP_TOP_LIMIT);
  expect(page.list.getPlace(20)).toBeLessThan(250);
});

test('one ad and a shift of 12.3 s: everything that shows or takes a time agrees', async () => {
  const alignment: DAIAlignment = {
    type: 'DAI',
    result: [{ playing: { startTime: 50, endTime: 110 }, transcribed: { startTime: 50, endTime: 50 } }],
  };
  const chapters = [
    { time: '0:00', title: 'One' },
    { time: '1:00', title: 'Two' },
  ];
  const page = await openReader({
    text: createText(alignment, chapters),
    alignment,
    chapters,
    daiStatus: 'done',
    // The sentence of 1:04 is heard 12.3 s later than the alignment says.
    currentPlayingSeconds: 64 + 60 + 12.3,
    isPlaying: true,
    toPlayingTime: (seconds) => transcribedTimeToPlayingTime(seconds, alignment),
  });
  const location = page.reader.getFacts().text.locations[6]!;
  page.reader.startAdjusting();
  const choice = { itemIndex: location.itemIndex, sentence: location.sentence! };
  page.reader.choose({ kind: 'sentence', ...choice }, { anchorX: 0, anchorY: 0 });
  await page.showFrames();

  expect(page.state.manualOffset).toBeCloseTo(12.3);
  expect(page.state).toMatchObject({ isAdjusting: false, isFollowing: true, playing: location, playingChapter: 1 });
  const shown = page.state.toPlayingTime(location.sentence!.seconds);
  expect(shown).toBeCloseTo(136.3);
  page.reader.goToTime(shown + 0.1);
  expect(page.state.located).toEqual({ itemIndex: location.itemIndex, originalIndex: 6 });

  // The ad is heard from 0:50 to 1:50, and stands within the first chapter of the text.
  const ad = page.reader.getFacts().text.items.findIndex(({ kind }) => kind === 'dynamic');
  page.list.bringTo(JUMP_TOP_LIMIT, ad + 10);
  page.reader.handleRowsChange();
  expect(page.state.viewedChapter).toBe(1);
  page.list.bringTo(JUMP_TOP_LIMIT, ad);
  page.reader.handleRowsChange();
  expect(page.state.viewedChapter).toBe(0);
});

test('the chapter is the one below the tools, or the one the reader went to, however short it is', async () => {
  const chapters = [
    { time: '0:00', title: 'One' },
    { time: '40:00', title: 'Two' },
    { time: '83:10', title: 'The last sentence' },
  ];
  const page = await openReader({ text: createText(null, chapters), chapters });
  const { chapterRows } = page.reader.getFacts().text;
  const scrollTo = (place: number) => {
    page.reader.handleDragStart();
    page.list.bringTo(place, chapterRows.get(1)!);
    page.reader.handleDragEnd();
  };
  scrollTo(JUMP_TOP_LIMIT + 20);
  expect(getCurrentChapter(page.state)).toBe(0);
  scrollTo(JUMP_TOP_LIMIT);
  expect(getCurrentChapter(page.state)).toBe(1);

  page.reader.goToChapter(2);
  await page.showFrames();
  page.reader.handleRowsChange();
  expect(getCurrentChapter(page.state)).toBe(2);
  scrollTo(JUMP_TOP_LIMIT);
  expect(getCurrentChapter(page.state)).toBe(1);
});

test('a link leads to its moment again when the ads are known, unless the reader has moved on', async () => {
  const request = (seconds: number) => ({ nonce: -1, seconds });
  const page = await openReader({ locateRequest: request(1004) });
  expect(page.state).toMatchObject({ isFollowing: false, located: { originalIndex: 100 } });
  await page.update({ locateRequest: request(944) });
  expect(page.state.located).toMatchObject({ originalIndex: 94 });

  page.reader.handleDragStart();
  await page.update({ locateRequest: request(904) });
  expect(page.state.located).toBeNull();
  await page.update({ locateRequest: { nonce: 1, seconds: 0 } });
  // Nothing is said at 0:00 yet.
  expect(page.state.located).toMatchObject({ originalIndex: 0 });
  expect(page.located).toEqual([1004, 944, 0]);
});

test('a link names a whole second, and a chapter may begin before its first sentence', async () => {
  // Chapter three has no text of its own: the next heading follows at once.
  const text = createText(null, [
    { time: '0:50', title: 'Two' },
    { time: '1:30', title: 'Three' },
    { time: '1:32', title: 'Four' },
  ]);
  text.locations[100]!.sentence!.seconds = 1004.6;
  const page = await openReader({ text, locateRequest: { nonce: 1, seconds: 1004 } });
  expect(page.state.located).toMatchObject({ originalIndex: 100 });
  await page.update({ locateRequest: { nonce: 2, seconds: 50 } });
  expect(page.state.located).toMatchObject({ originalIndex: 5 });
  await page.update({ locateRequest: { nonce: 3, seconds: 90 } });
  expect(page.state.located).toMatchObject({ originalIndex: 9 });
});

test('a request stays open while its page is not mounted: React may drop the page and build another', async () => {
  const page = await openReader({ locateRequest: { nonce: -1, seconds: 1004 } }, null, { isMounted: false });
  expect(page.located).toEqual([]);
  await page.update({});
  expect(page.located).toEqual([1004]);
});

test('a page opens where it was left, and remembers nothing until the reader moves', async () => {
  const page = await openReader({}, { anchorOffset: -15, seconds: 3004 });
  expect(page.list.getPlace(300)).toBe(-15);
  page.reader.handleRowsChange();
  await page.clock.advance(1000);
  expect(page.saved).toEqual([]);

  page.reader.handleDragStart();
  page.list.scrollTo(0);
  page.reader.handleScrollEnd();
  await page.clock.advance(0);
  expect(page.saved).toEqual([{ atTop: true }]);
});

test('what is heard is followed until the reader scrolls away, and again when they ask for it', async () => {
  const page = await openReader({ currentPlayingSeconds: 1004, isPlaying: true }, { anchorOffset: 0, seconds: 4 });
  expect(page.list.getPlace(100)).toBe(JUMP_TOP_LIMIT);
  page.reader.handleDragStart();
  const left = page.list.getPlace(100);
  await page.update({ currentPlayingSeconds: 1014 });
  expect(page.state).toMatchObject({ isFollowing: false, playing: { itemIndex: 101 } });
  expect(page.list.getPlace(100)).toBe(left);

  page.reader.setFollowing(true);
  await page.showFrames();
  expect(page.list.getPlace(101)).toBe(JUMP_TOP_LIMIT);
});

test('a turned phone shows the same sentence at the top, and so does a translation', async () => {
  const page = await openReader();
  page.reader.handleDragStart();
  page.list.bringTo(JUMP_TOP_LIMIT, 300);
  page.reader.handleScrollEnd();
  await page.showFrames();
  for (const width of [800, 300]) {
    await page.turnTo(width);
    page.reader.handleRowsChange();
    await page.showFrames();
    expect(page.list.getPlace(300)).toBeCloseTo(JUMP_TOP_LIMIT);
  }
  page.list.scrollTo(0);
  await page.update({ text: createText() });
  expect(page.list.getPlace(300)).toBeCloseTo(JUMP_TOP_LIMIT);
});

test('once the list follows what is heard, an old mark leads it nowhere', async () => {
  const page = await openReader({ currentPlayingSeconds: 1004, isPlaying: true });
  page.reader.goToTime(3004);
  page.reader.setFollowing(true);
  await page.showFrames();
  await page.turnTo(800);
  page.setFooterHeight(120);
  await page.showFrames();
  expect(page.list.getPlace(100)).toBe(JUMP_TOP_LIMIT);

  page.reader.handleRowsChange();
  await page.showFrames();
  await page.update({ isPlaying: false });
  await page.turnTo(400);
  expect(page.list.getPlace(100)).toBeCloseTo(JUMP_TOP_LIMIT);
  expect(page.state.located).toMatchObject({ originalIndex: 300 });
});

test('the keyboard closes the menu of the tools when it moves the list', async () => {
  const page = await openReader({ currentPlayingSeconds: 1004, isPlaying: true });
  const press = (act: () => void) => {
    page.reader.openPanel('menu');
    act();
    return page.state.panel;
  };
  expect(press(() => page.reader.setFollowing(false))).toBe('menu');
  expect(press(() => page.reader.setFollowing(true))).toBeNull();
  expect(press(() => page.reader.scrollByKeyboard(64))).toBeNull();
});

test('while the menu of a sentence is open, the list stays; then it follows again', async () => {
  const page = await openReader({ currentPlayingSeconds: 1004, isPlaying: true });
  const { itemIndex, sentence } = page.reader.getFacts().text.locations[101]!;
  page.reader.choose({ kind: 'sentence', itemIndex, sentence: sentence! }, null);
  await page.update({ currentPlayingSeconds: 1014 });
  expect(page.list.getPlace(100)).toBe(JUMP_TOP_LIMIT);

  page.reader.dismissMenus();
  await page.update({ currentPlayingSeconds: 1014.5 });
  expect(page.state.isFollowing).toBe(true);
  expect(page.list.getPlace(101)).toBe(JUMP_TOP_LIMIT);
});
