import CheckIcon from 'lucide-react-native/icons/check';
import CircleAlertIcon from 'lucide-react-native/icons/circle-alert';
import ScissorsIcon from 'lucide-react-native/icons/scissors';
import type { useCreateCurrentClip } from '../content/useCreateCurrentClip';
import { ClipNeedsProcessingIcon } from './ClipNeedsProcessingIcon';

type CreateClipIconProps = {
  clip: Pick<ReturnType<typeof useCreateCurrentClip>, 'feedback' | 'needsProcessing' | 'saved'>;
  color?: string;
  size?: number;
};

/** On every button that cuts a clip: what a press will do, or how the last one went. */
export function CreateClipIcon({ clip, color, size }: CreateClipIconProps) {
  if (clip.saved) return <CheckIcon color={color} size={size} />;
  if (clip.feedback === 'failed') return <CircleAlertIcon color={color} size={size} />;
  if (clip.needsProcessing) return <ClipNeedsProcessingIcon color={color} size={size} />;
  return <ScissorsIcon color={color} size={size} />;
}
