/*
 * Shows the sources of links and an OPML import in several stages. One feed is the base for four,
 * and the four serve twice: as the items of every sample job and as rows of their own. The
 * callbacks do nothing, so no choice made here is kept.
 */
import type { OpmlImport, OpmlImportItem } from '@/core/client/records/imports';
import { SupportedSources } from '@/features/import/link/SupportedSources';
import { OpmlItemRow } from '@/features/import/opml/OpmlItemRow';
import { OpmlStatusCard } from '@/features/import/opml/OpmlStatusCard';
import { getOpmlChoices } from '@/features/import/opml/opmlChoices';
import { Specimen } from './Specimen';

/**
 * Without a podcast title the outline's title is the only name this feed has. The fourth copy
 * below sets both.
 */
const feed: OpmlImportItem = {
  id: 1,
  position: 0,
  status: 'Valid',
  errorCode: null,
  feedUrlDisplay: 'https://example.com/feeds/the-long-walk.xml',
  groupPath: 'Outdoors / Night',
  outlineTitle: 'The Long Walk',
  podcastTitle: null,
  selected: true,
  existingFollow: false,
  forcedPrivate: false,
  notificationEnabled: true,
  requestedVisibility: 'Public',
  effectiveVisibility: null,
};

/**
 * Every copy needs a new id, as the rows use it for their key. The feed already followed and the
 * invalid one are not selected.
 */
const feeds: OpmlImportItem[] = [
  feed,
  { ...feed, id: 2, status: 'Validating', groupPath: null, requestedVisibility: 'Private' },
  { ...feed, id: 3, status: 'AlreadyFollowing', existingFollow: true, selected: false },
  {
    ...feed,
    id: 4,
    status: 'Invalid',
    errorCode: 'too-many-redirects',
    podcastTitle: 'A name that somebody chose at leisure, without a thought for narrow phones',
    selected: false,
  },
];

/**
 * `as const` keeps the three words as literal types, since plain strings would not fit `status`.
 * The word is also the job's id and so its key. The counts are the same at each stage: 3 of 4 are
 * validated, which leaves the one feed that is still 'Validating'.
 */
const jobs: OpmlImport[] = (['Validating', 'Importing', 'CompletedWithErrors'] as const).map((status) => ({
  id: status,
  status,
  items: feeds,
  totalCount: 4,
  validatedCount: 3,
  selectedCount: 3,
  succeededCount: 1,
  alreadyFollowingCount: 1,
  failedCount: 1,
  cancelledCount: 0,
}));

const ignore = () => {};

/** What comes in from other apps. */
export function ImportSection() {
  return (
    <>
      <Specimen column title="Sources of links">
        <SupportedSources />
      </Specimen>
      <Specimen column title="An OPML import">
        {jobs.map((job) => (
          <OpmlStatusCard
            filter="All"
            job={job}
            key={job.id}
            onEdit={ignore}
            onFilter={ignore}
            onOpenBulk={ignore}
            choices={getOpmlChoices(job, null)}
          />
        ))}
      </Specimen>
      <Specimen column title="Its feeds">
        {feeds.map((item) => (
          <OpmlItemRow editable item={item} key={item.id} onEdit={ignore} onOpenSettings={ignore} retrying={false} />
        ))}
      </Specimen>
    </>
  );
}
