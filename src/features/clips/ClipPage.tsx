import { useMemo, useState } from 'react';
import { useRouter } from 'expo-router';
import PlusIcon from 'lucide-react-native/icons/plus';
import SendIcon from 'lucide-react-native/icons/send';
import ShareIcon from 'lucide-react-native/icons/share';
import Trash2Icon from 'lucide-react-native/icons/trash-2';
import { api } from '@/core/client/apiClient';
import type { Clip } from '@/core/client/records/clips';
import { useClipActions } from '@/features/actions/useClipActions';
import { isPlayableClip } from '@/features/cards/clips/clipRecord';
import { AddToListModal } from '@/features/lists/AddToListModal';
import { useTranslation } from '@/locales/useTranslation';
import { useContentNavigation } from '@/navigation/contentNavigation';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { useAct, type PressedPage } from '@/ui/tasks/useAct';
import { ClipDetailContent } from './detail/ClipDetailContent';
import { ClipDetailLayout } from './detail/ClipDetailLayout';
import { OtherClips } from './OtherClips';
import { ClipShareSheet } from './share/ClipShareSheet';

type ClipPageProps = {
  clip: Clip;
  /** The latest read has failed: `clip` may be an older state. */
  hasFailed: boolean;
  /** The clip has changed on the service. */
  onChange: () => void;
};

const getClipAlone = ({ id }: Clip) => ({ sourceId: id, sourceType: 'clip' as const });

export function ClipPage({ clip, hasFailed, onChange }: ClipPageProps) {
  const { t } = useTranslation();
  const { openContent } = useContentNavigation();
  const { clipReviewBusy } = usePlayerCommands();
  const clips = useClipsOfEpisode(clip);
  const [isSharing, setSharing] = useState(false);
  const [listedId, setListedId] = useState<number | null>(null);

  const getListing = ({ id }: Clip): ActionSheetAction => ({
    icon: PlusIcon,
    label: t('lists.addItem'),
    onPress: () => setListedId(id),
  });
  const actions = useClipActions({
    clips,
    deleteLabel: t('clips.delete'),
    getListActions: (other) => [getListing(other)],
    getSource: getClipAlone,
  });
  const deletion = useDeletion(clip, actions, onChange);
  const latestStatus = actions.statuses.get(clip.id) ?? clip.status;
  // The clip has just got ready, and its text is still being read. Without it, the page would be blank.
  const isTextMissing = latestStatus === 'done' && clip.status !== 'done';
  const status = isTextMissing ? clip.status : latestStatus;
  const isDone = status === 'done';
  const share = () => setSharing(true);
  const exportClip = () => actions.exportClip(clip);
  const episode = { id: clip.episodeSeq };

  return (
    <>
      <ClipDetailLayout
        clip={clip}
        moreActionGroups={[
          isDone
            ? [
                { icon: SendIcon, label: t('clipExport.title'), onPress: exportClip },
                { icon: ShareIcon, label: t('common.share'), onPress: share },
                getListing(clip),
              ]
            : [],
          [deletion],
        ]}
        onExport={isDone ? exportClip : undefined}
        onLocate={() => openContent({ pathname: '/episodes/[id]', params: { ...episode, locate: clip.point } })}
        onOpenEpisode={() => openContent({ pathname: '/episodes/[id]', params: episode })}
        onPlay={isPlayableClip(clip, status) ? () => void actions.play(clip) : undefined}
        onShare={isDone ? share : undefined}
        playLoading={clipReviewBusy}
        status={status}
        testID="screen-clip"
      >
        {isTextMissing && hasFailed ? (
          <QueryFeedback error onRetry={onChange} />
        ) : (
          <ClipDetailContent
            clip={clip}
            onRetry={() => void actions.retry(clip.id)}
            retrying={actions.retryingId === clip.id}
            status={status}
          />
        )}
        <OtherClips actions={actions} clip={clip} clips={clips} />
      </ClipDetailLayout>
      {actions.menu}
      {isSharing && <ClipShareSheet clip={clip} onClose={() => setSharing(false)} onSharedChange={onChange} />}
      {listedId !== null && <AddToListModal itemId={listedId} onClose={() => setListedId(null)} type="Clips" />}
    </>
  );
}

/** The listener's clips of the episode. The shown one is always among them, as its own read gives it. */
function useClipsOfEpisode(shown: Clip): readonly Clip[] {
  const { data } = api.useQuery('get', '/api/user/clips/by-episode', {
    params: { query: { episodeId: shown.episodeId } },
  });
  return useMemo(
    () =>
      data?.some(({ id }) => id === shown.id)
        ? data.map((clip) => (clip.id === shown.id ? shown : clip))
        : [...(data ?? []), shown],
    [data, shown],
  );
}

/** Deletes the clip of this page, and leaves for the clip library, unless the listener has left the page meanwhile. */
function useDeletion(
  clip: Clip,
  { confirmDelete, deleteClip }: Pick<ReturnType<typeof useClipActions>, 'confirmDelete' | 'deleteClip'>,
  onChange: () => void,
): ActionSheetAction {
  const { t } = useTranslation();
  const { act, running } = useAct();
  const router = useRouter();
  const remove = async (page: PressedPage) => {
    await deleteClip(clip);
    if (page.isOver()) onChange();
    else router.replace('/library/clips');
  };
  return {
    destructive: true,
    disabled: running.includes('delete'),
    icon: Trash2Icon,
    label: t('clips.delete'),
    onPress: () =>
      act('delete', remove, { ask: confirmDelete, title: t('clips.deleteFailed'), reason: t('common.loadError') }),
  };
}
