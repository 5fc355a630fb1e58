import type { TFunction } from 'i18next';
import ListEndIcon from 'lucide-react-native/icons/list-end';
import ListPlusIcon from 'lucide-react-native/icons/list-plus';
import PlayIcon from 'lucide-react-native/icons/play';
import SendIcon from 'lucide-react-native/icons/send';
import SparklesIcon from 'lucide-react-native/icons/sparkles';
import type { WorkStatus } from '@/core/client/records/common';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';

type PlaybackActions = {
  canEnqueue: boolean;
  /** Whether the episode has a media address. */
  hasAudio: boolean;
  onAddToEnd: () => void;
  onPlay: () => void;
  onPlayNext: () => void;
  t: TFunction;
};

/** The first group of an episode's more-actions sheet, the same in every list. */
export function buildEpisodePlaybackActions(options: PlaybackActions): ActionSheetAction[] {
  const { canEnqueue, hasAudio, onAddToEnd, onPlay, onPlayNext, t } = options;
  const disabled = !hasAudio;
  const play = { icon: PlayIcon, label: t('episode.play'), onPress: onPlay, disabled };
  if (!canEnqueue) return [play];
  return [
    play,
    { icon: ListPlusIcon, label: t('queue.playNext'), onPress: onPlayNext, disabled },
    { icon: ListEndIcon, label: t('queue.addToEnd'), onPress: onAddToEnd, disabled },
  ];
}

type ProcessingActions = {
  /** A request for processing is on its way. */
  busy: boolean;
  onExport: () => void;
  onProcess: () => void;
  onProcessExport: () => void;
  processingStatus: WorkStatus | null | undefined;
  transcribed: boolean;
  t: TFunction;
};

/** The second group: what can be made of the episode now. */
export function buildEpisodeProcessingActions(options: ProcessingActions): ActionSheetAction[] {
  const { busy, onExport, onProcess, onProcessExport, processingStatus, transcribed, t } = options;
  if (transcribed) return [{ icon: SendIcon, label: t('episodeExport.action'), onPress: onExport }];
  const isPending = processingStatus === 'waiting' || processingStatus === 'processing';
  const process = {
    icon: SparklesIcon,
    label: t(processingStatus === 'failed' ? 'episode.retryProcessing' : 'episode.processAction'),
    onPress: onProcess,
    disabled: isPending || busy,
  };
  const label = t(isPending ? 'processExport.whenReadyAction' : 'processExport.processAction');
  return [process, { icon: SendIcon, label, onPress: onProcessExport, disabled: busy }];
}
