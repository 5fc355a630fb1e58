import type { OpmlEntry, OpmlImport, OpmlImportItem } from '@/core/client/records/imports';
import { addPodcast } from '../discovery/addPodcast';
import type { Listener, OpmlJob } from '../world/listener';
import type { World } from '../world/world';

const ONE_FEED = 500;
const CANCELLING = 2000;

type Item = OpmlImportItem & { isMended?: boolean };

/** Words in the address of a feed choose its result. */
const says = ({ feedUrlDisplay }: Item, word: string) => feedUrlDisplay.includes(word);
const isSelectable = (item: Item) => item.status === 'Valid' && !item.existingFollow;

/** The job as the app reads it. Its counts are computed from its items. */
export function readJob(job: OpmlJob): OpmlImport {
  const count = (...states: OpmlImportItem['status'][]) =>
    job.items.filter(({ status }) => states.includes(status)).length;
  return {
    ...job,
    totalCount: job.items.length,
    validatedCount: job.items.length - count('PendingValidation', 'Validating'),
    selectedCount: job.items.filter(({ selected }) => selected).length,
    succeededCount: count('Imported'),
    alreadyFollowingCount: count('AlreadyFollowing', 'NotificationUpdated'),
    failedCount: count('Failed'),
    cancelledCount: count('Cancelled'),
  };
}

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
      selected: false,
      existingFollow: false,
      forcedPrivate: false,
      notificationEnabled: false,
      requestedVisibility: 'Public',
      effectiveVisibility: null,
    })),
  };
  listener.opmlJob = job;
  workThrough(world, job, job.items, 'Validating', validate, () => {
    job.status = 'Ready';
  });
  return job;
}

/** Handles the feeds one after another, half a second each, while the job stays in this state. */
function workThrough(
  world: World,
  job: OpmlJob,
  items: Item[],
  status: OpmlJob['status'],
  step: (item: Item) => void,
  done: () => void,
) {
  job.status = status;
  const next = (index: number) => {
    if (job.status !== status) return;
    const item = items[index];
    if (!item) {
      done();
      return;
    }
    item.status = status === 'Validating' ? 'Validating' : 'Importing';
    world.clock.after(ONE_FEED, () => {
      if (job.status === status) step(item);
      next(index + 1);
    });
  };
  next(0);
}

function validate(item: Item) {
  const error = item.isMended
    ? null
    : says(item, 'invalid')
      ? 'unsupported-feed'
      : says(item, 'large')
        ? 'feed-too-large'
        : says(item, 'private-network')
          ? 'private-network-address'
          : null;
  item.errorCode = error;
  item.status = error ? 'Invalid' : 'Valid';
  if (error) return;
  item.podcastTitle = item.outlineTitle ?? new URL(item.feedUrlDisplay).pathname.replace(/^\/|\.\w+$/g, '');
  item.existingFollow = says(item, 'harbour-notes');
  item.forcedPrivate = says(item, 'members');
  if (item.forcedPrivate) item.effectiveVisibility = 'Private';
  if (item.existingFollow) item.effectiveVisibility = 'Public';
  item.selected = !item.existingFollow;
}

function importFeed(world: World, listener: Listener, item: Item) {
  if (says(item, 'fail') && !item.isMended) {
    Object.assign(item, { status: 'Failed', errorCode: 'import-failed' });
    return;
  }
  const isPrivate = item.forcedPrivate || item.requestedVisibility === 'Private';
  const name = item.podcastTitle ?? 'Untitled podcast';
  const { record } = addPodcast(world, { name, owner: name }, isPrivate ? listener.id : null);
  listener.follows.set(record.Id, {
    id: world.createId(),
    isFavorite: false,
    isPrivate,
    isAutoHandle: item.notificationEnabled,
  });
  Object.assign(item, { status: 'Imported', errorCode: null, effectiveVisibility: isPrivate ? 'Private' : 'Public' });
}

function importItems(world: World, listener: Listener, job: OpmlJob, items: Item[]) {
  for (const item of items) item.status = 'PendingImport';
  workThrough(
    world,
    job,
    items,
    'Importing',
    (item) => importFeed(world, listener, item),
    () => {
      job.status = job.items.some(({ status }) => status === 'Failed') ? 'CompletedWithErrors' : 'Completed';
    },
  );
}

export function confirmJob(world: World, listener: Listener, job: OpmlJob) {
  for (const item of job.items) if (item.existingFollow) item.status = 'AlreadyFollowing';
  importItems(
    world,
    listener,
    job,
    job.items.filter((item) => item.selected && isSelectable(item)),
  );
}

export function retryJob(world: World, listener: Listener, job: OpmlJob) {
  const failed: Item[] = job.items.filter(({ status }) => status === 'Failed');
  for (const item of failed) item.isMended = true;
  importItems(world, listener, job, failed);
}

export function finishJob(job: OpmlJob) {
  for (const item of job.items) item.selected = false;
  job.status = 'Completed';
}

export function cancelJob(world: World, job: OpmlJob) {
  job.status = 'Cancelling';
  world.clock.after(CANCELLING, () => {
    const open: OpmlImportItem['status'][] = ['PendingValidation', 'Validating', 'Valid', 'PendingImport', 'Importing'];
    for (const item of job.items) if (open.includes(item.status)) item.status = 'Cancelled';
    job.status = 'Cancelled';
  });
}

/**
 * Checks one feed again, and now it is readable. The app doesn't poll a job that is ready, so the reply waits for the
 * result.
 */
export async function retryItem(world: World, item: Item) {
  await world.pause(ONE_FEED);
  item.isMended = true;
  validate(item);
}
