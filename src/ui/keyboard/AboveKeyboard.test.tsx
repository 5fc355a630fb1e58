import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { AboveKeyboard } from './AboveKeyboard';

let mockIsFocused = true;
jest.mock('expo-router', () => ({ useIsFocused: () => mockIsFocused }));

test.each([
  ['the page in front ends above the keyboard', true, 300],
  ['a page below it keeps its size', false, 0],
])('%s', async (_, isFocused, paddingBottom) => {
  mockIsFocused = isFocused;
  render(<AboveKeyboard testID="page" />);
  const layout = { height: 800, width: 400, x: 0, y: 0 };
  await act(async () => fireEvent(screen.getByTestId('page'), 'layout', { nativeEvent: { layout }, persist() {} }));
  const endCoordinates = { height: 300, screenX: 0, screenY: 500, width: 400 };
  await act(async () => DeviceEventEmitter.emit('keyboardDidShow', { duration: 0, endCoordinates }));
  expect(screen.getByTestId('page')).toHaveStyle({ paddingBottom });
});
