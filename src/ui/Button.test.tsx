import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { selectionAsync } from 'expo-haptics';
import { AccessibilityInfo, StyleSheet } from 'react-native';
import { getAnimatedStyle } from 'react-native-reanimated';
import { renderInApp } from '../../test/renderInApp';
import { AppButton } from './Button';

jest.mock('expo-haptics', () => ({ selectionAsync: jest.fn(async () => {}) }));
const getButton = () => screen.getByRole('button', { name: 'Save' });
const getSurface = () => getAnimatedStyle(screen.getByTestId('button-surface'));

test('an unavailable button still answers a press', async () => {
  const onPress = jest.fn();
  await renderInApp(<AppButton label="Save" onPress={onPress} unavailable />);
  expect(getButton().props.accessibilityState).toMatchObject({ busy: false, disabled: true });
  expect(StyleSheet.flatten(getButton().props.style).opacity).toBe(0.46);
  fireEvent.press(screen.getByText('Save'));
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(selectionAsync).toHaveBeenCalledTimes(1);
});

test('a loading button is busy, keeps its name and ignores presses', async () => {
  const onPress = jest.fn();
  await renderInApp(<AppButton label="Save" loading onPress={onPress} />);
  expect(getButton()).toBeBusy();
  await userEvent.setup().press(getButton());
  expect(onPress).not.toHaveBeenCalled();
});

test.each(['primary', 'accent'] as const)('a pressed %s button changes its colour', async (variant) => {
  await renderInApp(<AppButton label="Save" variant={variant} />);
  const [surface, overlay] = ['button-surface', 'button-press-overlay'].map(
    (id) => StyleSheet.flatten(screen.getByTestId(id, { includeHiddenElements: true }).props.style).backgroundColor,
  );
  expect(overlay).not.toBe(surface);
});

test('a pressed button shrinks, and springs back at once when it is blocked', async () => {
  const { rerender } = await renderInApp(<AppButton label="Save" />);
  fireEvent(getButton(), 'pressIn');
  await waitFor(() => expect(getSurface().transform).toEqual([{ scale: 0.98 }]));
  rerender(<AppButton disabled label="Save" />);
  await waitFor(() => expect(getSurface().transform).toEqual([{ scale: 1 }]));
});

test('under reduced motion the shadow answers a press, and nothing moves', async () => {
  jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(true);
  await renderInApp(<AppButton label="Save" />);
  await act(async () => {});
  fireEvent(getButton(), 'pressIn');
  await waitFor(() => expect(getSurface()).toMatchObject({ boxShadow: [{ offsetY: 1, blurRadius: 3 }] }));
  expect(getSurface().transform).toEqual([{ scale: 1 }]);
});
