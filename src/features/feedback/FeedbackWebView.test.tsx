/*
 * Checks the time limits around the feedback form: the one for loading and the one for closing.
 * The web view is replaced by a plain view, so the tests play the form's part by firing 'message'
 * and 'error' events at it. Fake timers then move the clock exactly to each limit.
 */
import { act, fireEvent, renderHook, screen } from '@testing-library/react-native';
import { renderInApp } from '../../../test/renderInApp';
import { FeedbackWebView } from './FeedbackWebView';
import { useAutoClose } from './useAutoClose';

jest.mock('@/core/session/AuthProvider', () => ({ useAuth: () => ({ user: null }) }));
jest.mock('@/core/runtimeConfig', () => ({
  runtimeConfig: { feedbackFormIds: { general: 'g1' }, feedbackFormUrl: 'https://forms.test' },
}));
jest.mock('@/platform/WebView', () => ({ WebView: jest.requireActual('react-native').View }));

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
afterEach(() => jest.useRealTimers());

test('a form that says nothing for 20 seconds can be loaded again', async () => {
  const onSubmitted = jest.fn();
  await renderInApp(<FeedbackWebView onSubmitted={onSubmitted} request={{ kind: 'general', url: 'app://you' }} />);
  jest.useFakeTimers();
  const send = (event: string, payload: object) => {
    const nativeEvent = { data: JSON.stringify({ event, payload }) };
    fireEvent(screen.getByTestId('feedback-webview'), 'message', { nativeEvent });
  };
  // The first limit was started on the real clock. The error and the retry start a new one on the
  // fake clock.
  fireEvent(screen.getByTestId('feedback-webview'), 'error');
  fireEvent.press(screen.getByText('Try again'));
  // A message with another form's id doesn't count as a sign of life, so the limit still runs out.
  send('Tally.FormLoaded', { formId: 'of another form' });
  wait(20_000);
  expect(screen.queryByTestId('feedback-webview')).toBeNull();

  fireEvent.press(screen.getByText('Try again'));
  // A submission makes the form ready even without a loaded event before it.
  send('Tally.FormSubmitted', { fields: [], formId: 'g1', id: 's1' });
  wait(20_000);
  expect(screen.queryByLabelText('Loading…')).toBeNull();
  expect(onSubmitted).toHaveBeenCalledTimes(1);
});

test('a form closes once, five seconds after it was first sent, unless something else has closed it', () => {
  jest.useFakeTimers();
  const close = jest.fn();
  const { result, rerender } = renderHook((isOpen: boolean) => useAutoClose(isOpen, close), { initialProps: true });
  act(() => result.current());
  wait(4999);
  // A second call at 4999 ms must not start the five seconds again: the form still closes at 5000.
  act(() => result.current());
  expect(close).not.toHaveBeenCalled();
  wait(1);
  expect(close).toHaveBeenCalledTimes(1);

  act(() => result.current());
  rerender(false);
  wait(5000);
  expect(close).toHaveBeenCalledTimes(1);
});
