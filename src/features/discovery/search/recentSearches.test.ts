import { addRecentSearch, removeRecentSearch } from './recentSearches';

const eight = ['a', 'b', 'c', 'd', 'e', 'f', 'g', 'h'];

test.each([
  ['a new text', ['moon'], ' tide ', ['tide', 'moon']],
  ['the same in other letters', ['moon', 'Tide '], 'tide', ['tide', 'moon']],
  ['a ninth', eight, 'i', ['i', ...eight.slice(0, 7)]],
  ['blanks', ['moon'], '  ', ['moon']],
  ['a link', ['moon'], 'https://example.com/feed.xml', ['moon']],
])('%s is recorded', (_, list, text, expected) => expect(addRecentSearch(list, text)).toEqual(expected));

test('a search is removed in any letters', () =>
  expect(removeRecentSearch(['Tide', 'moon', ' tide'], 'TIDE ')).toEqual(['moon']));
