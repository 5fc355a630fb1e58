import { fireEvent, screen } from '@testing-library/react-native';
import { renderInApp } from '../../../../test/renderInApp';
import type { DetailAccessFailure } from './accessFailure';
import { DetailAccessFeedback } from './DetailAccessFeedback';

const show = async (failure: DetailAccessFailure, signedIn = false) => {
  const [onRetry, onSignIn] = [jest.fn(), jest.fn()];
  await renderInApp(
    <DetailAccessFeedback
      entity="podcast"
      failure={failure}
      onRetry={onRetry}
      onSignIn={onSignIn}
      signedIn={signedIn}
    />,
  );
  return { onRetry, onSignIn };
};

test('whoever is signed out may sign in to a private podcast', async () => {
  const { onSignIn } = await show({ kind: 'private-denied' });
  expect(screen.getByText('This podcast is private. Sign in to access your private content.')).toBeOnTheScreen();
  fireEvent.press(screen.getByTestId('detail-access-sign-in'));
  expect(onSignIn).toHaveBeenCalledTimes(1);
});

test('whoever is signed in learns that it belongs to somebody else, and has nothing to press', async () => {
  await show({ kind: 'private-denied' }, true);
  expect(screen.getByText('This podcast was imported by another user and marked as private.')).toBeOnTheScreen();
  expect(screen.queryByRole('button')).toBeNull();
});

test('a limit is worth another try', async () => {
  const { onRetry } = await show({ kind: 'out-of-limitation' });
  fireEvent.press(screen.getByText('Try again'));
  expect(onRetry).toHaveBeenCalledTimes(1);
});

test.each([
  ['Moved to another feed.', 'Moved to another feed.'],
  [null, 'This podcast is unavailable.'],
])('the message %p of the service becomes %p', async (message, shown) => {
  await show({ kind: 'not-found', message });
  expect(screen.getByText(shown)).toBeOnTheScreen();
});
