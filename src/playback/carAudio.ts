import type { PlaybackItem } from './playbackItem';
import type { PlayerHost } from './player/PlayerHost';

const VIDEO_LINK_TYPES = ['youtube', 'video', 'mp4', 'm4v', 'webm'];

/** Whether a car may play it: anything that isn't a moving picture. */
export function isCarAudioItem({ linkType, mediaType, uri }: Pick<PlaybackItem, 'linkType' | 'mediaType' | 'uri'>) {
  if (mediaType !== 'audio' || VIDEO_LINK_TYPES.includes(linkType?.toLowerCase() ?? '')) return false;
  return !isVideoAddress(uri);
}

/** A car is connected that can't play this item. */
export const isRefusedByCar = ({ car }: Pick<PlayerHost, 'car'>, item: PlaybackItem): boolean =>
  car.isConnected() && !isCarAudioItem(item);

function isVideoAddress(uri: string): boolean {
  try {
    return /\.(mp4|m4v|webm|mov)$/i.test(new URL(uri).pathname);
  } catch {
    return /\.(mp4|m4v|webm|mov)(\?|$)/i.test(uri);
  }
}
