import type { Clip } from '@/core/client/records/clips';

export interface StoredClip {
  record: Clip;
  /** Created when the clip is first shared, then kept. */
  shareId: string | null;
  requestId?: string;
  /** The clip is done, but its playback is refused. */
  isSilent?: boolean;
}

/** Newest first. */
export type ClipShelf = StoredClip[];
