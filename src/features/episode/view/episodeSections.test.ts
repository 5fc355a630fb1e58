import { getEpisodePages, resolveEpisodeSection, type EpisodeSection } from './episodeSections';

const everything = { hasClips: true, textAvailable: true, transcriptSplit: false };
const standard = { ...everything, tabLayout: 'default' } as const;
const classic = { ...everything, tabLayout: 'classic' } as const;

test('each choice of tabs has its pages, less those that stand elsewhere or have nothing to show', () => {
  expect(getEpisodePages(standard)).toEqual(['overview', 'chapters', 'transcript', 'mindmap', 'clips', 'shownotes']);
  expect(getEpisodePages({ ...classic, hasClips: false, transcriptSplit: true })).toEqual([
    'summary',
    'mindmap',
    'keywords',
    'highlights',
    'shownotes',
  ]);
  expect(getEpisodePages({ ...standard, textAvailable: false })).toEqual(['shownotes']);
});

test.each<[EpisodeSection, object, EpisodeSection]>([
  ['keywords', classic, 'keywords'],
  ['keywords', standard, 'overview'],
  ['highlights', standard, 'chapters'],
  ['chapters', classic, 'summary'],
  ['transcript', { ...standard, transcriptSplit: true }, 'overview'],
  ['transcript', { ...classic, transcriptSplit: true }, 'summary'],
  ['clips', { ...standard, hasClips: false }, 'overview'],
  ['transcript', { ...standard, textAvailable: false }, 'shownotes'],
])('%s with %j shows as %s', (selected, rules, shown) => {
  expect(resolveEpisodeSection({ ...standard, ...rules, selected })).toBe(shown);
});
