/*
 * Tests how stored answers and their sources are read from several shapes, and when a source has a
 * time to cite. Unusable input leads to fallbacks here and not to errors.
 */
import { getAskSourceSeconds, parseAskSources, parseStoredAskAnswer } from './storedAskAnswer';

const source = { epSeq: 7, title: 'Tides', podName: 'Harbour Notes', text: 'Slack water', startTime: 5000 };

test('sources are read from a list or its JSON text, and entries that name no episode are left out', () => {
  // Null and the entry with "8" as text are dropped, since `epSeq` must be a number. The last
  // entry stays: its wrong `text` becomes empty, and its wrong `endTime` becomes undefined, which
  // `toEqual` ignores.
  const list = [source, null, { epSeq: '8', title: 'No number' }, { epSeq: 9, title: 'Bare', text: 4, endTime: '1' }];
  const sources = [source, { epSeq: 9, title: 'Bare', podName: '', text: '' }];
  expect(parseAskSources(list)).toEqual(sources);
  expect(parseAskSources(JSON.stringify(list))).toEqual(sources);
  for (const other of ['not JSON', '{}', undefined]) expect(parseAskSources(other)).toEqual([]);
});

test.each([
  ['a text', 'One.\\nTwo.', 'One.\nTwo.', []],
  ['the JSON of a text', '"One."', 'One.', []],
  ['an object', '{"answer":" One. ","relatedQuestions":["Why?",3],"sources":[]}', 'One.', ['Why?']],
  ['an object without an answer', '{"text":"One."}', '{"text":"One."}', []],
])('%s is read, with the sources of its record', (_, stored, answer, relatedQuestions) => {
  // The empty `sources` of the object give way to those of the record, and the 3 among the
  // questions is dropped. JSON without a text under `answer` is shown as it was stored.
  expect(parseStoredAskAnswer(stored, [source])).toEqual({ answer, relatedQuestions, sources: [source] });
});

test('the sources of the answer itself come first', () => {
  const own = { ...source, epSeq: 8 };
  expect(parseStoredAskAnswer(JSON.stringify({ answer: 'One.', sources: [own] }), [source]).sources).toEqual([own]);
});

test.each([
  [{}, null],
  [{ startTime: 0 }, null],
  [{ startTime: 0, endTime: 0 }, null],
  [{ startTime: 0, endTime: 5000 }, 0],
  [{ startTime: 1500 }, 1.5],
])('a source with %j is cited at %s', (times, seconds) => {
  // Times are in milliseconds, so 1500 gives 1.5. A start of 0 counts only with an end other than
  // 0, and then gives 0, which callers must tell apart from null.
  expect(getAskSourceSeconds({ epSeq: 7, title: 'Tides', ...times })).toBe(seconds);
});
