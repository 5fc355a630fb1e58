import { StyleSheet } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { spacing } from '@/ui/theme';
import { ClipFiles } from './clips/ClipFiles';
import { ClipServices } from './clips/ClipServices';
import { SendChoice } from './clips/SendChoice';
import { useClipExport, type ExportedClips } from './clips/useClipExport';
import { useExportSheet } from './sheet/useExportSheet';

type ClipExportModalProps = ExportedClips & { onClose: () => void };

/** Sends one clip, or all ready clips of an episode, to a service or into a file. Mount it to open it. */
export function ClipExportModal({ onClose, ...clips }: ClipExportModalProps) {
  const { t } = useTranslation();
  const sheet = useExportSheet(onClose);
  const { choosing, files, getRecord, getSentCount, readyCount, running, ...on } = useClipExport(clips, sheet);
  const isSingle = clips.mode === 'single';
  return (
    <BottomSheetModal
      maxHeight="88%"
      onClose={sheet.dismiss}
      onClosed={sheet.handleClosed}
      testID="clip-export"
      visible={sheet.visible}
    >
      <BottomSheetScaffold
        description={isSingle ? undefined : t('clipExport.batchDescription', { count: readyCount })}
        onClose={sheet.dismiss}
        title={t(isSingle ? 'clipExport.title' : 'clipExport.batchTitle')}
      >
        <BottomSheetScrollView contentContainerStyle={styles.content}>
          {choosing ? (
            <SendChoice
              isBusy={running.includes(choosing)}
              name={t(`exportRecords.targets.${choosing}`)}
              onCancel={on.cancelChoice}
              onSend={(options) => on.sendAll(choosing, options)}
              readyCount={readyCount}
              sentCount={getSentCount(choosing)}
            />
          ) : (
            <>
              <ClipServices
                getRecord={getRecord}
                getSentCount={getSentCount}
                isRunning={(target) => running.includes(target)}
                mode={clips.mode}
                onSend={on.send}
              />
              <ClipFiles
                hasMedia={files.hasMedia}
                isMediaBusy={running.includes('media') || files.isReadingMedia}
                isNoteBusy={running.includes('markdown')}
                onShareMedia={isSingle ? on.shareMedia : undefined}
                onShareNote={on.shareNote}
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
