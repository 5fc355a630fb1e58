import { screen } from '@testing-library/react-native';
import { renderInApp } from '../../../test/renderInApp';
import { LibraryListSkeleton } from './LibraryListSkeleton';

test('a list without rows still says that it loads', async () => {
  await renderInApp(<LibraryListSkeleton count={0} />);
  expect(screen.getByRole('progressbar', { name: 'Loading…' })).toBeTruthy();
});
