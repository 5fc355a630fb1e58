import type { Clip } from '@/core/client/records/clips';

export interface StoredClip {
  record: Clip;
  /** Made when it is shared first and kept while the clip exists. */
  shareId: string | null;
  requestId?: string;
  /** Done, and yet its playback is refused. */
  isSilent?: boolean;
}

/** Newest first. */
export type ClipShelf = StoredClip[];
