import { parseDAIAlignment, playingTimeToTranscribedTime } from '@/core/content/timeMapping';
import type { ClipCapture, ClipCaptureContext, PendingClip } from './clipRecords';

type Detection = Pick<ClipCapture, 'alignmentStatus' | 'alignment'>;

/** Where in the transcript the captured moment lies, in whole seconds; null while ads are still being detected. */
export const capturePoint = (capture: Detection & Pick<ClipCapture, 'position'>): number | null =>
  findPoint(capture.position, capture);

/** The same for a stored clip. If another item is loaded by now, its ads are unknown, and the playing time is used. */
export function resolvePendingPoint(clip: PendingClip, context: ClipCaptureContext | null): number | null {
  if (clip.point !== null) return clip.point;
  return findPoint(clip.position, isSameSession(clip, context) ? context : { alignmentStatus: 'unavailable' });
}

/** For the service, when the point was not corrected for inserted ads: it compares the durations. */
export function resolvePendingPlayingDuration(clip: PendingClip, context: ClipCaptureContext | null): number | null {
  const isMappedNow =
    clip.point === null && isSameSession(clip, context) && isCalibratedAlignment(context.alignmentStatus);
  return isMappedNow ? null : clip.playingDuration;
}

/** Only a finished detection has compared the playing audio with the transcribed one. */
export const isCalibratedAlignment = (status: ClipCapture['alignmentStatus']): boolean => status === 'done';

function findPoint(position: number, { alignment: found, alignmentStatus: status }: Detection): number | null {
  if (status === 'detecting') return null;
  const alignment = isCalibratedAlignment(status) ? parseDAIAlignment(found) : null;
  return Math.max(0, Math.floor(playingTimeToTranscribedTime(position, alignment)));
}

const isSameSession = (clip: PendingClip, context: ClipCaptureContext | null): context is ClipCaptureContext =>
  context !== null &&
  context.sessionId === clip.sessionId &&
  context.userId === clip.userId &&
  context.episodeId === clip.episodeId;
