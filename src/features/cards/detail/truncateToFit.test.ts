import { truncateToFit } from './truncateToFit';

const line = (text: string, width = 200) => ({ text, width });

test.each([
  ['a cut inside a word goes back to its start', [line('quick brown fox jumps')], 1, 150, 'quick brown'],
  ['a cut after a word stays', [line('quick brown fox jumps')], 1, 120, 'quick brown'],
  ['a last line that leaves room is kept whole', [line('One '), line('two ', 40), line('three')], 2, 60, 'One two'],
  ['Japanese is cut anywhere', [line('潮は一日に二度満ちる')], 1, 100, '潮は一日'],
  ['one long word is cut inside', [line('Donaudampfschifffahrt')], 1, 100, 'Donaudamp'],
  ['no room at all leaves the lines before', [line('One '), line('two')], 2, -10, 'One'],
  ['a text of fewer lines is kept', [line('One \n')], 2, 100, 'One'],
  ['an emoji stays whole', [line('🎧🎧🎧🎧')], 1, 100, '🎧'],
])('%s', (_name, lines, count, width, text) => {
  expect(truncateToFit(lines, count, width)).toBe(text);
});
