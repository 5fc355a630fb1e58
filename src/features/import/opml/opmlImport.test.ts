import type { OpmlImport, OpmlImportItem } from '@/core/client/records/imports';
import { getOpmlImportProgress, getOpmlItemVisibility, isOpmlImportPolling, isOpmlImportTerminal } from './opmlImport';

const counts = { totalCount: 5, validatedCount: 4, selectedCount: 4 };
const ended = { succeededCount: 0, alreadyFollowingCount: 0, failedCount: 0, cancelledCount: 0 };

test.each<[Partial<OpmlImport>, string, number, number]>([
  [{ status: 'Ready', totalCount: 0, validatedCount: 0 }, 'validated', 0, 0],
  [{ status: 'Validating' }, 'validated', 4, 5],
  [{ status: 'Importing', succeededCount: 1, failedCount: 1 }, 'processed', 2, 4],
  [{ status: 'Cancelled', succeededCount: 1, cancelledCount: 3 }, 'processed', 4, 4],
  [{ status: 'Completed', selectedCount: 0 }, 'reviewed', 4, 5],
])('%j: %s %i of %i', (change, phase, done, total) =>
  expect(getOpmlImportProgress({ ...counts, ...ended, ...change } as OpmlImport)).toEqual({ phase, done, total }),
);

test('an import that waits for the listener neither runs nor has ended', () => {
  expect([isOpmlImportPolling('Ready'), isOpmlImportTerminal('Ready')]).toEqual([false, false]);
  expect([isOpmlImportPolling('Cancelling'), isOpmlImportTerminal('CompletedWithErrors')]).toEqual([true, true]);
});

test('the service decides about the visibility of some podcasts only', () => {
  const show = (change: Partial<OpmlImportItem>) =>
    getOpmlItemVisibility({ requestedVisibility: 'Public', ...change } as OpmlImportItem);
  expect(show({ effectiveVisibility: 'Private' })).toBe('Public');
  expect(show({ effectiveVisibility: 'Private', existingFollow: true })).toBe('Private');
  expect(show({ effectiveVisibility: null, forcedPrivate: true })).toBe('Public');
});
