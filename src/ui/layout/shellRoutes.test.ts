/*
 * Checks how the current tab is read from path segments, and how the shell finds the focused route
 * in nested router state.
 */
import {
  getMainTabFromSegments,
  isShellChromeHiddenNavigationState,
  playerOverlayNavigationStateIsInsideTabs,
} from './shellRoutes';

test('the segment after the tab group names the tab', () => {
  expect(getMainTabFromSegments(['(root)', '(tabs)', 'library'])).toBe('library');
  expect(getMainTabFromSegments(['(root)', '(tabs)'])).toBeNull();
  expect(getMainTabFromSegments(['(tabs)', 'settings'])).toBeNull();
  expect(getMainTabFromSegments(['library'])).toBeNull();
});

test('follows the focused route through nested navigators', () => {
  // Neither level has an index, so the last route counts as focused.
  const tabs = { name: '(root)', state: { routes: [{ name: 'episode' }, { name: '(tabs)' }] } };
  const bare = { name: '(root)', state: { routes: [{ name: 'auth', state: { routes: [{ name: 'confirm' }] } }] } };

  expect(playerOverlayNavigationStateIsInsideTabs({ routes: [tabs] })).toBe(true);
  // An explicit index of 0 focuses the episode, so the tabs beside it are not searched.
  expect(playerOverlayNavigationStateIsInsideTabs({ index: 0, routes: [{ name: 'episode' }, tabs] })).toBe(false);
  // Index 9 is past the end and falls back to the last route, whose nested "confirm" matches.
  expect(isShellChromeHiddenNavigationState({ index: 9, routes: [tabs, bare] })).toBe(true);
  expect(isShellChromeHiddenNavigationState({ routes: [tabs] })).toBe(false);
  expect(isShellChromeHiddenNavigationState({ routes: [] })).toBe(false);
});
