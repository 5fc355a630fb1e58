import { useCallback, useDeferredValue, useMemo, useState } from 'react';
import PlusIcon from 'lucide-react-native/icons/plus';
import Trash2Icon from 'lucide-react-native/icons/trash-2';
import { useTranslation } from 'react-i18next';
import type { Clip } from '@/core/client/records/clips';
import { usePages } from '@/core/client/usePages';
import { useClipActions } from '@/features/actions/useClipActions';
import { PendingClipCard } from '@/features/cards/clips/PendingClipCard';
import { AddToListModal } from '@/features/lists/AddToListModal';
import { useClipCapture } from '@/media-services/clips/clipCaptureContext';
import type { PendingClip } from '@/media-services/clips/clipRecords';
import { LibraryListSkeleton } from '@/ui/placeholders/LibraryListSkeleton';
import { QueryFeedback } from '@/ui/QueryFeedback';
import type { SwipeRowAction } from '@/ui/rows/SwipeableRow';
import { spacing } from '@/ui/theme';
import { LibraryList, type LibraryFrame } from '../LibraryList';
import { useLibraryView } from '../librarySession';
import { ClipRow } from './ClipRow';

type Row = { kind: 'pending'; record: PendingClip } | { kind: 'clip'; clip: Clip };

const getRowKey = (row: Row) => (row.kind === 'clip' ? `clip-${row.clip.id}` : row.record.requestId);
const getClipAlone = ({ id }: Clip) => ({ sourceId: id, sourceType: 'clip' as const });

/** The listener's clips, below those that are still on their way to the service. */
export function ClipLibrary({ frame }: { frame: LibraryFrame }) {
  const { t } = useTranslation();
  const { search, restarts } = useLibraryView('clips');
  const episodeTitle = useDeferredValue(search.trim()) || null;
  const clips = usePages('/api/user/clips', { query: { episodeTitle } }, { gcTime: Infinity, getKey: ({ id }) => id });
  const pending = usePendingClips(episodeTitle);
  const rows = useMemo<Row[]>(
    () => [
      ...pending.map((record) => ({ kind: 'pending' as const, record })),
      ...clips.rows.map((clip) => ({ kind: 'clip' as const, clip })),
    ],
    [clips.rows, pending],
  );

  const [listed, setListed] = useState<Clip | null>(null);
  const { confirmDelete, deleteClip, finishRemoval, menu, open, play, removingIds, statuses } = useClipActions({
    clips: clips.rows,
    deleteLabel: t('common.remove'),
    getListActions: (clip) => [{ icon: PlusIcon, label: t('lists.addItem'), onPress: () => setListed(clip) }],
    getSource: getClipAlone,
  });
  const actions = useMemo(() => ({ finishRemoval, open, play }), [finishRemoval, open, play]);
  const getTrailing = useCallback(
    (clip: Clip): SwipeRowAction => ({
      confirm: confirmDelete,
      icon: Trash2Icon,
      label: t('clips.delete'),
      onPress: () => deleteClip(clip),
      removesRow: true,
      tone: 'danger',
    }),
    [confirmDelete, deleteClip, t],
  );
  const renderRow = useCallback(
    ({ item }: { item: Row }) =>
      item.kind === 'pending' ? (
        <PendingClipCard record={item.record} />
      ) : (
        <ClipRow
          actions={actions}
          clip={item.clip}
          getTrailing={getTrailing}
          isRemoving={removingIds.has(item.clip.id)}
          playsBySwipe
          status={statuses.get(item.clip.id) ?? item.clip.status}
        />
      ),
    [actions, getTrailing, removingIds, statuses],
  );
  return (
    <>
      <LibraryList
        choices={[search, restarts]}
        empty={<QueryFeedback message={t('library.empty.clips')} />}
        frame={frame}
        gap={spacing.md}
        getItemType={getRowKind}
        getKey={getRowKey}
        kind="clips"
        pages={clips}
        placeholder={<LibraryListSkeleton gap={spacing.md} variant="clip" />}
        renderItem={renderRow}
        rows={rows}
        testID="library-clips"
      />
      {menu}
      {listed && <AddToListModal itemId={listed.id} onClose={() => setListed(null)} type="Clips" />}
    </>
  );
}

const getRowKind = ({ kind }: Row) => kind;

const NONE: PendingClip[] = [];

function usePendingClips(episodeTitle: string | null): PendingClip[] {
  const pending = useClipCapture()?.pending ?? NONE;
  return useMemo(() => {
    const wanted = episodeTitle?.toLocaleLowerCase();
    return wanted ? pending.filter((clip) => clip.episodeTitle.toLocaleLowerCase().includes(wanted)) : pending;
  }, [episodeTitle, pending]);
}
