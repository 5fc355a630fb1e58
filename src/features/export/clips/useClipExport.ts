import { useState } from 'react';
import { api } from '@/core/client/apiClient';
import type { Clip } from '@/core/client/records/clips';
import { useTranslation } from '@/locales/useTranslation';
import { useAttempt } from '@/ui/tasks/useAttempt';
import { useRunningTasks } from '@/ui/tasks/useRunningTasks';
import { countSentClips, findExportRecord, readNotionDatabaseIds, type ExportTarget } from '../records/exportRecords';
import { useEpisodeExportRecords } from '../records/useEpisodeExportRecords';
import type { ExportSheet } from '../sheet/useExportSheet';
import { shareNoteOfEpisodeClips, useClipFiles } from './useClipFiles';
import { useClipSends } from './useClipSends';

export type ExportedClips = { episodeId: string; episodeTitle: string } & (
  | { mode: 'single'; clip: Clip }
  /** Clips that are done and have a text. */
  | { mode: 'episode'; readyClipIds: readonly number[] }
);

const NO_CLIPS: readonly number[] = [];

/** What was sent already, what runs, and what the rows of the sheet do. */
export function useClipExport({ episodeId, episodeTitle, ...what }: ExportedClips, sheet: ExportSheet) {
  const { t } = useTranslation();
  const attempt = useAttempt();
  const { run, running } = useRunningTasks<ExportTarget | 'markdown' | 'media'>();
  /** The service for which the listener chooses which clips to send. */
  const [choosing, setChoosing] = useState<ExportTarget | null>(null);
  const records = useEpisodeExportRecords(episodeId).data?.clips;
  const clip = what.mode === 'single' ? what.clip : null;
  const readyClipIds = what.mode === 'episode' ? what.readyClipIds : NO_CLIPS;
  const { data: connections } = api.useQuery('get', '/api/user/connections', {}, { enabled: clip !== null });
  const { sendClip, sendClipsOfEpisode } = useClipSends(sheet);
  const files = useClipFiles(clip);

  const start = (key: (typeof running)[number], task: () => Promise<void>) =>
    void run(key, () =>
      attempt(task, { title: t('clipExport.failedTitle'), fallback: t('clipExport.errors.unknown') }),
    );
  const getRecord = (target: ExportTarget) => (clip ? findExportRecord(records, 'clip', clip.id, target) : null);
  const getSentCount = (target: ExportTarget) => countSentClips(records, target, readyClipIds);
  const sendAll = (target: ExportTarget, onlyUnsent: boolean) =>
    start(target, async () => {
      await sendClipsOfEpisode(episodeId, target, onlyUnsent);
      setChoosing(null);
    });

  return {
    choosing,
    files,
    getRecord,
    getSentCount,
    readyCount: readyClipIds.length,
    running,
    cancelChoice: () => setChoosing(null),
    sendAll,
    send(target: ExportTarget) {
      if (clip) {
        const notionDatabase = readNotionDatabaseIds(connections?.notion?.config).clip;
        start(target, () => sendClip(clip.id, target, getRecord(target), notionDatabase));
      } else if (getSentCount(target) > 0) {
        setChoosing(target);
      } else {
        sendAll(target, false);
      }
    },
    shareMedia: () => start('media', files.shareMedia),
    shareNote: () =>
      start('markdown', () => (clip ? files.shareNote() : shareNoteOfEpisodeClips(episodeId, episodeTitle))),
  };
}
