import type { EpisodeDetailStates } from '@/core/client/records/episodes';
import { getTranscriptCacheVersion } from './contentCacheVersion';
import { readStringProperty } from './readProperty';

/** Whether the listener may read the episode's own text, and how it is asked for. */
export function getTranscriptAccess(episodeId: string, states: EpisodeDetailStates | undefined) {
  const token = readStringProperty(states?.extra, 'transcriptToken');
  const contentVersion = readStringProperty(states?.extra, 'contentVersion');
  return {
    // A preview is open to everybody, and comes without a token.
    isReadable: states?.state !== 'not-login' && (token !== null || states?.state === 'preview'),
    request: { cacheVersion: getTranscriptCacheVersion({ contentVersion, transcriptToken: token }), episodeId, token },
  };
}
