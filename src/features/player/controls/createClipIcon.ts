import CheckIcon from 'lucide-react-native/icons/check';
import CircleAlertIcon from 'lucide-react-native/icons/circle-alert';
import ScissorsIcon from 'lucide-react-native/icons/scissors';
import type { AppIcon } from '@/ui/icon';
import type { useCreateCurrentClip } from '../content/useCreateCurrentClip';
import { ClipNeedsProcessingIcon } from './ClipNeedsProcessingIcon';

type Clip = Pick<ReturnType<typeof useCreateCurrentClip>, 'feedback' | 'needsProcessing' | 'saved'>;

/** The icon of every button that creates a clip: what a press will do, or the result of the last one. */
export function getCreateClipIcon({ feedback, needsProcessing, saved }: Clip): AppIcon {
  if (saved) return CheckIcon;
  if (feedback === 'failed') return CircleAlertIcon;
  return needsProcessing ? ClipNeedsProcessingIcon : ScissorsIcon;
}
