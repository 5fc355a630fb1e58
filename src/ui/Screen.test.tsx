import { screen } from '@testing-library/react-native';
import { HeaderShownContext } from 'expo-router/react-navigation';
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { renderInApp } from '../../test/renderInApp';
import { Screen } from './Screen';
import { ContentOverlayInsetsProvider } from './screenInsets';

// The test phone keeps 24 points free at the top and 48 at the bottom; the shell covers 128.
test.each<[string, ComponentProps<typeof Screen>, boolean, [top: number, bottom: number, side: number]]>([
  ['page below a header', {}, true, [104, 224, 16]],
  ['page without a header', {}, false, [48, 224, 16]],
  ['modal below a header', { layout: 'modal' }, true, [80, 176, 16]],
  ['page with own paddings', { contentContainerStyle: { paddingTop: 0, paddingBottom: 0 } }, true, [80, 176, 16]],
  ['page with padding all around', { contentContainerStyle: { padding: 8 } }, true, [104, 224, 8]],
  ['static page', { scroll: false, style: { paddingHorizontal: 0 } }, true, [104, 224, 0]],
  [
    'static page over the whole window',
    { scroll: false, contentExtendsToViewportTop: true, contentExtendsToViewportBottom: true },
    true,
    [0, 0, 16],
  ],
])('%s keeps its content clear of bars', async (_, props, isHeaderShown, [top, bottom, side]) => {
  await renderInApp(
    <HeaderShownContext value={isHeaderShown}>
      <ContentOverlayInsetsProvider bottom={128}>
        <Screen {...props} testID="page" />
      </ContentOverlayInsetsProvider>
    </HeaderShownContext>,
  );
  const { contentContainerStyle, style } = screen.getByTestId('page').props;
  expect(StyleSheet.flatten(contentContainerStyle ?? style)).toMatchObject({
    paddingTop: top,
    paddingBottom: bottom,
    paddingLeft: side,
    paddingRight: side,
  });
});

test('content fades away under the status bar only where a page asks for it', async () => {
  const { rerender } = await renderInApp(<Screen topSafeAreaMode="viewport" />);
  expect(screen.getByTestId('top-safe-area-fade')).toHaveStyle({ height: 24 });
  rerender(<Screen scroll={false} topSafeAreaMode="viewport" />);
  expect(screen.queryByTestId('top-safe-area-fade')).toBeNull();
});
