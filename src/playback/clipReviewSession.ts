import { z } from 'zod';
import type { ClipPlaybackContext, ClipReviewSource } from '@/core/client/records/clips';
import { onFirstUse } from '@/core/onFirstUse';
import { normalizePlaybackRate } from './playbackRates';

/** One run through a set of clips. */
export type ClipReviewSession = {
  /** When a clip ends, the next one that was not skipped starts by itself. */
  autoplayNext: boolean;
  clipIds: number[];
  currentIndex: number;
  /** Seconds into the current clip. */
  position: number;
  rate: number;
  /** Clips that the listener skipped, or that failed to play. */
  skippedIds: number[];
  source: ClipReviewSource;
  updatedAt: number;
};

const name = onFirstUse(() => z.string());
const storedSession: z.ZodType<ClipReviewSession> = onFirstUse(() =>
  z.object({
    autoplayNext: z.boolean(),
    clipIds: z.array(z.int()),
    currentIndex: z.int(),
    position: z.number(),
    rate: z.number(),
    skippedIds: z.array(z.int()),
    source: z.discriminatedUnion('type', [
      z.object({ type: z.literal('episode'), id: z.string(), name }),
      z.object({
        type: z.literal('list'),
        id: z.int(),
        name,
        sortMode: z.enum(['AddedAt', 'ClipCreatedAt', 'EpisodeOrder']),
      }),
      z.object({ type: z.literal('clip'), id: z.int(), name }),
      z.object({ type: z.literal('recent'), id: z.literal('recent'), name }),
    ]),
    updatedAt: z.number(),
  }),
);

/** Reads a session that was stored as JSON; null when the text holds none, or one without clips. */
export function parseClipReviewSession(text: string): ClipReviewSession | null {
  try {
    const session = normalizeClipReviewSession(storedSession.parse(JSON.parse(text)));
    return session.clipIds.length > 0 ? session : null;
  } catch {
    return null;
  }
}

export function createClipReviewSession(
  { clipIds, currentIndex, source }: Pick<ClipPlaybackContext, 'clipIds' | 'currentIndex' | 'source'>,
  autoplayNext: boolean,
  rate = 1,
): ClipReviewSession {
  return normalizeClipReviewSession({
    autoplayNext,
    clipIds,
    currentIndex,
    position: 0,
    rate,
    skippedIds: [],
    source,
    updatedAt: Date.now(),
  });
}

export function normalizeClipReviewSession(session: ClipReviewSession): ClipReviewSession {
  const clipIds = [...new Set(session.clipIds.filter((id) => Number.isInteger(id) && id > 0))];
  return {
    ...session,
    clipIds,
    skippedIds: [...new Set(session.skippedIds.filter((id) => clipIds.includes(id)))],
    currentIndex: Math.min(Math.max(0, session.currentIndex), Math.max(0, clipIds.length - 1)),
    position: Number.isFinite(session.position) ? Math.max(0, session.position) : 0,
    rate: normalizePlaybackRate(session.rate),
  };
}

export function getCurrentClipId(session: ClipReviewSession | null): number | null {
  return session?.clipIds[session.currentIndex] ?? null;
}

/** The next clip in a direction. The listener's own buttons reach "any clip", also a skipped one. */
export function getAdjacentClipIndex(
  session: ClipReviewSession,
  step: 1 | -1,
  which: 'any clip' | 'not skipped',
): number | null {
  const { clipIds, currentIndex, skippedIds } = session;
  for (let index = currentIndex + step; index >= 0 && index < clipIds.length; index += step) {
    if (which === 'any clip' || !skippedIds.includes(clipIds[index]!)) return index;
  }
  return null;
}

/** The session without a deleted clip. If that was the current one, the next takes its place, else the one before. */
export function removeReviewedClip(session: ClipReviewSession, clipId: number): ClipReviewSession {
  const { clipIds, currentIndex, position } = session;
  const index = clipIds.indexOf(clipId);
  return normalizeClipReviewSession({
    ...session,
    clipIds: clipIds.filter((id) => id !== clipId),
    currentIndex: index >= 0 && index < currentIndex ? currentIndex - 1 : currentIndex,
    position: index === currentIndex ? 0 : position,
    updatedAt: Date.now(),
  });
}

/** A skipped clip that the listener opens no longer counts as skipped. */
export function moveClipReviewSession(session: ClipReviewSession, index: number): ClipReviewSession {
  const moved = normalizeClipReviewSession({ ...session, currentIndex: index, position: 0, updatedAt: Date.now() });
  const current = getCurrentClipId(moved);
  return { ...moved, skippedIds: moved.skippedIds.filter((id) => id !== current) };
}

export function markCurrentClipSkipped<Session extends ClipReviewSession | null>(
  session: Session,
): Session | ClipReviewSession {
  const current = getCurrentClipId(session);
  if (!session || current === null || session.skippedIds.includes(current)) return session;
  return { ...session, skippedIds: [...session.skippedIds, current], updatedAt: Date.now() };
}
