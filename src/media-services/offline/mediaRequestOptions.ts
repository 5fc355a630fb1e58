import { sonivexAudio } from '@/platform/sonivexAudio';

export type MediaRequestOptions = { headers?: { 'User-Agent': string } };

let options: MediaRequestOptions | undefined;

/** How the app introduces itself to the hosts of recordings and covers; some refuse callers that they don't know. */
export function mediaRequestOptions(): MediaRequestOptions {
  if (!sonivexAudio) return {};
  return (options ??= { headers: { 'User-Agent': sonivexAudio.audioUserAgent() } });
}
