import { act, fireEvent, screen } from '@testing-library/react-native';
import { getAnimatedStyle, makeMutable } from 'react-native-reanimated';
import { renderInApp } from '../../../../test/renderInApp';
import { PageTitle } from './PageTitle';

test('title and description disappear one after the other, before they reach the back button', async () => {
  const scrollY = makeMutable(0);
  await renderInApp(<PageTitle description="Curated by Sonivex" scrollY={scrollY} title="Collections" />);
  const [title, description] = [screen.getByTestId('page-title'), screen.getByTestId('page-description')];
  fireEvent(title, 'layout', { nativeEvent: { layout: { y: 8 } } });
  fireEvent(description, 'layout', { nativeEvent: { layout: { y: 52 } } });

  for (const [offset, opacities] of [
    [0, [1, 1]],
    [20, [0.5, 1]],
    [32, [0, 1]],
    [76, [0, 0]],
  ] as const) {
    await act(async () => scrollY.set(offset));
    expect([title, description].map((text) => getAnimatedStyle(text).opacity)).toEqual(opacities);
  }
});
