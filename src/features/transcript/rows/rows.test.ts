import type { TranscriptItem, TranscriptParagraphItem } from '@/core/content/transcriptItems';
import { getDynamicSpan } from './dynamicSpan';
import { getTranscriptItemType } from './itemType';
import { splitAtMatches } from './splitAtMatches';

const paragraph = (length: number, more: Partial<TranscriptParagraphItem> = {}): TranscriptItem => ({
  kind: 'transcript',
  newSpeaker: false,
  seconds: 0,
  time: '0:00',
  sentences: [{ content: 'a'.repeat(length), originalIndex: 0, originalSeconds: 0, seconds: 0, time: '0:00' }],
  ...more,
});

test.each([
  ['plain-short', paragraph(64)],
  ['plain-medium', paragraph(65)],
  ['continuation-medium', paragraph(144, { speaker: 'Ada' })],
  ['speaker-long-bilingual', paragraph(145, { speaker: 'Ada', newSpeaker: true, translations: [] })],
])('a row of the type %s', (type, item) => {
  expect(getTranscriptItemType(item)).toBe(type);
});

test.each([
  ['A tide, a TIDE.', ' tide ', 'A [tide], a [TIDE].'],
  ['aaa', 'aa', '[aa]a'],
  ['nothing here', ' ', 'nothing here'],
  // The capital I with a dot becomes two characters when it is lower-cased.
  ['İİ Istanbul', 'istanbul', 'İİ [Istanbul]'],
])('in "%s" the query "%s" is tinted as %s', (text, query, expected) => {
  const parts = splitAtMatches(text, query);
  expect(parts.map((part) => (part.isMatch ? `[${part.text}]` : part.text)).join('')).toBe(expected);
});

test.each([
  ['without a ratio', {}, 0, { start: 100, end: 130 }],
  ['with one', { dnmRatio: 1.02 }, 0, { start: 102, end: 132.6 }],
  ['moved before the start', {}, -120, { start: 0, end: 10 }],
  ['moved away altogether', {}, -200, { start: 0, end: 0 }],
])('the span of an ad %s', (_, more, manualOffset, expected) => {
  const item = { kind: 'dynamic', alignmentIndex: 0, seconds: 100, endSeconds: 130 } as const;
  const span = getDynamicSpan(item, { type: 'DAI', result: [], ...more }, manualOffset);
  expect(span.start).toBeCloseTo(expected.start);
  expect(span.end).toBeCloseTo(expected.end);
});
