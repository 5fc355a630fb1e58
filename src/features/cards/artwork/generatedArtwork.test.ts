/*
 * Pins the hash and the drawings made from it to fixed values, so a change that would give names
 * other pictures fails here.
 */
import { createBauhaus } from './bauhaus';
import { createBeam } from './beam';
import { hashName } from './hashName';

// "ab" is 97 * 31 + 98 = 3105.
test.each([
  ['', 0],
  ['a', 97],
  ['ab', 3105],
  ['散歩', 832102],
  ['🎧', 1773291],
])('%j hashes by its UTF-16 units', (name, hash) => {
  expect(hashName(name)).toBe(hash);
});

it('wraps long names at 32 bits, and is never negative', () => {
  // The 32-bit sum ends at -2^31. Its absolute value must not be cut to 32 bits again, or it would
  // turn negative.
  expect(hashName('polygenelubricants')).toBe(2 ** 31);
});

it('draws the face of "ab"', () => {
  expect(createBeam('ab')).toEqual({
    background: '#0C8F8F',
    wrapper: { color: '#FFAD08', x: -1, y: 5, rotation: 225, scale: 1, radius: 36 },
    face: { color: '#000000', x: -1, y: 4, rotation: 5, leftEye: 14, rightEye: 20 },
    mouth: { path: 'M13,19 a1,0.75 0 0,0 10,0', isOpen: true },
  });
});

it('draws a face without a name', () => {
  expect(createBeam('')).toMatchObject({
    wrapper: { color: '#FFAD08', x: 4, y: 4, rotation: 0, radius: 36 },
    face: { x: 0, y: 0, leftEye: 14, rightEye: 20 },
    mouth: { isOpen: false },
  });
});

it('draws the shapes of "ab"', () => {
  // The bar uses 3105 * 2 = 6210: 6210 % 360 is 90, and 6210 % 22 is 6.
  expect(createBauhaus('ab')).toMatchObject({
    ground: { color: '#c8cfae' },
    bar: { color: '#96b397', isSquare: false, x: 6, y: -6, rotation: 90 },
    circle: { color: '#525574', x: 12, y: 12 },
    line: { color: '#5c3e62', x: 0, y: 0, rotation: 180 },
  });
});
