import type { EpisodeRecord } from '@/core/client/records/episodes';
import { i18n } from '@/locales/i18n';

/** An episode to export as soon as its AI content is there. */
export type ProcessExportRequest = {
  episodeId: string;
  /** "process" also starts the processing; "when-ready" waits for a run that is under way. */
  mode: 'process' | 'when-ready';
  title: string;
  linkType: string | null;
};

export const getProcessExportMode = (processingStatus: string | null | undefined): ProcessExportRequest['mode'] =>
  processingStatus === 'waiting' || processingStatus === 'processing' ? 'when-ready' : 'process';

export const createProcessExportRequest = (
  { Id, LinkType, Title }: EpisodeRecord,
  mode: ProcessExportRequest['mode'],
): ProcessExportRequest => ({
  episodeId: Id,
  mode,
  title: Title || i18n.t('common.untitledEpisode'),
  linkType: LinkType,
});
