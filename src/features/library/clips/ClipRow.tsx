import { memo } from 'react';
import PlayIcon from 'lucide-react-native/icons/play';
import type { Clip } from '@/core/client/records/clips';
import type { ClipActions } from '@/features/actions/useClipActions';
import { ClipCard } from '@/features/cards/clips/ClipCard';
import { isPlayableClip } from '@/features/cards/clips/clipRecord';
import { useTranslation } from '@/locales/useTranslation';
import { SwipeableRow, type SwipeRowAction } from '@/ui/rows/SwipeableRow';

type ClipRowProps = {
  clip: Clip;
  status: Clip['status'];
  isRemoving: boolean;
  actions: Pick<ClipActions, 'finishRemoval' | 'open' | 'play'>;
  /** Swiping a row to the right plays its clip. */
  playsBySwipe?: boolean;
  /** What swiping a row to the left does. Keep the function the same between renders. */
  getTrailing: (clip: Clip) => SwipeRowAction;
};

export const ClipRow = memo(function ClipRow(props: ClipRowProps) {
  const { clip, status, isRemoving, actions, playsBySwipe = false, getTrailing } = props;
  const { t } = useTranslation();
  const canPlay = playsBySwipe && isPlayableClip(clip, status);
  return (
    <SwipeableRow
      backgroundColor="transparent"
      itemId={clip.id}
      leading={
        canPlay ? { icon: PlayIcon, label: t('clips.play'), onPress: () => actions.play(clip), tone: 'neutral' } : null
      }
      testID={`clip-${clip.id}`}
      trailing={getTrailing(clip)}
    >
      <ClipCard
        clip={clip}
        href={`/clips/${clip.id}`}
        key={clip.id} // a deleted clip's card is folded away, and the next one must not unfold
        onLongPress={actions.open}
        onRemoved={actions.finishRemoval}
        removing={isRemoving}
        status={status}
      />
    </SwipeableRow>
  );
});
