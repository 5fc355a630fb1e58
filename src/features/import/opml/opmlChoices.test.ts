import type { OpmlImport, OpmlImportItem } from '@/core/client/records/imports';
import { addOpmlEdits, getPendingOpmlUpdates, withoutSavedDrafts } from './opmlDrafts';
import { getOpmlChoices } from './opmlChoices';

const createItem = (id: number, change: Partial<OpmlImportItem> = {}): OpmlImportItem => ({
  id,
  position: id,
  status: 'Valid',
  errorCode: null,
  feedUrlDisplay: `https://example.com/${id}`,
  groupPath: null,
  outlineTitle: null,
  podcastTitle: null,
  selected: true,
  existingFollow: false,
  forcedPrivate: false,
  notificationEnabled: false,
  requestedVisibility: 'Public',
  effectiveVisibility: null,
  ...change,
});

const createJob = (change: Partial<OpmlImport> = {}): OpmlImport => ({
  id: 'job',
  status: 'Ready',
  items: [
    createItem(1),
    createItem(2, { forcedPrivate: true, effectiveVisibility: 'Private' }),
    createItem(3, { existingFollow: true, selected: false }),
    createItem(4, { status: 'Invalid' }),
    createItem(5, { status: 'PendingValidation' }),
  ],
  totalCount: 5,
  validatedCount: 4,
  selectedCount: 4,
  succeededCount: 0,
  alreadyFollowingCount: 0,
  failedCount: 0,
  cancelledCount: 0,
  ...change,
});
const job = createJob();
const idsOf = (items: OpmlImportItem[]) => items.map(({ id }) => id);

test('what can be chosen, changed and imported', () => {
  const { selectable, selected, visibilityTargets, importCount, hasEdits } = getOpmlChoices(job, null);
  expect([selectable, selected, visibilityTargets].map(idsOf)).toEqual([
    [1, 2, 5],
    [1, 2, 5],
    [1, 5],
  ]);
  expect([importCount, hasEdits]).toEqual([2, false]);
});

test('only changes that the service can take are sent', () => {
  const drafts = addOpmlEdits(null, 'job', [
    { id: 1, selected: false },
    { id: 1, notificationEnabled: true },
    { id: 2, requestedVisibility: 'Private', notificationEnabled: false },
    { id: 3, selected: true },
    { id: 4, selected: true },
    { id: 5, selected: false },
    { id: 5, selected: true },
  ]);
  expect(getPendingOpmlUpdates(job, drafts)).toEqual([
    { id: 1, selected: false, notificationEnabled: true },
    { id: 4, selected: false },
  ]);
  expect(getOpmlChoices(job, drafts)).toMatchObject({ importCount: 1, hasEdits: true });
});

test('drafts end with the review, and never apply to another import', () => {
  const drafts = addOpmlEdits(null, 'job', [{ id: 1, selected: false }]);
  for (const other of [createJob({ status: 'Importing' }), createJob({ id: 'next' })]) {
    expect(getOpmlChoices(other, drafts)).toMatchObject({ hasEdits: false, items: other.items });
  }
  expect([...addOpmlEdits(drafts, 'next', [{ id: 2, selected: false }]).items.keys()]).toEqual([2]);
});

test('a change gives a new object for its own feed only, so that the other rows are not drawn anew', () => {
  const drafts = addOpmlEdits(
    null,
    'job',
    job.items.map(({ id }) => ({ id, notificationEnabled: true })),
  );
  const { items } = getOpmlChoices(job, drafts);
  const { items: changed } = getOpmlChoices(job, addOpmlEdits(drafts, 'job', [{ id: 1, selected: false }]));
  expect(idsOf(changed.filter((item, index) => item !== items[index]))).toEqual([1]);
});

test('changes made during a save stay', () => {
  const sent = addOpmlEdits(null, 'job', [{ id: 1, selected: false, notificationEnabled: true }]);
  const latest = addOpmlEdits(sent, 'job', [
    { id: 1, selected: true },
    { id: 2, selected: false },
  ]);
  expect([...withoutSavedDrafts(latest, sent).items]).toEqual([
    [1, { selected: true }],
    [2, { selected: false }],
  ]);
});
