import type { TFunction } from 'i18next';
import type { ExportTask } from '@/core/client/records/exports';
import { getLanguageLabel } from '@/core/language/languageLabel';
import { textOf } from '@/locales/i18n';
import { formatPlaybackTime } from '@/playback/playbackItem';

export type ExportTaskStatus = ExportTask['status'];
export type ExportTaskFilter = 'active' | 'completed' | 'attention';
export type ExportTaskKindFilter = 'all' | ExportTask['kind'];
type ExportTaskTone = 'success' | 'neutral' | 'attention';

/** Everything else, also a status that a later service invents, needs the listener's attention. */
const FILTERS: Partial<Record<string, ExportTaskFilter>> = {
  Starting: 'active',
  Waiting: 'active',
  Exporting: 'active',
  PendingSync: 'active',
  Succeeded: 'completed',
  Cancelled: 'completed',
} satisfies Partial<Record<ExportTaskStatus, ExportTaskFilter>>;

export const getExportTaskFilter = (status: string): ExportTaskFilter => FILTERS[status] ?? 'attention';

export function getExportTaskTone(status: string): ExportTaskTone {
  if (status === 'Succeeded') return 'success';
  return getExportTaskFilter(status) === 'attention' ? 'attention' : 'neutral';
}

/** What the address of the export tasks names; anything unknown shows what needs attention. */
export function parseExportTaskFilter(value: unknown): ExportTaskFilter {
  return value === 'active' || value === 'completed' ? value : 'attention';
}

/** Only finished tasks are told apart by their kind. */
export function parseExportTaskKind(filter: ExportTaskFilter, value: unknown): ExportTaskKindFilter {
  return filter === 'completed' && (value === 'episode' || value === 'clip') ? value : 'all';
}

const EPISODE_EXPORT_TASK_POLL_MS = 30_000;

/** How often an episode's page asks for its tasks: not at all while nothing can change, or nobody sees it. */
export function getEpisodeExportTaskPollInterval(
  tasks: readonly Pick<ExportTask, 'status'>[] | null | undefined,
  focused: boolean,
): number | false {
  const isActive = tasks?.some(({ status }) => getExportTaskFilter(status) === 'active') === true;
  return focused && isActive ? EPISODE_EXPORT_TASK_POLL_MS : false;
}

/** What is sent, in one line. Null if the service doesn't say. */
export function getExportTaskOptionSummary(
  t: TFunction,
  { kind, options }: Pick<ExportTask, 'kind' | 'options'>,
): string | null {
  if (kind === 'clip') return t('exportTasks.clipSummary');
  if (!options) return null;
  switch (options.target) {
    case 'notion': {
      if (!options.translation) {
        return t(`exportTasks.notionSummary.${options.transcripts ? 'withTranscript' : 'withoutTranscript'}`);
      }
      const label = getLanguageLabel(options.translation);
      const language = options.mixWithOriginLanguage ? t('exportTasks.bilingualLanguage', { language: label }) : label;
      return options.transcripts
        ? t('exportTasks.notionSummary.withTranscriptInLanguage', { language })
        : t('exportTasks.notionSummary.withoutTranscriptInLanguage', { language });
    }
    case 'obsidian':
      if (options.exportType === 'mindmap') return t('exportTasks.obsidianSummary.mindmap');
      return t(`exportTasks.obsidianSummary.${options.mixOutlines ? 'documentOutline' : 'documentPlain'}`);
    default:
      return t(`exportTasks.readerSummary.${options.location ?? 'new'}`);
  }
}

export const getExportTaskError = (t: TFunction, code: string | null): string =>
  textOf('exportTasks.errors', code ?? 'unknown') ?? t('exportTasks.errors.unknown');

export function getExportTaskOpenLabel(t: TFunction, target: ExportTask['target']): string {
  switch (target) {
    case 'notion':
      return t('exportTasks.actions.openNotion');
    case 'obsidian':
      return t('exportTasks.actions.openObsidian');
    case 'reader':
      return t('exportTasks.actions.openReader');
    default:
      return t('exportTasks.actions.openReadwise');
  }
}

export function getClipTaskTitle(t: TFunction, { clip }: Pick<ExportTask, 'clip'>): string {
  if (clip?.title?.trim()) return clip.title;
  if (clip?.time == null) return t('exportTasks.clipUntitled');
  return t('exportTasks.clipTitleAt', { time: formatPlaybackTime(clip.time) });
}
