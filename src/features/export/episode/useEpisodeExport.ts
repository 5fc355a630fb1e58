import type { EpisodeRecord } from '@/core/client/records/episodes';
import { useTranslation } from '@/locales/useTranslation';
import { useAct, type PressedPage } from '@/ui/tasks/useAct';
import { readConnections } from '../records/earlierExports';
import type { EpisodeExportDestination } from './destinations';
import { getFileKind, shareEpisodeFile, type EpisodeFileExportKind } from './episodeFiles';
import { useEpisodeSends, type EpisodeSendOptions } from './useEpisodeSends';

/** What the buttons of a destination do, one thing at a time. */
export function useEpisodeExport({
  episode,
  ...options
}: Omit<EpisodeSendOptions, 'episodeId'> & { episode: EpisodeRecord }) {
  const { t } = useTranslation();
  const sends = useEpisodeSends({ ...options, episodeId: episode.Id });
  const { act, running } = useAct<'export'>();
  const { exportType, files, isBilingual, translation } = options.choices;

  const start = (task: (page: PressedPage) => Promise<void>) =>
    act('export', task, { title: t('episodeExport.failedTitle'), reason: t('episodeExport.errors.unknown') });

  const shareFile = (destination: Exclude<EpisodeExportDestination, 'notion' | 'readwise'>, page: PressedPage) => {
    const kind: EpisodeFileExportKind = getFileKind(destination, exportType);
    const mixWithOriginLanguage = isBilingual(destination);
    const group = files[destination];
    const request = {
      episodeId: episode.Id,
      mixOutlines: 'mixOutlines' in group && group.mixOutlines,
      mixWithOriginLanguage,
      title: episode.Title || t('common.untitledEpisode'),
      translation,
      translationFirst: mixWithOriginLanguage && files.srt.translationFirst,
    };
    return shareEpisodeFile(kind, request, page);
  };

  return {
    isBusy: running.length > 0,
    executeDestination: (destination: EpisodeExportDestination) =>
      start(async (page) => {
        if (destination === 'notion') return sends.sendToNotion();
        if (destination === 'readwise') return sends.sendToReadwise();
        if (destination === 'obsidian' && (await readConnections())?.obsidian?.hasAK === true)
          return sends.sendToObsidian();
        return shareFile(destination, page);
      }),
    /** For listeners whose vault is connected and who want a file all the same. */
    executeObsidianFileFallback: () => start((page) => shareFile('obsidian', page)),
  };
}

export type EpisodeExport = ReturnType<typeof useEpisodeExport>;
