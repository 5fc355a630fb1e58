import { getReaderContent } from './readerContent';

const takeaways = ['Slack water is short.'];

test.each([
  ['both texts', { summary: { title: '', takeaways }, content: 'Words' }, 'content', { tab: 'content', hasBoth: true }],
  [
    'takeaways alone',
    { summary: { title: '', takeaways }, content: ' \n' },
    'content',
    { tab: 'summary', hasBoth: false },
  ],
  ['blank takeaways', { summary: { title: '', takeaways: [' '] }, content: 'Words' }, 'summary', { tab: 'content' }],
  ['nothing', { summary: null, content: null }, 'summary', { tab: 'content', isEmpty: true }],
  ['no record', null, 'summary', { tab: 'content', isEmpty: true }],
] as const)('%s', (_, clip, preferredTab, shown) => {
  expect(getReaderContent(clip as never, preferredTab)).toMatchObject(shown);
});

test('empty lines are no paragraphs, and the others keep their indents', () => {
  const content = '\nOne\r\n\r\n  Two\n \nThree\n';
  expect(getReaderContent({ content, summary: null }, 'content').paragraphs).toEqual(['One', '  Two', 'Three']);
});
