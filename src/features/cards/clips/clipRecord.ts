import type { TFunction } from 'i18next';
import type { Clip } from '@/core/client/records/clips';
import { formatPlaybackTime } from '@/playback/playbackItem';

/*
 * The rules that every screen with clips shares. `status` is always the live one: the record is older than the progress
 * that `useClipProcessingStatuses` reports.
 */

/** The clip's text has been made. Only these clips can be exported. */
export const isReadyClip = ({ content }: Pick<Clip, 'content'>, status: Clip['status'] | undefined): boolean =>
  status === 'done' && Boolean(content?.trim());

/** The clip's own media file has been made. */
export const isPlayableClip = ({ audioLocation }: Pick<Clip, 'audioLocation'>, status: Clip['status']): boolean =>
  status === 'done' && Boolean(audioLocation?.trim());

/** "1:55 – 2:25", or null while the service has not cut the clip. */
export function formatClipRange({ clipStart, clipEnd }: Pick<Clip, 'clipStart' | 'clipEnd'>): string | null {
  if (clipStart == null || clipEnd == null) return null;
  return `${formatPlaybackTime(clipStart)} – ${formatPlaybackTime(clipEnd)}`;
}

/** The clip's range, or "Clip at 2:10" while that is not known. */
export const formatClipTimeRange = (clip: Pick<Clip, 'clipStart' | 'clipEnd' | 'point'>, t: TFunction): string =>
  formatClipRange(clip) ?? t('clips.detail.at', { time: formatPlaybackTime(clip.point) });
