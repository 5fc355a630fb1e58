import { countFadingViews } from '../../../../test/countFadingViews';
import { renderInApp } from '../../../../test/renderInApp';
import { EpisodeDetailSkeleton } from './EpisodeDetailSkeleton';

test('all blocks of the placeholder of an episode fade together', async () => {
  await renderInApp(<EpisodeDetailSkeleton />);
  expect(countFadingViews()).toBe(1);
});
