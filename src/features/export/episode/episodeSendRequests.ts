import { randomUUID } from 'expo-crypto';
import { apiClient } from '@/core/client/apiClient';
import { requestExportTask } from '../tasks/requestExportTask';
import type { EpisodeExportChoices } from './useEpisodeExportChoices';

/** What the service is asked for, as the listener has chosen it in the sheet. */
type Choices = Pick<EpisodeExportChoices, 'exportType' | 'files' | 'isBilingual' | 'services' | 'translation'>;

/** Notion takes its time: the service writes the page in the background. */
export function startNotionTask(episodeId: string, { isBilingual, services, translation }: Choices) {
  const { mindmap, mixOutlines, transcripts } = services.notion;
  const options = {
    target: 'notion',
    transcripts,
    mindmap,
    mixOutlines: transcripts && mixOutlines,
    mixWithOriginLanguage: isBilingual('notion'),
    translation,
  } as const;
  return requestExportTask({ episodeId, mode: 'now', options, requestId: randomUUID() });
}

export async function sendReaderDocument(episodeId: string, { isBilingual, services, translation }: Choices) {
  const { location, mindmap, mixOutlines, shownotes } = services.reader;
  const mixWithOriginLanguage = isBilingual('readwise');
  const config = { location, mindmap, mixOutlines, shownotes, mixWithOriginLanguage, translation };
  return (await apiClient.POST('/api/user/send/readwise', { body: { episodeId, config } })).data;
}

/** The plugin in the listener's vault fetches the note. */
export async function queueObsidianNote(episodeId: string, { exportType, files, isBilingual, translation }: Choices) {
  const isDocument = exportType === 'document';
  const config = {
    exportType,
    mixOutlines: isDocument && files.obsidian.mixOutlines,
    mixWithOriginLanguage: isDocument && isBilingual('obsidian'),
    translation,
  };
  return (await apiClient.POST('/api/user/send/obsidian/queue', { body: { episodeId, config } })).data;
}
