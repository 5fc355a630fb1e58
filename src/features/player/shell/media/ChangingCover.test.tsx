/*
 * Follows the stack of covers through two quick changes of address, up to the moment when the
 * newest has covered the others.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { renderInApp } from '../../../../../test/renderInApp';
import { ChangingCover } from './ChangingCover';

const pictures = () => screen.getAllByTestId('player-cover-image', { includeHiddenElements: true });
const shown = () => pictures().map((picture) => picture.props.source[0].uri);

test('a cover stays until the next one can be drawn, however many were skipped between them', async () => {
  const view = await renderInApp(<ChangingCover imageUrl="https://a.test/1" />);
  view.rerender(<ChangingCover imageUrl="https://a.test/2" />);
  view.rerender(<ChangingCover imageUrl="https://a.test/3" />);
  expect(shown()).toEqual(['https://a.test/1', 'https://a.test/2', 'https://a.test/3']);
  // Only the third picture reports that it is drawn. Its fade must finish before the older two are
  // removed, hence the wait.
  fireEvent(pictures()[2]!, 'display', {});
  await waitFor(() => expect(shown()).toEqual(['https://a.test/3']));
});
