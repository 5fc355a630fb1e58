import type { Clip } from '@/core/client/records/clips';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { ClipExportModal } from '@/features/export/ClipExportModal';
import { EpisodeExportModal } from '@/features/export/EpisodeExportModal';
import { createProcessExportRequest } from '@/features/export/process/processExportRequest';
import { ProcessExportSheet } from '@/features/export/ProcessExportSheet';
import { ORIGINAL, type ReadingLanguage } from '@/features/translation/TranslationSheetContent';
import { useTranslation } from '@/locales/useTranslation';
import type { EpisodeSheet } from './episodeSheet';

type EpisodeExportSheetsProps = {
  episode: EpisodeRecord;
  /** In which the episode is read. */
  language: ReadingLanguage;
  readyClips: readonly Clip[];
  sheet: EpisodeSheet | null;
  onClose: () => void;
};

/** The sheets that export the episode or all its clips. */
export function EpisodeExportSheets({ episode, language, readyClips, sheet, onClose }: EpisodeExportSheetsProps) {
  const { t } = useTranslation();
  switch (sheet?.kind) {
    case 'export':
      return (
        <EpisodeExportModal
          episode={episode}
          initialTranslation={language === ORIGINAL ? null : language}
          onClose={onClose}
        />
      );
    case 'processExport':
      return <ProcessExportSheet onClose={onClose} request={createProcessExportRequest(episode, sheet.mode)} />;
    case 'allClipsExport':
      return (
        <ClipExportModal
          episodeId={episode.Id}
          episodeTitle={episode.Title || t('common.untitledEpisode')}
          mode="episode"
          onClose={onClose}
          readyClipIds={readyClips.map(({ id }) => id)}
        />
      );
    default:
      return null;
  }
}
