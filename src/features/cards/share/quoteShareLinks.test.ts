import {
  buildQuoteShareLink,
  formatQuoteShareMessage,
  formatQuoteShareTime,
  normalizeTranscribedSeconds,
} from './quoteShareLinks';

const episode = 'https://sonivex.example/dashboard/episodes/1101';

test.each([
  [0, 0, '?locate=0', '0:00'],
  [-5.2, 0, '?locate=0', '0:00'],
  [61.99, 61, '?locate=61', '1:01'],
  [3600, 3600, '?locate=3600', '1:00:00'],
  [null, null, '', null],
  [undefined, null, '', null],
  [NaN, null, '', null],
  [Infinity, null, '', null],
])('a quote at %p leads to second %p', (time, seconds, query, label) => {
  expect(normalizeTranscribedSeconds(time)).toBe(seconds);
  expect(buildQuoteShareLink('https://sonivex.example', 1101, time)).toBe(episode + query);
  expect(formatQuoteShareTime(time)).toBe(label);
});

test('a message keeps the quote as it is, and its lines when the title is empty', () => {
  expect(formatQuoteShareMessage({ content: 'One\n two ', title: '', link: episode })).toBe(
    `“One\n two ”\n\n\n${episode}`,
  );
});
