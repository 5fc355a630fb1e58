import { useCallback, useMemo, useState } from 'react';
import ArrowUpDownIcon from 'lucide-react-native/icons/arrow-up-down';
import PlayIcon from 'lucide-react-native/icons/play';
import { apiClient } from '@/core/client/apiClient';
import { sendChange } from '@/core/client/lostAnswers';
import type { Clip } from '@/core/client/records/clips';
import type { ClipSortMode, UserList } from '@/core/client/records/lists';
import { usePages } from '@/core/client/usePages';
import { useClipActions } from '@/features/actions/useClipActions';
import { useClipReview } from '@/features/actions/useClipReview';
import { invalidateList } from '@/features/lists/invalidateLists';
import { useTranslation } from '@/locales/useTranslation';
import { useAct } from '@/ui/tasks/useAct';
import { spacing } from '@/ui/theme';
import { LibrarySelect } from '@/ui/toolbar/LibrarySelect';
import { LibraryToolbar } from '@/ui/toolbar/LibraryToolbar';
import { ClipRow } from '../../clips/ClipRow';
import { ListActionRow } from './ListActionRow';
import { ListDetailFrame, type ListPageFrame } from './ListDetailFrame';
import { ListItems } from './ListItems';
import { useItemRemoval, type ItemSearch } from './useItemRemoval';
import { useListMenu } from './useListMenu';

const SORT_MODES: readonly ClipSortMode[] = ['AddedAt', 'ClipCreatedAt', 'EpisodeOrder'];

/** A list of clips, which play one after the other. */
export function ClipListPage({ list }: { list: UserList }) {
  const { t } = useTranslation();
  const [search, setSearch] = useState('');
  const { deletion, edit } = useListMenu(list);
  const review = useReviewAll(list);
  return (
    <ListDetailFrame
      actionRow={<ListActionRow primary={review} />}
      compactActions={[{ ...review, emphasis: true }]}
      list={list}
      moreActionGroups={[[edit], [deletion]]}
      toolbar={
        <LibraryToolbar
          category={<ClipOrder list={list} />}
          onSearch={setSearch}
          placeholder={t('lists.searchClipsPlaceholder')}
          search={search}
        />
      }
    >
      {(frame) => <ClipItems frame={frame} list={list} search={search} />}
    </ListDetailFrame>
  );
}

function useReviewAll({ Id }: UserList) {
  const { t } = useTranslation();
  const { isStarting, reviewAll } = useClipReview({ sourceId: Id, sourceType: 'list' });
  return {
    icon: PlayIcon,
    iconFilled: true,
    label: t('clipReview.reviewAll'),
    loading: isStarting,
    onPress: reviewAll,
  };
}

/** The service keeps the order, and gives the clips in it. */
function ClipOrder({ list }: { list: UserList }) {
  const { t } = useTranslation();
  const { act } = useAct();
  const [chosen, setChosen] = useState<ClipSortMode | null>(null);
  const change = async (sortMode: ClipSortMode) => {
    const params = { path: { id: list.Id } };
    await sendChange(
      () => apiClient.PUT('/api/user/lists/{id}/clips/sort', { params, body: { sortMode } }),
      async () => (await apiClient.GET('/api/user/lists/{id}', { params })).data?.SortMode === sortMode,
    );
    setChosen(sortMode);
    await invalidateList('Clips');
  };
  const failure = { reason: t('common.loadError'), title: t('lists.sortFailed') };
  return (
    <LibrarySelect
      labelIcon={ArrowUpDownIcon}
      onChange={(sortMode) => act(null, () => change(sortMode), failure)}
      options={SORT_MODES.map((value) => ({ label: t(`lists.clipSort.${value}`), value }))}
      title={t('lists.sortClips')}
      value={chosen ?? list.SortMode ?? 'AddedAt'}
    />
  );
}

const removeClip = (id: number, clip: Clip) =>
  apiClient.DELETE('/api/user/lists/{id}/clips', { params: { path: { id } }, body: { clipIds: [clip.id] } });

const findClips = (params: ItemSearch) => apiClient.GET('/api/user/lists/{id}/clips/inf', { params });

const getClipId = ({ id }: Clip) => id;
const getClipTitle = ({ episodeTitle, summary }: Clip) => summary?.title || episodeTitle;

function ClipItems({ frame, list, search }: { frame: ListPageFrame; list: UserList; search: string }) {
  const { t } = useTranslation();
  const { Id: id } = list;
  const pages = usePages(
    '/api/user/lists/{id}/clips/inf',
    { path: { id }, query: { name: search || null } },
    { getKey: getClipId },
  );
  const { getMenuAction, getTrailing } = useItemRemoval(list, {
    drop: pages.drop,
    find: findClips,
    getKey: getClipId,
    getTitle: getClipTitle,
    send: removeClip,
  });
  const getSource = useCallback(() => ({ sourceId: id, sourceType: 'list' as const }), [id]);
  const { animateRemoval, finishRemoval, menu, open, play, removingIds, statuses } = useClipActions({
    clips: pages.rows,
    deleteLabel: t('clips.delete'),
    getListActions: (clip) => [getMenuAction(clip, () => animateRemoval(clip.id))],
    getSource,
  });
  const actions = useMemo(() => ({ finishRemoval, open, play }), [finishRemoval, open, play]);
  const renderRow = useCallback(
    ({ item }: { item: Clip }) => (
      <ClipRow
        actions={actions}
        clip={item}
        getTrailing={getTrailing}
        isRemoving={removingIds.has(item.id)}
        status={statuses.get(item.id) ?? item.status}
      />
    ),
    [actions, getTrailing, removingIds, statuses],
  );
  return (
    <>
      <ListItems
        frame={frame}
        gap={spacing.sm}
        getKey={getClipId}
        pages={pages}
        renderItem={renderRow}
        rows={pages.rows}
        search={search}
        topGap={spacing.sm}
        variant="clip"
      />
      {menu}
    </>
  );
}
