/** Everything that downloads keep lies below this directory. */
export const OFFLINE_DIRECTORY = 'offline-episodes/';
/** Has one directory for each episode. */
export const OFFLINE_EPISODES_DIRECTORY = `${OFFLINE_DIRECTORY}audio`;
const AUDIO_TYPES = ['aac', 'm4a', 'mp3', 'mp4'];

/** Whether the path stays inside the document directory. Every path is checked before it is opened. */
export function isSafeOfflineRelativePath(path: string): boolean {
  if (path.includes('\\') || path.includes('://')) return false;
  return path.split('/').every((segment) => segment !== '' && segment !== '.' && segment !== '..');
}

/** The id is encoded: with a slash in it, it would be two directories. */
export const getOfflineEpisodeDirectoryPath = (episodeId: string): string =>
  `${OFFLINE_EPISODES_DIRECTORY}/${encodeURIComponent(episodeId)}`;

/** The audio file while it is being downloaded. */
export const getPartialAudioPath = (episodeId: string): string =>
  `${getOfflineEpisodeDirectoryPath(episodeId)}/audio.part`;

export const getOfflineTextPath = (episodeId: string): string =>
  `${getOfflineEpisodeDirectoryPath(episodeId)}/text.json`;

export const getOfflineTranslationPath = (episodeId: string, language: string): string =>
  `${getOfflineEpisodeDirectoryPath(episodeId)}/translation-${encodeURIComponent(language)}.json`;

export const getOfflineAudioPath = (episodeId: string, sourceUrl: string, linkType: string | null): string =>
  `${getOfflineEpisodeDirectoryPath(episodeId)}/audio.${getOfflineAudioExtension(sourceUrl, linkType)}`;

/**
 * The link type if it is an audio type, else the ending of the address, else "mp3". Never "part": that is the partial
 * file.
 */
export function getOfflineAudioExtension(sourceUrl: string, linkType: string | null): string {
  const type = linkType?.toLowerCase() ?? '';
  if (AUDIO_TYPES.includes(type)) return type;
  try {
    const { pathname } = new URL(sourceUrl);
    const extension = /\.([a-z0-9]{2,5})$/i.exec(pathname)?.[1]?.toLowerCase();
    return extension && extension !== 'part' ? extension : 'mp3';
  } catch {
    return 'mp3';
  }
}
