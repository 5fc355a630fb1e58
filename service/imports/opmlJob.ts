/*
 * Runs a listener's OPML import as a job that the service's clock moves along. Starting it checks
 * the feeds in steps and ends in "Ready". Confirming then imports the selected valid feeds in the
 * same stepwise way, and failed ones can be run again. The job object is shared and changed in
 * place by timers and calls alike, and its status is the switch: a run goes on only while the
 * status is the one it began with.
 */
import type { OpmlEntry, OpmlImport, OpmlImportItem, OpmlItemUpdate } from '@/core/client/records/imports';
import type { Listener, OpmlJob } from '../world/listener';
import type { World } from '../world/world';
import { followImported, getErrorOf, getTitleOf, isFollowed, isForMembers } from './importedFeed';

const ONE_FEED = 500;
const CANCELLING = 2000;
/** Long imports handle several feeds at once, so that they end soon too. */
const MAX_STEPS = 20;

/** These show only while the podcast is imported. All other errors show while its feed is checked. */
const importErrors = ['import-failed', 'workflow-start-failed'];

/**
 * Once isMended is set, getError no longer finds an error in the feed's address, so another try
 * succeeds.
 */
type Item = OpmlImportItem & { isMended?: boolean };
type ItemStatus = OpmlImportItem['status'];

const getError = (item: Item, duringImport: boolean): string | null => {
  const code = item.isMended ? null : getErrorOf(item.feedUrlDisplay);
  // The code counts only in its own phase. "import-failed" gives null during the check and the
  // code during the import, and "unsupported-feed" does the reverse.
  return code && importErrors.includes(code) === duringImport ? code : null;
};

/** The job as the app reads it. Its counts are computed from its items. */
export function readJob(job: OpmlJob): OpmlImport {
  // Counts by status, whether an item is selected or not.
  const count = (...states: ItemStatus[]) => job.items.filter(({ status }) => states.includes(status)).length;
  const selected = job.items.filter((item) => item.selected);
  const following = count('AlreadyFollowing', 'NotificationUpdated');
  const isUnderReview = job.status === 'Validating' || job.status === 'Ready';
  return {
    ...job,
    totalCount: job.items.length,
    validatedCount: job.items.length - count('PendingValidation', 'Validating'),
    // Followed podcasts count as done, so they must be part of the total too.
    selectedCount: selected.length && selected.length + (isUnderReview ? 0 : following),
    succeededCount: count('Imported'),
    alreadyFollowingCount: following,
    failedCount: count('Failed'),
    cancelledCount: selected.filter(({ status }) => status === 'Cancelled').length,
  };
}

/**
 * Returns while the check is still running. The first group of feeds is already "Validating" by
 * then, and the rest follow on the clock. An empty list has nothing to wait for and is "Ready" at
 * once.
 */
export function startJob(world: World, listener: Listener, entries: OpmlEntry[]): OpmlJob {
  const job: OpmlJob = {
    id: world.createId(),
    status: 'Validating',
    items: entries.map((entry, index) => ({
      id: world.createId(),
      position: index,
      status: 'PendingValidation',
      errorCode: null,
      feedUrlDisplay: entry.feedUrl,
      groupPath: entry.groupPath,
      outlineTitle: entry.outlineTitle,
      podcastTitle: null,
      selected: true,
      existingFollow: false,
      forcedPrivate: false,
      notificationEnabled: false,
      requestedVisibility: 'Public',
      effectiveVisibility: null,
    })),
  };
  listener.opmlJob = job;
  const check = (item: Item) => validate(world, listener, item);
  workThrough(world, job, job.items, 'Validating', check, () => {
    job.status = 'Ready';
  });
  return job;
}

/** Handles the feeds one after another, half a second each, while the job stays in this state. */
function workThrough(
  world: World,
  job: OpmlJob,
  items: Item[],
  status: 'Validating' | 'Importing',
  step: (item: Item) => void,
  done: () => void,
) {
  job.status = status;
  // Up to 20 feeds go one by one. 21 feeds go in pairs and take 11 steps, and 500 feeds go in
  // groups of 25 and take 20 steps, or ten seconds.
  const atOnce = Math.ceil(items.length / MAX_STEPS);
  const next = (index: number) => {
    // A job that was cancelled in the meantime stops here, without a call to done, which would
    // overwrite its new status.
    if (job.status !== status) return;
    const group = items.slice(index, index + atOnce);
    if (group.length === 0) {
      done();
      return;
    }
    for (const item of group) item.status = status;
    world.clock.after(ONE_FEED, () => {
      // The status may have changed during the wait. In that case the group gets no result, and
      // cancelJob settles its items later.
      if (job.status === status) group.forEach(step);
      next(index + atOnce);
    });
  };
  next(0);
}

function validate(world: World, listener: Listener, item: Item) {
  const title = item.outlineTitle ?? getTitleOf(item.feedUrlDisplay);
  item.errorCode = getError(item, false);
  item.status = item.errorCode ? 'Invalid' : 'Valid';
  if (!item.errorCode) {
    item.podcastTitle = title;
    item.existingFollow = isFollowed(world, listener, title);
    item.forcedPrivate = isForMembers(item.feedUrlDisplay);
    // Null means that it is still open: the listener's choice decides it in importFeed.
    item.effectiveVisibility = item.forcedPrivate ? 'Private' : item.existingFollow ? 'Public' : null;
    if (item.existingFollow) item.status = 'AlreadyFollowing';
  }
  // Selection is only ever taken away here, so a feed that the listener has deselected during the
  // check stays deselected.
  if (item.errorCode || item.existingFollow) item.selected = false;
}

/** Takes over what the listener chose. What the service has decided itself stays. */
export function updateItems(job: OpmlJob, updates: OpmlItemUpdate[]) {
  for (const { id, selected, requestedVisibility, notificationEnabled } of updates) {
    const item = job.items.find((candidate) => candidate.id === id);
    // Unknown ids are skipped without an error. A followed podcast takes no changes, as it won't
    // be imported.
    if (!item || item.existingFollow) continue;
    // Undefined means "leave as it is", so false must be told apart from it. An invalid feed can't
    // be selected until a retry has made it valid.
    if (selected !== undefined) item.selected = selected && item.status !== 'Invalid';
    if (requestedVisibility && !item.forcedPrivate) item.requestedVisibility = requestedVisibility;
    if (notificationEnabled !== undefined) item.notificationEnabled = notificationEnabled;
  }
}

function importFeed(world: World, listener: Listener, item: Item) {
  // This also clears the old code when a failed feed is tried again.
  item.errorCode = getError(item, true);
  item.status = item.errorCode ? 'Failed' : 'Imported';
  if (item.errorCode) return;
  const isPrivate = item.forcedPrivate || item.requestedVisibility === 'Private';
  item.effectiveVisibility = isPrivate ? 'Private' : 'Public';
  // Two feeds with the same title and visibility both end as "Imported", but they lead to one
  // podcast and one follow.
  followImported(world, listener, item.podcastTitle ?? 'Untitled', {
    isAutoHandle: item.notificationEnabled,
    isPrivate,
  });
}

function importItems(world: World, listener: Listener, job: OpmlJob, items: Item[]) {
  for (const item of items) item.status = 'PendingImport';
  const finish = () => {
    const failed = items.filter(({ status }) => status === 'Failed').length;
    // Only the items of this run count. With one failure among four the job is
    // "CompletedWithErrors", with four it is "Failed". A run without items is "Completed" at once.
    job.status = failed === 0 ? 'Completed' : failed === items.length ? 'Failed' : 'CompletedWithErrors';
  };
  workThrough(world, job, items, 'Importing', (item) => importFeed(world, listener, item), finish);
}

/** Gives the feeds that nobody wants imported their result. */
function settleOthers(job: OpmlJob) {
  for (const item of job.items) {
    if (!item.selected && item.status === 'Valid') item.status = 'Cancelled';
  }
}

export function confirmJob(world: World, listener: Listener, job: OpmlJob) {
  settleOthers(job);
  importItems(
    world,
    listener,
    job,
    job.items.filter(({ selected, status }) => selected && status === 'Valid'),
  );
}

export function retryJob(world: World, listener: Listener, job: OpmlJob) {
  const failed: Item[] = job.items.filter(({ status }) => status === 'Failed');
  for (const item of failed) item.isMended = true;
  importItems(world, listener, job, failed);
}

/**
 * Ends a ready job without importing anything. The selection is cleared first, because
 * settleOthers cancels only valid feeds that aren't selected. It also brings selectedCount and
 * cancelledCount to 0.
 */
export function finishJob(job: OpmlJob) {
  for (const item of job.items) item.selected = false;
  settleOthers(job);
  job.status = 'Completed';
}

export function cancelJob(world: World, job: OpmlJob) {
  // The new status stops the running steps at once. The items follow after two seconds, which is
  // longer than one step, so no step is still waiting when they are settled. Feeds that already
  // have a result, such as "Imported" or "Invalid", keep it, and podcasts already added stay in
  // the library.
  job.status = 'Cancelling';
  world.clock.after(CANCELLING, () => {
    const open: ItemStatus[] = ['PendingValidation', 'Validating', 'Valid', 'PendingImport', 'Importing'];
    for (const item of job.items) if (open.includes(item.status)) item.status = 'Cancelled';
    job.status = 'Cancelled';
  });
}

/**
 * Checks one feed again, and now it is readable. The app doesn't poll a job that is ready, so the reply waits for the
 * result.
 */
export async function retryItem(world: World, listener: Listener, item: Item) {
  await world.pause(ONE_FEED);
  // Both flags must be set before validate: it would find the old error again without the first,
  // and it may need to clear the second if the podcast is followed by now.
  item.isMended = true;
  item.selected = true;
  validate(world, listener, item);
}
