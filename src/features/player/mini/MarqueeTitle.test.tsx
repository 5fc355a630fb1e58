import { fireEvent, screen } from '@testing-library/react-native';
import { renderInApp } from '../../../../test/renderInApp';
import { MarqueeTitle } from './MarqueeTitle';

const WIDTH = 200;

test.each([
  ['fits, nearly', WIDTH + 2, true, false],
  ['does not fit', WIDTH + 3, true, true],
  ['does not fit, but is covered', WIDTH + 3, false, false],
])('a title that %s', async (_, textWidth, active, passes) => {
  await renderInApp(<MarqueeTitle active={active} text="Harbour Notes" />);
  const layout = (testID: string, width: number) =>
    fireEvent(screen.getByTestId(testID, { includeHiddenElements: true }), 'layout', {
      nativeEvent: { layout: { width } },
    });
  layout('marquee-viewport', WIDTH);
  layout('marquee-ruler', textWidth);
  expect(screen.queryAllByTestId('marquee', { includeHiddenElements: true })).toHaveLength(passes ? 1 : 0);
});
