/*
 * Checks the search by speaker, text and translation. The four sentences share one speaker and
 * form one paragraph, so matches differ by sentence and not by item.
 */
import { prepareTranscriptItems } from './transcriptItems';
import { findTranscriptSearchResults } from './transcriptSearch';

const spoken = (texts: string[], speaker = '1') =>
  texts.map((content, index) => ({ content, time: '', start: index * 1000, speaker }));
/**
 * The blank translation puts the third sentence under the second translation, which is found only
 * at the sentence where it begins.
 */
const items = prepareTranscriptItems(spoken(['Good day.', 'Hello world.', 'İstanbul calls.', 'Bye.']), {
  speakerNames: { 1: ['Alice'] },
  translationLines: spoken(['Guten Tag.', 'Hallo Welt, Istanbul ruft.', ' ', 'Tschüss.']),
});

test('a sentence is found by its speaker and text, and shown with the text around it', () => {
  expect(findTranscriptSearchResults(items, '  ALICE hello ')).toEqual([
    {
      context: 'Good day. Hello world. İstanbul calls.',
      itemIndex: 0,
      sentence: expect.objectContaining({ content: 'Hello world.' }),
      speaker: 'Alice',
    },
  ]);
});

test('a match in the translation alone shows the translation', () => {
  expect(findTranscriptSearchResults(items, 'welt')).toMatchObject([
    { context: 'Hallo Welt, Istanbul ruft.', sentence: { content: 'Hello world.' } },
  ]);
});

test('an empty query finds nothing, and a full list ends the search', () => {
  expect(findTranscriptSearchResults(items, '  ')).toEqual([]);
  // The speaker name matches all four sentences, so it is the limit that stops at three.
  expect(findTranscriptSearchResults(items, 'alice', 3)).toHaveLength(3);
});
