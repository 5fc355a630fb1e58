import {
  getLayoutEnvironment,
  getMainNavigationPlacement,
  getSettledVerticalBarEdge,
  getVerticalBarSafeAreaInsets,
  getVerticalBarSide,
  getWindowClass,
  isPhoneScreen,
} from './windowClass';

test('the width of the window decides its class', () => {
  expect([599, 600, 1023, 1024].map(getWindowClass)).toEqual(['compact', 'medium', 'medium', 'expanded']);
  expect(isPhoneScreen({ width: 599, height: 1200 })).toBe(true);
  expect(isPhoneScreen({ width: 900, height: 600 })).toBe(false);
});

test.each([
  ['compact', null, false, 'bottom'],
  ['compact', 'left', true, 'rail'],
  ['medium', null, true, 'floating'],
  ['expanded', null, false, 'floating'],
  ['expanded', null, true, 'sidebar'],
  ['expanded', 'right', true, 'rail'],
] as const)('navigation of a window that is %s, bar %s, sidebar %s: %s', (windowClass, edge, isAllowed, placement) => {
  expect(getMainNavigationPlacement(windowClass, edge, isAllowed)).toBe(placement);
  const width = { compact: 390, medium: 800, expanded: 1400 }[windowClass];
  expect(getLayoutEnvironment(width, edge, isAllowed)).toEqual({
    navigationPlacement: placement,
    verticalBarEdge: edge,
    windowClass,
  });
});

test('the reported edge follows the reading direction', () => {
  expect(getVerticalBarSide(null, true)).toBeNull();
  expect(['leading', 'trailing'].map((edge) => getVerticalBarSide(edge, false))).toEqual(['left', 'right']);
  expect(['leading', 'trailing'].map((edge) => getVerticalBarSide(edge, true))).toEqual(['right', 'left']);
});

const landscape = { width: 1000, height: 700 };
const phone = { width: 390, height: 844 };
const largePortrait = { width: 800, height: 1280 };
test.each([
  ['nothing remembered', 'left', null, largePortrait, 0, 'left'],
  ['report lost in landscape', null, 'left', landscape, 0, 'left'],
  ['report lost on a phone', null, 'right', phone, 0, 'right'],
  ['other side reported in landscape', 'right', 'left', landscape, 0, 'right'],
  ['large portrait window without inset', null, 'left', largePortrait, 0, null],
  ['large portrait window with inset', null, 'left', largePortrait, 24, 'left'],
  ['large portrait window, inset unreadable', 'left', 'left', largePortrait, NaN, null],
] as const)('settles the bar: %s', (_, reported, remembered, window, left, settled) => {
  expect(getSettledVerticalBarEdge(reported, remembered, window, { left, right: 0 })).toBe(settled);
});

test('a vertical bar keeps 28 points free at the top', () => {
  const insets = { top: 20, right: 1, bottom: 2, left: 3 };
  expect(getVerticalBarSafeAreaInsets(insets, 'left')).toEqual({ ...insets, top: 28 });
  expect(getVerticalBarSafeAreaInsets({ ...insets, top: NaN }, 'left').top).toBe(28);
  expect(getVerticalBarSafeAreaInsets({ ...insets, top: 30 }, 'left').top).toBe(30);
  expect(getVerticalBarSafeAreaInsets(insets, null)).toBe(insets);
});
