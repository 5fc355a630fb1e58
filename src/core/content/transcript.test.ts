/*
 * Checks that transcript JSON is read strictly as a whole but leniently inside. Text that is not
 * one complete array gives no lines, while a bad element or field is dropped without harming its
 * neighbours.
 */
import { parseEpisodePreviewContent, parseTranscript } from './transcript';

test.each(['', '{}', '{"a":[1]}', 'not json', '[{"content":"a"}', '[{"content":"a"}] x', 'null'])(
  '%j holds no lines',
  async (text) => {
    expect(await parseTranscript(text)).toEqual([]);
  },
);

test('lines are read field by field', async () => {
  // The first two lack a string `content` and are dropped. The third keeps its line but loses the
  // negative start, the string end and the numeric speaker.
  const elements = [
    { content: 5 },
    'x',
    { content: 'A', start: -1, end: '9', time: '0:05', speaker: 3 },
    { content: 'B', start: 0, end: 900, language: 'English', speaker: 'Speaker 1', extra: 1 },
  ];
  expect(await parseTranscript(JSON.stringify(elements))).toEqual([
    { content: 'A', time: '0:05' },
    { content: 'B', time: '', start: 0, end: 900, language: 'English', speaker: 'Speaker 1' },
  ]);
});

test('a long text is cut only between its lines, whatever they contain', async () => {
  // Each content holds the very text that separates two elements, so a cut made there would split
  // a string.
  const lines = Array.from({ length: 2000 }, (_, index) => ({
    content: `${index} says "},{" \\ and },  {"content":"x"} [`,
    time: '',
    start: index,
  }));
  const wire = lines.map((line) => ({ ...line, words: [{ at: 1 }, { at: 2 }] }));
  expect(await parseTranscript(JSON.stringify(wire))).toEqual(lines);
  expect(await parseTranscript(JSON.stringify(wire, null, 2))).toEqual(lines);
  // Without the closing bracket the result is empty, not a partial transcript.
  expect(await parseTranscript(JSON.stringify(wire).slice(0, -1))).toEqual([]);
});

test('a preview holds a summary and the first lines', () => {
  expect(parseEpisodePreviewContent({ summary: 'Sea', transcripts: [{ content: 'A' }, 4] })).toMatchObject({
    summary: { summary: 'Sea', chapters: [] },
    transcriptLines: [{ content: 'A', time: '' }],
  });
  expect(parseEpisodePreviewContent({ transcripts: {} })?.transcriptLines).toEqual([]);
  expect(parseEpisodePreviewContent(['a'])).toBeNull();
});
