/*
 * Drives the colour store with a fake clock and a fake reader that notes each address it is asked
 * for. The list of addresses shows when a cover was really read and when a stored or pending
 * answer served. The last table checks the choice of a colour from a palette without the store.
 */
import { createFakeClock } from '@/core/fakeClock';
import { createArtworkColors, pickArtworkBaseColor } from './artworkColors';

/**
 * The answer "unreadable" becomes a rejected promise, which the store has to turn into null.
 */
function setUp(answer: (address: string) => string | null = () => '#7257E8') {
  const clock = createFakeClock();
  const asked: string[] = [];
  const colors = createArtworkColors(async (address) => {
    asked.push(address);
    const color = answer(address);
    if (color === 'unreadable') throw new Error('unreadable');
    return color;
  }, clock);
  return { asked, clock, colors };
}

it('reads a cover once for two callers and remembers its colour', async () => {
  const { asked, clock, colors } = setUp();
  expect(colors.get('a')).toBeUndefined();
  expect(await Promise.all([colors.load('a'), colors.load('a')])).toEqual(['#7257E8', '#7257E8']);
  // Far beyond the 30 seconds, which count for failures alone.
  await clock.advance(1_000_000);
  expect(colors.get('a')).toBe('#7257E8');
  expect(asked).toEqual(['a']);
});

it('lets a cover that cannot be read rest for 30 seconds', async () => {
  const { asked, clock, colors } = setUp(() => 'unreadable');
  expect(await colors.load('a')).toBeNull();
  await clock.advance(29_999);
  expect(colors.get('a')).toBeNull();
  // At exactly 30,000 ms the null gives way to undefined, which tells a caller to load again.
  await clock.advance(1);
  expect(colors.get('a')).toBeUndefined();
  await colors.load('a');
  expect(asked).toEqual(['a', 'a']);
});

it('keeps the sixty covers that were read last', async () => {
  const { colors } = setUp();
  for (let cover = 0; cover < 60; cover++) await colors.load(`${cover}`);
  // Reading 0 again moves it to the end, so 1 is now the oldest and goes when 60 becomes the
  // sixty-first entry.
  await colors.load('0'); // newest again
  await colors.load('60');
  expect(colors.get('0')).toBe('#7257E8');
  expect(colors.get('1')).toBeUndefined();
  expect(colors.get('2')).toBe('#7257E8');
});

// Chroma here is the gap between the highest and lowest channel: 25/255 is 0.098 and counts as
// grey, 26/255 is 0.102 and passes the limit of 0.1.
test.each([
  ['a colourful cover', { dominant: '#7257E8', vibrant: '#FF0000' }, '#7257E8'],
  ['a grey one with a spot of colour', { dominant: '#808080', vibrant: '#000000', muted: '#805060' }, '#805060'],
  ['a difference of 25 in 255', { dominant: '#808080', vibrant: '#998080' }, '#808080'],
  ['a difference of 26 in 255', { dominant: '#808080', vibrant: '#9A8080' }, '#9A8080'],
  ['nothing', {}, null],
])('the colour taken from %s', (_, palette, color) => {
  expect(pickArtworkBaseColor(palette)).toBe(color);
});
