import { fireEvent, screen } from '@testing-library/react-native';
import PlayIcon from 'lucide-react-native/icons/play';
import { RadialGradient } from 'react-native-svg';
import { renderInApp } from '../../../test/renderInApp';
import { AmbientHeaderWash } from './AmbientHeaderWash';
import { getCompactLeadingCenterX, getCompactLeadingSlotWidth } from './detailTopNav';
import { HeaderCircleButton } from './HeaderCircleButton';
import { StackBackButton } from './StackBackButton';

const mockRouter = { back: jest.fn(), canGoBack: jest.fn(), replace: jest.fn() };
jest.mock('expo-router', () => ({ useRouter: () => mockRouter }));
beforeEach(() => jest.clearAllMocks());

test.each([
  ['the router has a page behind', {}, true, 'back'],
  ['a link opened the page', {}, false, 'replace'],
  ['the screen says there is nothing', { canGoBack: false }, true, 'replace'],
  ['the screen says there is something', { canGoBack: true }, false, 'back'],
] as const)('the back button when %s', async (_when, props, canGoBack, expected) => {
  mockRouter.canGoBack.mockReturnValue(canGoBack);
  await renderInApp(<StackBackButton {...props} />);
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  expect([mockRouter.back, mockRouter.replace].map((call) => call.mock.calls.length)).toEqual(
    expected === 'back' ? [1, 0] : [0, 1],
  );
});

test("a screen's own way back needs no router", async () => {
  const onPress = jest.fn();
  await renderInApp(<StackBackButton canGoBack onPress={onPress} />);
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(mockRouter.back).not.toHaveBeenCalled();
});

test('a loading button is busy and answers nothing', async () => {
  const onPress = jest.fn();
  await renderInApp(<HeaderCircleButton accessibilityLabel="Play" icon={PlayIcon} loading onPress={onPress} />);
  const button = screen.getByRole('button', { name: 'Play' });
  fireEvent.press(button);
  expect(onPress).not.toHaveBeenCalled();
  expect(button).toBeBusy();
  expect(button).toBeDisabled();
});

test('washes on one screen have drawings of their own; the violet one of Ask has a single glow in the light', async () => {
  await renderInApp(
    <>
      <AmbientHeaderWash tone="ask" />
      <AmbientHeaderWash />
    </>,
  );
  const ids = screen.UNSAFE_getAllByType(RadialGradient).map((gradient) => gradient.props.id);
  expect(ids).toHaveLength(3);
  expect(new Set(ids).size).toBe(3);
});

test('a compact title stands one gap behind the back button', () => {
  expect([getCompactLeadingSlotWidth(120), getCompactLeadingCenterX(16, 120)]).toEqual([140, 122]);
});
