import { keepWords } from './keepWords';

/** The text with "|" where a line may end between two letters. */
const showEnds = (text: string) =>
  keepWords(text)
    .replaceAll(/(?<=[\w\u3041-\ud7af])(?=[\u3041-\ud7af])|(?<=[\u3041-\ud7af])(?=\w)/g, '|')
    .replaceAll('\u2060', '');

test.each([
  ['Japanese, between phrases', '音声と|テキストを|この|デバイスに|保存'],
  ['Japanese, not inside a word of kanji and hiragana', '考え方を|変える|買い物の|仕方'],
  ['Japanese, between the words of a long phrase', 'Notion|データベースを|読み込めません|でした。'],
  ['Japanese, not before a mark', '「設定」を|ご確認ください。'],
  ['Japanese, not inside a word behind Latin names', 'Notion、AIアプリ'],
  ['Japanese, not inside a word that the model splits', 'その他の|操作'],
  ['Korean, at blanks', '결과(3개)를 확인해야 합니다'],
  ['Chinese, but not beside a character that would stand alone', '请|登|录后，再查|看“更多”里|的|收|藏夹。'],
  ['English, as it is', 'Chapters you can read'],
])('a line may end in %s', (_, expected) => {
  expect(showEnds(expected.replaceAll('|', ''))).toBe(expected);
});

test('a long mail address may break after its "@"', () => {
  expect(keepWords('Email support@example.com').split('\u200b')).toEqual(['Email support@', 'example.com']);
  expect(keepWords('Sent to ada@example.com')).toBe('Sent to ada@example.com');
});

test('no line begins with "·"', () => {
  expect(keepWords('Sent · Jan 2 · Manual').split(/[ \n]/)).toEqual(['Sent\u00a0·', 'Jan', '2\u00a0·', 'Manual']);
});
