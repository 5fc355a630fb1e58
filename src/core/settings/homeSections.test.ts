/*
 * Checks how a list from the service becomes the full set of sections.
 */
import { DEFAULT_HOME_SECTIONS, normalizeHomeSections, toWireSections } from './homeSections';

test('every section comes once: those of the list in its order, then the missing ones', () => {
  // The second "foryou", the unknown "banner" and the number 7 are dropped; the missing five
  // follow in default order.
  const sections = normalizeHomeSections(['-latest', 'foryou', 'foryou', 'banner', 7]);
  expect(toWireSections(sections)).toEqual([
    '-latest',
    'foryou',
    'collections',
    '-mypodcasts',
    '-myepisodes',
    'episodes',
    'podcasts',
  ]);
});

test.each([undefined, null, 'foryou', {}])('%j is no list and gives the sections of a new listener', (value) => {
  expect(normalizeHomeSections(value)).toEqual(DEFAULT_HOME_SECTIONS);
});
