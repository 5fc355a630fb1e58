import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { api } from '@/core/client/apiClient';
import type { Clip } from '@/core/client/records/clips';
import { BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { useAttempt } from '@/ui/tasks/useAttempt';
import { useRunningTasks } from '@/ui/tasks/useRunningTasks';
import { spacing } from '@/ui/theme';
import { ClipFiles } from './clips/ClipFiles';
import { ClipServices } from './clips/ClipServices';
import { SendChoice } from './clips/SendChoice';
import { shareNoteOfEpisodeClips, useClipFiles } from './clips/useClipFiles';
import { useClipSends } from './clips/useClipSends';
import { countSentClips, findExportRecord, readNotionDatabaseIds, type ExportTarget } from './records/exportRecords';
import { useEpisodeExportRecords } from './records/useEpisodeExportRecords';
import { useExportSheet } from './sheet/useExportSheet';

type ClipExportModalProps = {
  episodeId: string;
  episodeTitle: string;
  onClose: () => void;
} & (
  | { mode: 'single'; clip: Clip }
  /** Clips that are done and have a text. */
  | { mode: 'episode'; readyClipIds: readonly number[] }
);

const NO_CLIPS: readonly number[] = [];

/** Sends one clip, or all ready clips of an episode, to a service or into a file. Mount it to open it. */
export function ClipExportModal({ episodeId, episodeTitle, onClose, ...what }: ClipExportModalProps) {
  const { t } = useTranslation();
  const attempt = useAttempt();
  const sheet = useExportSheet(onClose);
  const { run, running } = useRunningTasks<ExportTarget | 'markdown' | 'media'>();
  /** The service for which the listener chooses which clips to send. */
  const [choosing, setChoosing] = useState<ExportTarget | null>(null);
  const records = useEpisodeExportRecords(episodeId).data?.clips;
  const clip = what.mode === 'single' ? what.clip : null;
  const readyClipIds = what.mode === 'episode' ? what.readyClipIds : NO_CLIPS;
  const { data: connections } = api.useQuery('get', '/api/user/connections', {}, { enabled: clip !== null });
  const { sendClip, sendClipsOfEpisode } = useClipSends(sheet);
  const files = useClipFiles(clip);

  const start = (key: ExportTarget | 'markdown' | 'media', task: () => Promise<void>) =>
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
  const send = (target: ExportTarget) => {
    if (clip) {
      const notionDatabase = readNotionDatabaseIds(connections?.notion?.config).clip;
      start(target, () => sendClip(clip.id, target, getRecord(target), notionDatabase));
    } else if (getSentCount(target) > 0) {
      setChoosing(target);
    } else {
      sendAll(target, false);
    }
  };

  return (
    <BottomSheetModal
      maxHeight="88%"
      onClose={sheet.dismiss}
      onClosed={sheet.handleClosed}
      testID="clip-export"
      visible={sheet.visible}
    >
      <BottomSheetScaffold
        description={clip ? undefined : t('clipExport.batchDescription', { count: readyClipIds.length })}
        onClose={sheet.dismiss}
        title={t(clip ? 'clipExport.title' : 'clipExport.batchTitle')}
      >
        <BottomSheetScrollView contentContainerStyle={styles.content}>
          {choosing ? (
            <SendChoice
              isBusy={running.includes(choosing)}
              name={t(`exportRecords.targets.${choosing}`)}
              onCancel={() => setChoosing(null)}
              onSend={(onlyUnsent) => sendAll(choosing, onlyUnsent)}
              readyCount={readyClipIds.length}
              sentCount={getSentCount(choosing)}
            />
          ) : (
            <>
              <ClipServices
                getRecord={getRecord}
                getSentCount={getSentCount}
                isRunning={(target) => running.includes(target)}
                mode={what.mode}
                onSend={send}
              />
              <ClipFiles
                hasMedia={files.hasMedia}
                isMediaBusy={running.includes('media') || files.isReadingMedia}
                isNoteBusy={running.includes('markdown')}
                onShareMedia={clip ? () => start('media', files.shareMedia) : undefined}
                onShareNote={() =>
                  start('markdown', () => (clip ? files.shareNote() : shareNoteOfEpisodeClips(episodeId, episodeTitle)))
                }
              />
            </>
          )}
        </BottomSheetScrollView>
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}

const styles = StyleSheet.create({
  content: { gap: spacing.md, paddingBottom: spacing.md, paddingHorizontal: spacing.md },
});
