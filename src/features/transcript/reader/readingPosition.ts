import type { SQLiteDatabase } from 'expo-sqlite';
import { z } from 'zod';
import type { TranscriptItem } from '@/core/content/transcriptItems';
import { onFirstUse } from '@/core/onFirstUse';
import { DEVICE_SCOPE, getLocalPreference, setLocalPreference } from '@/core/preferences/localPreferences';
import { noteFailure } from '@/core/noteFailure';
import type { RowLayout } from './scrollableList';

/** The first paragraph that shows below the tools, and how far below the window's top it stood. */
export type PositionAnchor = { atTop: true } | { anchorOffset: number; seconds: number };

/** The stored form. Versions before 4 were also written when nobody had touched the transcript, and are ignored. */
type TranscriptReadingPosition = PositionAnchor & { userInitiated: true; version: 4 };

const storedPlace = onFirstUse(() =>
  z.object({
    userInitiated: z.literal(true),
    version: z.literal(4),
    atTop: z.literal(false).optional(),
    anchorOffset: z.number(),
    seconds: z.number().min(0),
  }),
);

/** Null if the row is no paragraph, not measured yet, or hidden behind the tools. */
export function getTranscriptPositionAnchor(
  item: TranscriptItem,
  { y, height, isHeightMeasured }: RowLayout,
  firstItemOffset: number,
  scrollOffset: number,
  topInset: number,
): PositionAnchor | null {
  if (scrollOffset <= 1) return { atTop: true };
  if (item.kind !== 'transcript' || !isHeightMeasured) return null;
  const anchorOffset = y + firstItemOffset - scrollOffset;
  return anchorOffset + height <= topInset ? null : { anchorOffset, seconds: item.seconds };
}

export type StoredPlace = { anchorOffset: number; seconds: number };

export type ReadingPlaces = {
  /** Null where the reader left nothing, or left at the very top. */
  read: () => Promise<StoredPlace | null>;
  write: (anchor: PositionAnchor) => void;
};

export type ReadingSource = 'online' | 'download';

/** Stores one place for each account, episode and copy. Failures are noted, and count as no place. */
export function createReadingPlaces(
  database: SQLiteDatabase,
  userId: string | undefined,
  source: ReadingSource,
  episodeId: string,
): ReadingPlaces {
  const scope = userId ?? DEVICE_SCOPE;
  const key = `transcript.position.${source === 'download' ? 'download.' : ''}${episodeId}` as const;
  return {
    read: async () => {
      const stored = await getLocalPreference(database, scope, key).catch((error) =>
        noteFailure('transcript: read the position', error),
      );
      return storedPlace.safeParse(stored).data ?? null;
    },
    write: (anchor) => {
      const position: TranscriptReadingPosition = { ...anchor, userInitiated: true, version: 4 };
      setLocalPreference(database, scope, key, position).catch((error) =>
        noteFailure('transcript: store the position', error),
      );
    },
  };
}
