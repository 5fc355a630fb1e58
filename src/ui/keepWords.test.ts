import { keepWords } from './keepWords';

/** "·" stands for a joiner: no line ends there. */
test.each([
  ['Japanese, before a word that follows hiragana, and after を', '音·声·とテ·キ·ス·ト·をこ·のデ·バ·イ·ス·に保·存'],
  ['Japanese, around Latin letters', 'AI·で処·理·し·た5·件'],
  ['Japanese, not behind a polite prefix', '質·問、お·問·い·合·わ·せ'],
  ['Japanese, before a polite prefix behind a condition', '準·備·が·で·き·た·らお·知·ら·せ'],
  ['Japanese, not between two verbs that make one', '設·定·を読·み·込·み·中'],
  ['Japanese, before a polite word behind a particle', 'Enterprise·をご·利·用·の場·合·は'],
  ['Japanese, inside a long phrase where kanji and katakana meet', 'パ·ス·ワ·ー·ド再·設·定メ·ー·ル·を送·信'],
  ['Japanese, before the polite end of a request', 'メ·ー·ル·を入·力·し·てく·だ·さ·い。'],
  [
    'Japanese, before the small words of a long phrase',
    '処·理で·き·ま·せ·んで·し·た。も·う·一·度お·試·しく·だ·さ·い。',
  ],
  ['Japanese, between the parts of a foreign name', 'ユ·ヴ·ァ·ル·・ノ·ア·・ハ·ラ·リ·が出·演'],
  ['Korean, at blanks', '결·과·를 확·인·해·야 합·니·다'],
  ['Chinese, anywhere but before the last character', '即可查看摘要和文字·稿。'],
  ['English, as it is', 'Chapters you can read'],
])('a line may end in %s', (_, expected) => {
  expect(keepWords(expected.replaceAll('·', '')).replaceAll('\u2060', '·')).toBe(expected);
});

test('with large letters, a line may also end between a katakana word and what follows it', () => {
  const text = '新·し·いク·リ·ッ·プ·だ·け·を、送·信·し·ま·す';
  const joined = keepWords(text.replaceAll('·', ''), true).replaceAll('\u2060', '·');
  expect(joined).toBe(text.replace('プ·だ', 'プだ'));
});

test('a long mail address may break after its "@"', () => {
  expect(keepWords('Email support@example.com').split('\u200b')).toEqual(['Email support@', 'example.com']);
  expect(keepWords('Sent to ada@example.com')).toBe('Sent to ada@example.com');
});

test('no line begins with "·"', () => {
  expect(keepWords('Sent · Jan 2 · Manual').split(/[ \n]/)).toEqual(['Sent\u00a0·', 'Jan', '2\u00a0·', 'Manual']);
});
