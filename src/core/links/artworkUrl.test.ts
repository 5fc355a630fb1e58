/*
 * Checks how artwork addresses are brought to https, and that comparisons use the result.
 */
import { artworkCandidates, normalizeArtworkUrl, podcastBadgeArtworkUrl } from './artworkUrl';

test.each([
  [' //cdn.example.com/a.jpg ', 'https://cdn.example.com/a.jpg'],
  ['http://cdn.example.com/a.jpg', 'https://cdn.example.com/a.jpg'],
  ['HTTP://cdn.example.com/a.jpg', 'HTTP://cdn.example.com/a.jpg'],
  ['  ', null],
  [null, null],
])('%p is fetched as %p', (address, url) => expect(normalizeArtworkUrl(address)).toBe(url));

test('one picture under two addresses counts once', () => {
  const [plain, secure] = ['http://cdn.example.com/a.jpg', 'https://cdn.example.com/a.jpg'];
  // Both forms normalize to one address, which keeps its first place; null and the empty string
  // drop out.
  expect(artworkCandidates(plain, null, secure, '', 'https://cdn.example.com/b.jpg')).toEqual([
    secure,
    'https://cdn.example.com/b.jpg',
  ]);
  expect(podcastBadgeArtworkUrl(plain, secure)).toBeNull();
  // Without episode artwork there is no picture to put a badge on.
  expect(podcastBadgeArtworkUrl(null, secure)).toBeNull();
  expect(podcastBadgeArtworkUrl('https://cdn.example.com/b.jpg', plain)).toBe(secure);
});
