/** Everything that downloads keep lies below this directory. */
export const OFFLINE_DIRECTORY = 'offline-episodes/';
/** With one directory for each episode. */
export const OFFLINE_EPISODES_DIRECTORY = `${OFFLINE_DIRECTORY}audio`;
const AUDIO_TYPES = ['aac', 'm4a', 'mp3', 'mp4'];

/** Whether the path stays inside the document directory. Every file of a download is opened through this test. */
export function isSafeOfflineRelativePath(path: string): boolean {
  if (path.includes('\\') || path.includes('://')) return false;
  return path.split('/').every((segment) => segment !== '' && segment !== '.' && segment !== '..');
}

/** Encoded, so that an id with a slash stays one directory. */
export const getOfflineEpisodeDirectoryPath = (episodeId: string): string =>
  `${OFFLINE_EPISODES_DIRECTORY}/${encodeURIComponent(episodeId)}`;

/** The audio while it downloads. */
export const getPartialAudioPath = (episodeId: string): string =>
  `${getOfflineEpisodeDirectoryPath(episodeId)}/audio.part`;

export const getOfflineTextPath = (episodeId: string): string =>
  `${getOfflineEpisodeDirectoryPath(episodeId)}/text.json`;

export const getOfflineTranslationPath = (episodeId: string, language: string): string =>
  `${getOfflineEpisodeDirectoryPath(episodeId)}/translation-${encodeURIComponent(language)}.json`;

export const getOfflineAudioPath = (episodeId: string, sourceUrl: string, linkType: string | null): string =>
  `${getOfflineEpisodeDirectoryPath(episodeId)}/audio.${getOfflineAudioExtension(sourceUrl, linkType)}`;

/** The link type where it names an audio file, else what the address ends in, else "mp3". "part" is the partial file. */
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
