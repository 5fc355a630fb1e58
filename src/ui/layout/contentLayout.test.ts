import { getWindowContentFontScale } from './contentFont';
import { getContentToolsReserve, getFloatingContentToolsWidth } from './contentTools';
import { getEffectiveEpisodeLayout, getEpisodeContentWidth, getEpisodeSidePanelFrame } from './episodeLayout';
import { getInitialMindmapView, shouldRotateMindmapFullscreen } from './mindmapView';
import { getCollectionGridColumns, getExportFileGridColumns, shouldStackExportSegmented } from './narrowForms';
import { getContentRelativeFocusX, getReadableContentInset, getReadableContentPadding } from './readableColumn';
import { getNativeSheetSideInsets, getSheetHeightLimit, getWideFullHeightSheetHeight, isWideSheet } from './sheetSize';
import { getNativeHeaderBottom } from './stackHeader';

test('an episode gives a side panel room only in a large window', () => {
  expect([1400, 1200, 1110].map((width) => getEpisodeContentWidth('transcript', width))).toEqual([752, 660, 611]);
  expect(getEpisodeSidePanelFrame('transcript', 1400, { top: 80, bottom: 700 })).toEqual({
    x: 752,
    y: 80,
    width: 648,
    height: 620,
  });
  expect(getEpisodeSidePanelFrame('normal', 1400, { top: 80, bottom: 700 })).toBeNull();
  expect(getEffectiveEpisodeLayout('video', 1100)).toBe('video');
  expect(getEffectiveEpisodeLayout('video', 1000)).toBe('normal');
  expect(getEffectiveEpisodeLayout('video', 1100, 879)).toBe('normal');
});

test('floating tools', () => {
  expect([3, 2, 0, 2.7, -1].map(getFloatingContentToolsWidth)).toEqual([134, 90, 6, 90, 6]);
  expect([getContentToolsReserve(false), getContentToolsReserve(true), getContentToolsReserve(false, true)]).toEqual([
    58, 0, 0,
  ]);
  expect([getInitialMindmapView('mindmap', 'compact'), getInitialMindmapView('mindmap', 'medium')]).toEqual([
    'tree',
    'mindmap',
  ]);
  expect(shouldRotateMindmapFullscreen('android', { width: 900, height: 400 })).toBe(true);
  expect(shouldRotateMindmapFullscreen('web', { width: 900, height: 400 })).toBe(false);
});

test('reading text stands in a centred column', () => {
  expect([1000, 600].map(getReadableContentInset)).toEqual([140, 16]);
  expect(getReadableContentPadding(1000, { left: 40, right: 0 })).toEqual({ left: 160, right: 120 });
});

test.each([
  [1000, 100, 0.5, 0.5],
  [1000, 100, 0.14, 0.212],
  [0, 100, 0.14, 0.14],
  [1000, 600, 0.3, 0.3],
  [1000, 0, 1.7, 1],
])('in a window of %s with insets of %s, %s of the content is %s of the window', (width, inset, fraction, focus) => {
  expect(getContentRelativeFocusX(width, { left: inset, right: inset }, fraction)).toBeCloseTo(focus);
});

test('sheets', () => {
  const insets = { left: 48, right: 0 };
  expect(getNativeSheetSideInsets(insets, { x: 24, width: 700 }, 1000)).toEqual({ left: 24, right: 0 });
  expect(getNativeSheetSideInsets(insets, null, 1000)).toEqual(insets);
  expect([1000, 800, 90].map((h) => getWideFullHeightSheetHeight(h, { top: 24, bottom: 24 }))).toEqual([900, 704, 0]);
  expect([699, 700].map(isWideSheet)).toEqual([false, true]);
});

test.each([
  [500, 500],
  ['78%', 546],
  ['100%', 668],
] as const)('a sheet of %s is at most %i high in a window of 700 that keeps 32 free', (maxHeight, limit) => {
  expect(getSheetHeightLimit(maxHeight, 700, 32)).toBe(limit);
});

test('grids and rows go narrower for small windows and large text', () => {
  expect([639, 640, 959, 960].map(getCollectionGridColumns)).toEqual([1, 2, 2, 3]);
  expect([getExportFileGridColumns(699, 1.45), getExportFileGridColumns(700, 1.45)]).toEqual([2, 3]);
  expect([shouldStackExportSegmented(390, 1.79), shouldStackExportSegmented(390, 1.8)]).toEqual([false, true]);
});

test.each([
  ['android', 24, 200, 80],
  ['ios', 47, null, 91],
  ['ios', 47, 103, 93],
  ['ios', 47, 40, 30],
  ['ios', 47, 0, 91],
])('header on %s below an inset of %s, measured %s, ends at %s', (platform, top, measured, bottom) => {
  expect(getNativeHeaderBottom(platform, top, measured)).toBe(bottom);
});

test('reading text grows with the window', () => {
  expect(getWindowContentFontScale('expanded', 'native')).toBe(19 / 17);
  expect(getWindowContentFontScale('medium', 'native')).toBe(1);
  expect(getWindowContentFontScale('compact', 'web')).toBe(16 / 17);
});
