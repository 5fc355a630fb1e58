/*
 * Offers clips as files: a Markdown note in any case, and the media as well when the caller
 * supplies a handler for it. It holds no state; the caller starts the work and reports through the
 * busy flags.
 */
import DownloadIcon from 'lucide-react-native/icons/download';
import { MarkdownIcon } from '@/features/cards/brands/ExportBrandIcons';
import { useTranslation } from '@/locales/useTranslation';
import { ButtonGroup } from '@/ui/controls/ButtonGroup';
import { ExportSection } from '@/ui/rows/ExportCard';
import { ExportActionRow } from '../sheet/ExportActionRow';

type ClipFilesProps = {
  /**
   * Each row has its own busy flag, so preparing the note doesn't mark the media row as busy, or
   * the other way round.
   */
  isNoteBusy: boolean;
  onShareNote: () => void;
  /** Whether the clip's sound or film can be had. */
  hasMedia: boolean;
  /**
   * Like `hasMedia`, it has no effect unless `onShareMedia` is given. Leaving out the handler
   * removes the row, whereas a false `hasMedia` keeps it visible but disabled.
   */
  isMediaBusy: boolean;
  /** Only for a single clip. */
  onShareMedia?: () => void;
};

/** The files that clips can become. */
export function ClipFiles({ isNoteBusy, onShareNote, hasMedia, isMediaBusy, onShareMedia }: ClipFilesProps) {
  const { t } = useTranslation();
  return (
    <ExportSection title={t('clipExport.files')}>
      <ButtonGroup>
        <ExportActionRow
          busy={isNoteBusy}
          endIcon={DownloadIcon}
          icon={MarkdownIcon}
          label={t('clipExport.markdown')}
          line={t('clipExport.markdownHint')}
          onPress={onShareNote}
        />
        {onShareMedia && (
          <ExportActionRow
            busy={isMediaBusy}
            disabled={!hasMedia}
            endIcon={DownloadIcon}
            icon={DownloadIcon}
            label={t('clipExport.media')}
            line={t('clipExport.mediaHint')}
            onPress={onShareMedia}
          />
        )}
      </ButtonGroup>
    </ExportSection>
  );
}
