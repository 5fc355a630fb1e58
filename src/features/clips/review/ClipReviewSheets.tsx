import ArrowUpRightIcon from 'lucide-react-native/icons/arrow-up-right';
import FileTextIcon from 'lucide-react-native/icons/file-text';
import PlusIcon from 'lucide-react-native/icons/plus';
import SquareIcon from 'lucide-react-native/icons/square';
import { useState } from 'react';
import type { Clip } from '@/core/client/records/clips';
import { ClipExportModal } from '@/features/export/ClipExportModal';
import { AddToListModal } from '@/features/lists/AddToListModal';
import { PlaybackSpeedSheet } from '@/features/player/sheets/PlaybackSpeedSheet';
import { useTranslation } from '@/locales/useTranslation';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import { ActionSheet, type ActionSheetAction } from '@/ui/controls/ActionSheet';
import { ClipShareSheet } from '../share/ClipShareSheet';
import type { ReviewedClip } from './reviewedClip';
import type { ReviewPlayer } from './useReviewPlayer';

/** `clip` is the record at the moment of opening: the review may move on behind the sheet. */
export type ReviewSheet =
  { kind: 'menu' | 'speed' } | { kind: 'export' | 'share'; clip: Clip } | { kind: 'list'; clipId: number };

type ClipReviewSheetsProps = {
  clipId: number | null;
  episode: Pick<ReviewedClip, 'episodeSeq' | 'point'>;
  onChange: (opened: ReviewSheet | null) => void;
  onEnd: () => void;
  onOpenDetails: (clipId: number) => void;
  onOpenEpisode: () => void;
  onSharedChange: () => void;
  opened: ReviewSheet | null;
  review: ReviewPlayer;
};

/** What opens above the review. One at a time. The review itself is drawn first. */
export function ClipReviewSheets(props: ClipReviewSheetsProps) {
  const [isNeeded, setNeeded] = useState(false);
  if (props.opened && !isNeeded) setNeeded(true);
  return isNeeded && <Sheets {...props} />;
}

function Sheets(props: ClipReviewSheetsProps) {
  const { onChange, onSharedChange, opened, review } = props;
  const { setRate } = usePlayerCommands();
  const close = () => onChange(null);
  return (
    <>
      <ActionSheet groups={useMenu(props)} onClose={close} visible={opened?.kind === 'menu'} />
      <PlaybackSpeedSheet
        mediaType={review.mediaType}
        onChange={setRate}
        onClose={close}
        rate={review.rate}
        visible={opened?.kind === 'speed'}
      />
      {opened?.kind === 'export' && (
        <ClipExportModal
          clip={opened.clip}
          episodeId={opened.clip.episodeId}
          episodeTitle={opened.clip.episodeTitle}
          mode="single"
          onClose={close}
        />
      )}
      {opened?.kind === 'share' && (
        <ClipShareSheet clip={opened.clip} onClose={close} onSharedChange={onSharedChange} />
      )}
      {opened?.kind === 'list' && <AddToListModal itemId={opened.clipId} onClose={close} type="Clips" />}
    </>
  );
}

function useMenu({ clipId, episode, ...props }: ClipReviewSheetsProps): ActionSheetAction[][] {
  const { t } = useTranslation();
  const { episodeSeq, point } = episode;
  const ofClip: ActionSheetAction[] = [];
  if (clipId !== null) {
    ofClip.push({
      icon: FileTextIcon,
      label: t('clipReview.openDetails'),
      onPress: () => props.onOpenDetails(clipId),
    });
  }
  if (episodeSeq !== null) {
    ofClip.push({
      icon: ArrowUpRightIcon,
      label: point === null ? t('episode.openEpisode') : `${t('clips.detail.locate')} (${formatPlaybackTime(point)})`,
      onPress: props.onOpenEpisode,
    });
  }
  if (clipId !== null) {
    ofClip.push({
      icon: PlusIcon,
      label: t('lists.addItem'),
      onPress: () => props.onChange({ kind: 'list', clipId }),
    });
  }
  return [ofClip, [{ destructive: true, icon: SquareIcon, label: t('clipReview.end'), onPress: props.onEnd }]];
}
