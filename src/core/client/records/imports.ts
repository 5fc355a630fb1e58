/*
 * Describes what comes back when a podcast or episode is imported, and the state of an OPML import
 * with its items. The summary and the full import share one set of fields, so a change to
 * opmlFields reaches both. The plain types at the end describe data without a reader.
 */
import { anyId, flag, list, nullable, number, numberId, oneOf, record, text, type Shape, type Shaped } from '../shapes';
import type { RecordId } from './common';

const notice = record({ code: text, message: text });
/** An import without notices may say so in several ways. */
const notices: Shape<Shaped<typeof notice>[]> = (value) => (Array.isArray(value) ? list(notice)(value) : []);

/**
 * A reply of { type: 'show', seq: 3 } reads as a podcast with no notices. Only seq has to be
 * there.
 */
export const importResult = record({
  type: oneOf(['episode', 'podcast'], 'podcast'),
  seq: numberId,
  title: text,
  notices,
});
export type ImportResult = Shaped<typeof importResult>;

export type OpmlEntry = { feedUrl: string; groupPath: string | null; outlineTitle: string | null }; // sent, at most 500

const opmlFields = {
  id: anyId,
  status: oneOf([
    'Validating',
    'Ready',
    'Importing',
    'Cancelling',
    'Completed',
    'CompletedWithErrors',
    'Cancelled',
    'Failed',
  ]),
  totalCount: number,
  validatedCount: number,
  selectedCount: number,
  succeededCount: number,
  alreadyFollowingCount: number,
  failedCount: number,
  cancelledCount: number,
};
export const opmlImportSummary = record(opmlFields);
export type OpmlImportSummary = Shaped<typeof opmlImportSummary>;

/**
 * Any other text, such as "Unlisted", reads as Private, so an unknown value never shows as Public.
 */
const visibility = oneOf(['Public', 'Private'], 'Private');
export const opmlImportItem = record({
  id: anyId,
  position: number,
  status: oneOf([
    'PendingValidation',
    'Validating',
    'Valid',
    'Invalid',
    'PendingImport',
    'Importing',
    'Imported',
    'AlreadyFollowing',
    'NotificationUpdated',
    'Failed',
    'Cancelled',
  ]),
  errorCode: nullable(text),
  feedUrlDisplay: text,
  groupPath: nullable(text),
  outlineTitle: nullable(text),
  podcastTitle: nullable(text),
  selected: flag,
  existingFollow: flag,
  forcedPrivate: flag,
  notificationEnabled: flag,
  requestedVisibility: visibility,
  effectiveVisibility: nullable(visibility),
});
export type OpmlImportItem = Shaped<typeof opmlImportItem>;

/**
 * Items that can't be read are left out, so items may be shorter than totalCount.
 */
export const opmlImport = record({ ...opmlFields, items: list(opmlImportItem) });
export type OpmlImport = Shaped<typeof opmlImport>;

/**
 * Only the id is required, so one choice can be changed without naming the others.
 */
export type OpmlItemUpdate = {
  id: RecordId;
  selected?: boolean;
  notificationEnabled?: boolean;
  requestedVisibility?: 'Public' | 'Private';
};
/**
 * Size is a number but duration a text: 2:05 is "125".
 */
export type UploadEpisode = {
  authors?: string;
  description?: string;
  keywords?: string;
  audioSize: number /* bytes */;
  audioType: 'mp3' | 'wav' | 'm4a';
  audioUrl: string /* storagePath */;
  duration: string /* whole s */;
  title: string;
};
