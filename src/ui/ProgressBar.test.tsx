import { screen } from '@testing-library/react-native';
import { renderInApp } from '../../test/renderInApp';
import { ProgressBar } from './ProgressBar';

test.each([
  [42.5, 43],
  [150, 100],
  [-5, 0],
  [NaN, 0],
])('a progress of %s is told as %s', async (progress, now) => {
  await renderInApp(<ProgressBar label="Download" progress={progress} />);
  expect(screen.getByRole('progressbar', { name: 'Download' })).toHaveAccessibilityValue({ min: 0, max: 100, now });
});
