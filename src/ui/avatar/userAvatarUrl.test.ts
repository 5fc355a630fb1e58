/*
 * Checks which picture addresses are accepted, how the wanted size is written into them, and which
 * letter stands in for a picture.
 */
import { getUserAvatarFallback, getUserAvatarUrl } from './userAvatarUrl';

const google = 'https://lh3.googleusercontent.com/a/mira';

// One host takes the size in its query, the other as an ending of the path. An ending with other
// options, such as `=w64-h64`, stays as it is.
test.each([
  ['https://avatars.githubusercontent.com/u/7?v=4&s=40', 'https://avatars.githubusercontent.com/u/7?v=4&s=96'],
  [`${google}=s64-c`, `${google}=s96-c`],
  [`${google}=s64`, `${google}=s96-c`],
  [google, `${google}=s96-c`],
  [`${google}=w64-h64`, `${google}=w64-h64`],
  ['https://googleusercontent.com/a/mira', null],
  ['https://googleusercontent.com.example.com/a/mira', null],
  ['http://avatars.githubusercontent.com/u/7', null],
  ['mira.jpg', null],
])('of %s it loads %s', (address, url) => {
  expect(getUserAvatarUrl({ user_metadata: { avatar_url: address } }, 96)).toBe(url);
});

test('asks the linked identities when the account’s own picture is not trusted', () => {
  // A filled `avatar_url` hides the `picture` beside it, even when it is refused, so the search
  // goes on to the identities. There the blank `avatar_url` counts as missing.
  const user = {
    user_metadata: { avatar_url: 'http://avatars.githubusercontent.com/u/7', picture: google },
    identities: [{}, { identity_data: { avatar_url: ' ', picture: `${google}2` } }],
  };
  expect(getUserAvatarUrl(user)).toBe(`${google}2=s128-c`);
  expect(getUserAvatarUrl(null)).toBeNull();
});

// A blank name gives way to the next source, and an emoji comes out whole.
test.each([
  [{ full_name: ' mira', name: 'Sol' }, 'M'],
  [{ full_name: '  ', name: '🦊 fox' }, '🦊'],
  [{}, 'A'],
])('the letter of %p is %s', (user_metadata, letter) => {
  expect(getUserAvatarFallback({ email: ' ana@example.com', user_metadata })).toBe(letter);
});

test('nobody has a question mark', () => {
  expect(getUserAvatarFallback(null)).toBe('?');
  expect(getUserAvatarFallback({ email: '', user_metadata: {} })).toBe('?');
});
