import type { PlaybackItem } from './playbackItem';

const VIDEO_LINK_TYPES = ['youtube', 'video', 'mp4', 'm4v', 'webm'];

/** Whether a car may play it: anything that isn't a moving picture. */
export function isCarAudioItem({ linkType, mediaType, uri }: Pick<PlaybackItem, 'linkType' | 'mediaType' | 'uri'>) {
  if (mediaType !== 'audio' || VIDEO_LINK_TYPES.includes(linkType?.toLowerCase() ?? '')) return false;
  return !isVideoAddress(uri);
}

function isVideoAddress(uri: string): boolean {
  try {
    return /\.(mp4|m4v|webm|mov)$/i.test(new URL(uri).pathname);
  } catch {
    return /\.(mp4|m4v|webm|mov)(\?|$)/i.test(uri);
  }
}
