/*
 * Checks that the sequence number ends up in the path of the shared page.
 */
import { buildEpisodeShareUrl, buildPodcastShareUrl } from './shareLinks';

// Building a link never calls the share module, so an empty one will do.
jest.mock('@/platform/share', () => ({}));

test('links to share open in the web app', () => {
  expect(buildEpisodeShareUrl('https://sonivex.example', 1101)).toBe('https://sonivex.example/dashboard/episodes/1101');
  expect(buildPodcastShareUrl('https://sonivex.example', 11)).toBe('https://sonivex.example/dashboard/podcasts/11');
});
