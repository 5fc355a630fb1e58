/*
 * Checks that playback renders only the rows whose marks change. A real reader feeds six rows
 * through the context, and a `Profiler` around each row logs its renders. Each step then gives the
 * reader a new playing time and looks at the log.
 */
import { act } from '@testing-library/react-native';
import { Profiler } from 'react';
import { systemClock } from '@/core/clock';
import { prepareTranscriptItems } from '@/core/content/transcriptItems';
import { getTranscriptSentenceLocations } from '@/core/content/transcriptLookup';
import { renderInApp } from '../../../../test/renderInApp';
import { ReaderContext } from '../reader/ReaderContext';
import type { ReaderFacts } from '../reader/readerState';
import { createTranscriptReader } from '../reader/transcriptReader';
import { TranscriptRow } from './TranscriptRow';

/**
 * The starts are in milliseconds, 10 seconds apart, while the playing time is in seconds. The
 * expectations count on each line becoming an item of its own, so that sentence 2 is row 2.
 */
const lines = Array.from({ length: 6 }, (_, index) => ({
  content: `Sentence ${index}.`,
  start: index * 10_000,
  time: '',
  speaker: `Speaker ${index}`,
}));

test('when another sentence is heard, only its row and the one before render', async () => {
  const items = prepareTranscriptItems(lines);
  const facts: ReaderFacts = {
    alignment: null,
    chapters: [],
    currentPlayingSeconds: 0,
    daiStatus: 'not-needed',
    isPlaying: true,
    locateRequest: null,
    text: { items, types: [], locations: getTranscriptSentenceLocations(items), chapterRows: new Map() },
  };
  const nothing = () => {};
  const reader = createTranscriptReader(
    {
      clock: systemClock,
      onJump: nothing,
      onLocated: nothing,
      onNextFrame: nothing,
      onReady: nothing,
      places: { read: async () => null, write: nothing },
    },
    facts,
    { storedPlace: null, offset: 0 },
  );
  const rendered: string[] = [];
  await renderInApp(
    <ReaderContext value={{ reader, chooseAt: nothing }}>
      {items.map((item, index) => (
        <Profiler id={String(index)} key={index} onRender={(id) => rendered.push(id)}>
          <TranscriptRow headerInset={0} index={index} item={item} />
        </Profiler>
      ))}
    </ReaderContext>,
  );

  // The log is emptied first, so neither the first render nor an earlier step counts. The set
  // folds repeated renders of a row into one entry.
  const playOn = (currentPlayingSeconds: number) => {
    rendered.length = 0;
    act(() => reader.update({ ...facts, currentPlayingSeconds }));
    return [...new Set(rendered)];
  };
  // At 5 seconds sentence 0 is still heard. At 20 seconds sentence 2 begins: row 0 loses its mark
  // and row 2 gains one, while row 1, which was skipped, never had any. Sentence 3 starts at 30,
  // so 29.8 changes nothing.
  expect(playOn(5)).toEqual([]);
  expect(playOn(20)).toEqual(['0', '2']);
  expect(playOn(29.8)).toEqual([]);
});
