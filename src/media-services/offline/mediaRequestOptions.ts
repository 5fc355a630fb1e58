import { sonivexAudio } from '@/platform/sonivexAudio';

type MediaRequestOptions = { headers?: { 'User-Agent': string } };

let options: MediaRequestOptions | undefined;

/** Headers for the hosts of audio and covers. Some refuse requests whose "User-Agent" they don't know. */
export function mediaRequestOptions(): MediaRequestOptions {
  if (!sonivexAudio) return {};
  return (options ??= { headers: { 'User-Agent': sonivexAudio.audioUserAgent() } });
}
