import { useCallback, useDeferredValue, useMemo, useState } from 'react';
import PlusIcon from 'lucide-react-native/icons/plus';
import ScissorsIcon from 'lucide-react-native/icons/scissors';
import Trash2Icon from 'lucide-react-native/icons/trash-2';
import type { Clip } from '@/core/client/records/clips';
import { usePages } from '@/core/client/usePages';
import { useClipActions } from '@/features/actions/useClipActions';
import { PendingClipCard } from '@/features/cards/clips/PendingClipCard';
import { LibraryListSkeleton } from '@/features/cards/LibraryListSkeleton';
import { AddToListModal } from '@/features/lists/AddToListModal';
import { useTranslation } from '@/locales/useTranslation';
import { useClipCapturePart } from '@/media-services/clips/clipCaptureContext';
import type { SwipeRowAction } from '@/ui/rows/SwipeableRow';
import { spacing } from '@/ui/theme';
import { EmptyList } from '../EmptyList';
import { LibraryList, type LibraryFrame } from '../LibraryList';
import { useLibraryView } from '../librarySession';
import { ClipRow } from './ClipRow';

/** A text is the `requestId` of a clip that still waits on the phone: its row follows that clip alone. */
type Row = string | Clip;

const getRowKey = (row: Row) => (typeof row === 'string' ? row : `clip-${row.id}`);
const getRowKind = (row: Row) => (typeof row === 'string' ? 'pending' : 'clip');
const getClipAlone = ({ id }: Clip) => ({ sourceId: id, sourceType: 'clip' as const });

/** The listener's clips, below those that are still on their way to the service. */
export function ClipLibrary({ frame }: { frame: LibraryFrame }) {
  const { t } = useTranslation();
  const { search, restarts } = useLibraryView('clips');
  const episodeTitle = useDeferredValue(search.trim()) || null;
  const clips = usePages('/api/user/clips', { query: { episodeTitle } }, { gcTime: Infinity, getKey: ({ id }) => id });
  const pending = usePendingClips(episodeTitle);
  const isPendingRead = useClipCapturePart((capture) => capture?.isPendingRead === true);
  const rows = useMemo<Row[]>(() => [...pending, ...clips.rows], [clips.rows, pending]);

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
      typeof item === 'string' ? (
        <PendingClipRow requestId={item} />
      ) : (
        <ClipRow
          actions={actions}
          clip={item}
          getTrailing={getTrailing}
          isRemoving={removingIds.has(item.id)}
          playsBySwipe
          status={statuses.get(item.id) ?? item.status}
        />
      ),
    [actions, getTrailing, removingIds, statuses],
  );
  return (
    <>
      <LibraryList
        choices={[search, restarts]}
        empty={<EmptyList icon={ScissorsIcon} isFiltered={episodeTitle !== null} title={t('library.empty.clips')} />}
        frame={frame}
        gap={spacing.md}
        getItemType={getRowKind}
        getKey={getRowKey}
        kind="clips"
        // The list isn't empty while nobody knows which clips still wait on the phone.
        pages={isPendingRead ? clips : { ...clips, isPending: true }}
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

/** Their ids: the list is drawn again when a clip comes or goes, not when one is being sent. */
function usePendingClips(episodeTitle: string | null): readonly string[] {
  const wanted = episodeTitle?.toLocaleLowerCase() ?? '';
  return useClipCapturePart((capture) =>
    (capture?.pending ?? [])
      .filter((clip) => clip.episodeTitle.toLocaleLowerCase().includes(wanted))
      .map(({ requestId }) => requestId),
  );
}

function PendingClipRow({ requestId }: { requestId: string }) {
  const record = useClipCapturePart((capture) => capture?.pending.find((clip) => clip.requestId === requestId));
  return record && <PendingClipCard record={record} />;
}
