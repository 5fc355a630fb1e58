/*
 * Checks the pure rules for how far a row moves, where it stays open and when its action is armed.
 */
import { getArmedSide, getOpenSide, limitSwipe } from './swipeGeometry';

// At 30 with speed 200 the projection is 30 + 20 = 50, past 44, so it opens. 5 with -2000 projects
// to -195, yet a row never opens on the side opposite its offset.
test.each([
  [30, 200, 1],
  [30, 0, 0],
  [80, -500, 0],
  [-30, -200, -1],
  [-80, 0, -1],
  [5, -2000, 0],
])('let go at %i with %i points a second, a row opens on side %i', (offset, velocity, side) => {
  expect(getOpenSide(offset, velocity, true, true)).toBe(side);
});

// Half of 300 is 150, so the minimum of 176 counts; half of 500 is 250, which does.
test.each([
  [300, 175, 0],
  [300, 176, 1],
  [500, 249, 0],
  [500, -250, -1],
])('in a row %i wide a move by %i arms side %i', (width, offset, side) => {
  expect(getArmedSide(offset, width)).toBe(side);
});

test('a row moves only to the sides that have an action', () => {
  expect([limitSwipe(50, false, true), limitSwipe(-50, false, true)]).toEqual([0, -50]);
  expect([limitSwipe(50, true, false), limitSwipe(-50, true, false)]).toEqual([50, 0]);
  expect(getOpenSide(60, 0, false, true)).toBe(0);
});
