import type { TFunction } from 'i18next';
import PlayIcon from 'lucide-react-native/icons/play';
import RotateCcwIcon from 'lucide-react-native/icons/rotate-ccw';
import type { Clip } from '@/core/client/records/clips';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { isPlayableClip } from './clipRecord';

type ClipPrimaryAction = {
  clip: Pick<Clip, 'audioLocation'>;
  /** The freshest one, as the progress of clips reports it. */
  status: Clip['status'];
  t: TFunction;
  /** This clip is being generated again. */
  retrying: boolean;
  onPlay: () => void;
  onRetry: () => void;
};

/** The first entry of a clip's action sheet: generate a failed clip again, play any other. */
export function clipPrimaryAction(options: ClipPrimaryAction): ActionSheetAction {
  const { clip, status, t, retrying, onPlay, onRetry } = options;
  if (status === 'failed') {
    return { icon: RotateCcwIcon, label: t('clips.retryClip'), onPress: onRetry, disabled: retrying };
  }
  const canPlay = isPlayableClip(clip, status);
  return {
    icon: PlayIcon,
    label: t(canPlay ? 'clips.play' : 'clips.playbackUnavailable'),
    onPress: onPlay,
    disabled: !canPlay,
  };
}
