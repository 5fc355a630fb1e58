import {
  createClipReviewSession,
  getAdjacentClipIndex,
  getCurrentClipId,
  markCurrentClipSkipped,
  moveClipReviewSession,
  normalizeClipReviewSession,
  parseClipReviewSession,
} from './clipReviewSession';

const source = { type: 'recent', id: 'recent', name: 'Recent clips' } as const;
const run = (clipIds: number[], currentIndex = 0, skippedIds: number[] = []) => ({
  ...createClipReviewSession({ clipIds, currentIndex, source }, true),
  skippedIds,
});

test('faulty values of a session are corrected', () => {
  const faulty = { clipIds: [3, 0, -2, 3, 5, 2.5], skippedIds: [5, 7, 5], currentIndex: 9, position: NaN, rate: 5 };
  expect(normalizeClipReviewSession({ ...run([]), ...faulty })).toMatchObject({
    clipIds: [3, 5],
    skippedIds: [5],
    currentIndex: 1,
    position: 0,
    rate: 3.5,
  });
});

test('skipped clips are left out by autoplay, not by the listener’s buttons', () => {
  const session = run([1, 2, 3, 4], 0, [2, 3]);
  expect([getAdjacentClipIndex(session, 1, 'not skipped'), getAdjacentClipIndex(session, 1, 'any clip')]).toEqual([
    3, 1,
  ]);
  expect(getAdjacentClipIndex(session, -1, 'any clip')).toBeNull();
  expect(getAdjacentClipIndex(run([1, 2], 1), 1, 'not skipped')).toBeNull();
});

test('a skipped clip that is opened starts at 0 and is no longer skipped', () => {
  const moved = moveClipReviewSession({ ...run([1, 2, 3, 4], 0, [2, 3]), position: 12 }, 1);
  expect(moved).toMatchObject({ currentIndex: 1, position: 0, skippedIds: [3] });
  expect(moveClipReviewSession(moved, 10).currentIndex).toBe(3);
});

test('skipping a clip twice changes nothing the second time', () => {
  const once = markCurrentClipSkipped(run([1, 2]));
  expect(once.skippedIds).toEqual([1]);
  expect(markCurrentClipSkipped(once)).toBe(once);
  expect(markCurrentClipSkipped(null)).toBeNull();
  expect(getCurrentClipId(null)).toBeNull();
});

test('a stored session comes back, unless it is damaged or empty', () => {
  const session = run([1, 2], 1);
  expect(parseClipReviewSession(JSON.stringify(session))).toEqual(session);
  expect(parseClipReviewSession(JSON.stringify(run([])))).toBeNull();
  expect(parseClipReviewSession(JSON.stringify({ ...session, source: { ...source, id: 4 } }))).toBeNull();
  expect(parseClipReviewSession('{')).toBeNull();
});
