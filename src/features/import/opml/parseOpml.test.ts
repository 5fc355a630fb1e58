import { runAtOnce } from '@/core/slices';
import { OpmlParseError, parseOpml } from './parseOpml';

const parse = (text: string) => runAtOnce(parseOpml(text));
const parseBody = (body: string) => parse(`<opml><body>${body}</body></opml>`);
const feed = (url: string, more = '') => `<outline xmlUrl="${url}" ${more}/>`;
const manyFeeds = (count: number) =>
  Array.from({ length: count }, (_, index) => feed(`https://example.com/${index}`)).join('');

const getFailure = (text: string) => {
  try {
    parse(text);
  } catch (error) {
    if (error instanceof OpmlParseError) return error.code;
    throw error;
  }
  return null;
};

test.each([
  [
    'a byte order mark and blank lines',
    '\uFEFF\n\n<?xml version="1.0"?><OPML><Body><outline xmlUrl="http://a.example"/></Body></OPML>',
    null,
  ],
  ['another root', '<rss><body/></rss>', 'invalid-opml'],
  ['no body', '<opml><head/></opml>', 'invalid-opml'],
  ['no text', '', 'invalid-opml'],
  ['text that is not XML', 'My podcasts', 'invalid-opml'],
  ['an element that does not end', '<opml><body><outline xmlUrl="http://a.example">', 'invalid-opml'],
  ['no feed', '<opml><body><outline text="Empty group"/></body></opml>', 'empty-opml'],
  [
    'only addresses that cannot be used',
    `<opml><body>${feed('ftp://a.example')}${feed('')}</body></opml>`,
    'empty-opml',
  ],
  [
    'entities that grow',
    '<!DOCTYPE opml [<!ENTITY a "aaaa"><!ENTITY b "&a;&a;">]><opml><body><outline text="&b;" xmlUrl="http://a.example"/></body></opml>',
    'invalid-opml',
  ],
  [
    '500 feeds, duplicates and unusable ones',
    `<opml><body>${manyFeeds(500)}${manyFeeds(9)}${feed('feed:x')}</body></opml>`,
    null,
  ],
  ['501 feeds', `<opml><body>${manyFeeds(501)}</body></opml>`, 'too-many-feeds'],
])('a file with %s is read, or refused for that', (_, text, failure) => expect(getFailure(text)).toBe(failure));

test.each([
  [' HTTPS://Example.COM/Feed?a=1#top ', 'https://example.com/Feed?a=1'],
  ['http://user:secret@example.com', 'http://user:secret@example.com/'],
  [`https://example.com/${'a'.repeat(492)}`, `https://example.com/${'a'.repeat(492)}`],
  [`https://example.com/${'a'.repeat(493)}`, undefined],
  // Too long only once it is written in full.
  [`https://example.com/${'é'.repeat(400)}`, undefined],
  ['example.com/feed', undefined],
])('the address %j is listed as %j', (url, listed) => {
  const { entries } = parseBody(feed('https://last.example/') + feed(url));
  expect(entries[1]?.feedUrl).toBe(listed);
});

test('the same feed is listed once, with the group where it stands first', () => {
  const body = `<outline text="News">${feed('https://a.example/x', 'text="A"')}</outline>
    ${feed('https://A.example/x#1')}${feed('HTTPS://a.example/x')}`;
  expect(parseBody(body)).toEqual({
    entries: [{ feedUrl: 'https://a.example/x', groupPath: 'News', outlineTitle: 'A' }],
    duplicateCount: 2,
  });
});

test('groups and titles', () => {
  const body = `
    <outline text="Science">
      <outline><outline TITLE=" Sea &amp; sky ">${feed('https://a.example/1', 'TEXT="One" title="Other"')}</outline></outline>
      <outline xmlURL="https://a.example/2" title="Two">${feed('https://a.example/inside-a-feed')}</outline>
      <outline xmlUrl="">${feed('https://a.example/inside-an-empty-feed')}</outline>
    </outline>
    <group>${feed('https://a.example/elsewhere')}</group>
    ${feed('https://a.example/3', 'text=" " title="Not used"')}`;
  expect(parseBody(body).entries).toEqual([
    { feedUrl: 'https://a.example/1', groupPath: 'Science / Sea & sky', outlineTitle: 'One' },
    { feedUrl: 'https://a.example/2', groupPath: 'Science', outlineTitle: 'Two' },
    { feedUrl: 'https://a.example/3', groupPath: null, outlineTitle: null },
  ]);
});

test('long names are cut, and deep groups are read', () => {
  const label = 'x'.repeat(600);
  const { entries } = parseBody(
    `${`<outline text="${label}">`.repeat(3000)}${feed('https://a.example', `text="${label}"`)}${'</outline>'.repeat(3000)}`,
  );
  expect(entries[0]).toMatchObject({ outlineTitle: 'x'.repeat(512) });
  expect(entries[0]!.groupPath).toBe(`${'x'.repeat(512)} / ${'x'.repeat(509)}`);
});
