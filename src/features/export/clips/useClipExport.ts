/*
 * Joins the export records, the sending and the file sharing of clips into one object for the rows
 * of a sheet. A row calls `send`, which reads the earlier exports first and then sends, or sets
 * `choosing` when some clips of an episode are at the service already. The answer to that choice
 * comes back through `sendAll` or `cancelChoice`. The same calls serve a single clip and a whole
 * episode: `clip` is null in episode mode, and the list of ready ids is empty in single mode.
 */
import { useState } from 'react';
import type { Clip } from '@/core/client/records/clips';
import { useTranslation } from '@/locales/useTranslation';
import { useAct, type PressedPage } from '@/ui/tasks/useAct';
import { countSentClips, findExportRecord, type ExportTarget } from '../records/exportRecords';
import { getEarlierExports, readEarlierExports } from '../records/earlierExports';
import { useEpisodeExportRecords } from '../records/useEpisodeExportRecords';
import type { ExportSheet } from '../sheet/useExportSheet';
import { shareNoteOfEpisodeClips, useClipFiles } from './useClipFiles';
import { useClipSends } from './useClipSends';

export type ExportedClips = { episodeId: string; episodeTitle: string } & (
  | { mode: 'single'; clip: Clip }
  /** Clips that are done and have a text. */
  | { mode: 'episode'; readyClipIds: readonly number[] }
);

/**
 * Shared, so that single mode has the same array on every render instead of a new one.
 */
const NO_CLIPS: readonly number[] = [];

/** What was sent already, what runs, and what the rows of the sheet do. */
export function useClipExport({ episodeId, episodeTitle, ...what }: ExportedClips, sheet: ExportSheet) {
  const { t } = useTranslation();
  // A service is its own key, so `running` tells which row is at work; the two file tasks have
  // keys of their own.
  const { act, running } = useAct<ExportTarget | 'markdown' | 'media'>();
  /** The service for which the listener chooses which clips to send. */
  const [choosing, setChoosing] = useState<ExportTarget | null>(null);
  const records = useEpisodeExportRecords(episodeId).data?.clips;
  const clip = what.mode === 'single' ? what.clip : null;
  const readyClipIds = what.mode === 'episode' ? what.readyClipIds : NO_CLIPS;
  const { sendClip, sendClips } = useClipSends(episodeId, sheet);
  const files = useClipFiles(clip);

  const start = (key: (typeof running)[number], task: (page: PressedPage) => Promise<void>) =>
    act(key, task, { title: t('clipExport.failedTitle'), reason: t('clipExport.errors.unknown') });
  const getRecord = (target: ExportTarget) => (clip ? findExportRecord(records, 'clip', clip.id, target) : null);
  const getSentCount = (target: ExportTarget) => countSentClips(records, target, readyClipIds);
  const sendAll = (target: ExportTarget, options: { onlyUnsent: boolean }) =>
    start(target, async () => {
      // Takes what `getEarlierExports` gives without waiting, as `send` has awaited a read before
      // it opened the choice.
      await sendClips(readyClipIds, target, getEarlierExports(episodeId), options);
      // Not reached when the sending throws, so the choice stays open for another try.
      setChoosing(null);
    });
  const send = async (target: ExportTarget) => {
    // Readwise merges a highlight that it already has: nothing is asked.
    if (clip && target === 'readwise') return sendClip(clip.id, target, getEarlierExports(episodeId));
    // Awaited before anything is sent, because both the question about sending a clip again and
    // the choice for an episode rest on it. If 2 of 5 ready clips are at the service, nothing is
    // sent here and the choice opens; if none are, all 5 go at once.
    const earlier = await readEarlierExports(episodeId);
    if (clip) await sendClip(clip.id, target, earlier);
    else if (countSentClips(earlier?.clips, target, readyClipIds) > 0) setChoosing(target);
    else await sendClips(readyClipIds, target, earlier, { onlyUnsent: false });
  };

  return {
    choosing,
    files,
    getRecord,
    getSentCount,
    readyCount: readyClipIds.length,
    running,
    cancelChoice: () => setChoosing(null),
    sendAll,
    send: (target: ExportTarget) => start(target, () => send(target)),
    shareMedia: () => start('media', files.shareMedia),
    shareNote: () =>
      start('markdown', (page) =>
        clip ? files.shareNote(page) : shareNoteOfEpisodeClips(episodeId, episodeTitle, page),
      ),
  };
}
