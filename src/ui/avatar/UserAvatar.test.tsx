/*
 * Renders the avatar, makes its image report an error, and checks that the letter stays only until
 * the address changes.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { renderInApp } from '../../../test/renderInApp';
import { UserAvatar } from './UserAvatar';

/**
 * The avatar is `aria-hidden`, so queries pass over it without this option.
 */
const hidden = { includeHiddenElements: true };

test('a picture that fails gives way to the letter until there is another address', async () => {
  const mira = { email: 'mira@example.com', user_metadata: { picture: 'https://lh3.googleusercontent.com/mira' } };
  const { rerender } = await renderInApp(<UserAvatar testID="avatar" user={mira} />);
  expect(screen.queryByTestId('avatar-fallback', hidden)).toBeNull();

  fireEvent(screen.getByTestId('avatar-image', hidden), 'error', { nativeEvent: {} });
  expect(screen.getByTestId('avatar-fallback', hidden)).toHaveTextContent('M');

  // A larger size asks for a larger picture. That makes a new address, so the image is tried
  // again.
  rerender(<UserAvatar size={72} testID="avatar" user={mira} />);
  expect(screen.getByTestId('avatar-image', hidden)).toBeTruthy();
});
