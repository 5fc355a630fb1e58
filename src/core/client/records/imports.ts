import type { RecordId } from './common';

export type ImportResult = {
  type: 'episode' | 'podcast';
  seq: number;
  title: string;
  notices: { code: string; message: string }[];
};
export type OpmlEntry = { feedUrl: string; groupPath: string | null; outlineTitle: string | null }; // sent, at most 500
export type OpmlImportSummary = {
  id: RecordId;
  status:
    'Validating' | 'Ready' | 'Importing' | 'Cancelling' | 'Completed' | 'CompletedWithErrors' | 'Cancelled' | 'Failed';
  totalCount: number;
  validatedCount: number;
  selectedCount: number;
  succeededCount: number;
  alreadyFollowingCount: number;
  failedCount: number;
  cancelledCount: number;
};
export type OpmlImport = OpmlImportSummary & { items: OpmlImportItem[] };
export type OpmlImportItem = {
  id: RecordId;
  position: number;
  status:
    | 'PendingValidation'
    | 'Validating'
    | 'Valid'
    | 'Invalid'
    | 'PendingImport'
    | 'Importing'
    | 'Imported'
    | 'AlreadyFollowing'
    | 'NotificationUpdated'
    | 'Failed'
    | 'Cancelled';
  errorCode: string | null /* see 3.18 */;
  feedUrlDisplay: string;
  groupPath: string | null;
  outlineTitle: string | null;
  podcastTitle: string | null;
  selected: boolean;
  existingFollow: boolean;
  forcedPrivate: boolean;
  notificationEnabled: boolean;
  requestedVisibility: 'Public' | 'Private';
  effectiveVisibility: 'Public' | 'Private' | null;
};
export type OpmlItemUpdate = {
  id: RecordId;
  selected?: boolean;
  notificationEnabled?: boolean;
  requestedVisibility?: 'Public' | 'Private';
};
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
