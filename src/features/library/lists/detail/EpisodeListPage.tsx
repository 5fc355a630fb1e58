import { useCallback, useState } from 'react';
import ListMusicIcon from 'lucide-react-native/icons/list-music';
import SparklesIcon from 'lucide-react-native/icons/sparkles';
import { apiClient } from '@/core/client/apiClient';
import type { UserList } from '@/core/client/records/lists';
import { usePages } from '@/core/client/usePages';
import { fromListEntry, type LibraryEpisode } from '@/core/content/libraryEpisode';
import { useLibraryEpisodes, useLiveEpisodes } from '@/core/processing/useLiveEpisodes';
import { EpisodeRow } from '@/features/actions/EpisodeRow';
import { useEpisodeActions } from '@/features/actions/useEpisodeActions';
import { useEpisodeMenu } from '@/features/actions/useEpisodeMenu';
import { useTranslation } from '@/locales/useTranslation';
import { spacing } from '@/ui/theme';
import { LibraryToolbar } from '@/ui/toolbar/LibraryToolbar';
import { ListActionRow } from './ListActionRow';
import { ListDetailFrame } from './ListDetailFrame';
import { ListItems } from './ListItems';
import { useEpisodeListActions } from './useEpisodeListActions';
import { useItemRemoval, type ItemSearch } from './useItemRemoval';
import { useListMenu } from './useListMenu';

/** A list of episodes: they can take the place of the queue, or be processed all at once. */
export function EpisodeListPage({ list }: { list: UserList }) {
  const { t } = useTranslation();
  const [search, setSearch] = useState('');
  const { deletion, edit, share, shareSheet } = useListMenu(list);
  const { isQueueBusy, processAll, replaceQueue, running } = useEpisodeListActions(list);
  const replacing = {
    disabled: isQueueBusy,
    icon: ListMusicIcon,
    label: t('lists.replaceQueue'),
    loading: running === 'replace',
    onPress: replaceQueue,
  };
  const processing = {
    icon: SparklesIcon,
    label: t('lists.processAll'),
    loading: running === 'process',
    onPress: () => void processAll(),
  };
  return (
    <>
      <ListDetailFrame
        actionRow={<ListActionRow primary={replacing} secondary={processing} />}
        compactActions={[{ ...replacing, emphasis: true }]}
        expandedActions={[share]}
        list={list}
        moreActionGroups={[
          [
            edit,
            { ...replacing, disabled: isQueueBusy || running === 'replace' },
            { ...processing, disabled: running === 'process' },
          ],
          [deletion],
        ]}
        toolbar={<LibraryToolbar onSearch={setSearch} placeholder={t('lists.searchItems')} search={search} />}
      >
        {(frame) => <EpisodeItems frame={frame} list={list} search={search} />}
      </ListDetailFrame>
      {shareSheet}
    </>
  );
}

const removeEpisode = (id: number, { episode }: LibraryEpisode) =>
  apiClient.DELETE('/api/user/lists/{id}/episodes', { params: { path: { id } }, body: { episodeIds: [episode.Id] } });

const findEpisodes = async (params: ItemSearch) => {
  const { data, rowCount } = await apiClient.GET('/api/user/lists/{id}/episodes/inf', { params });
  return { data: data.map(fromListEntry), rowCount };
};

const getEpisodeId = ({ episode }: LibraryEpisode) => episode.Id;
const getEpisodeTitle = ({ episode }: LibraryEpisode) => episode.Title ?? '';

type EpisodeItemsProps = Pick<Parameters<typeof ListItems>[0], 'frame' | 'search'> & { list: UserList };

function EpisodeItems({ frame, list, search }: EpisodeItemsProps) {
  const { Id: id } = list;
  const pages = usePages(
    '/api/user/lists/{id}/episodes/inf',
    { path: { id }, query: { name: search || null } },
    { getKey: ({ EpisodeId }) => EpisodeId },
  );
  const episodes = useLiveEpisodes(useLibraryEpisodes(pages.rows, fromListEntry));

  const { getMenuAction, getTrailing } = useItemRemoval(list, {
    drop: pages.drop,
    find: findEpisodes,
    getKey: getEpisodeId,
    getTitle: getEpisodeTitle,
    send: removeEpisode,
  });
  const { enqueue } = useEpisodeActions();
  const playNext = useCallback((item: LibraryEpisode) => enqueue(item, 'playNext'), [enqueue]);
  const { menu, open } = useEpisodeMenu({
    canAddToList: false,
    getLastActions: (item) => [getMenuAction(item)],
    marks: ['complete'],
  });
  const renderRow = useCallback(
    ({ item }: { item: LibraryEpisode }) => (
      <EpisodeRow getTrailing={getTrailing} item={item} onMore={open} onPlayNext={playNext} />
    ),
    [getTrailing, open, playNext],
  );
  return (
    <>
      <ListItems
        frame={frame}
        gap={spacing.xs}
        getKey={getEpisodeId}
        pages={pages}
        renderItem={renderRow}
        rows={episodes}
        search={search}
        topGap={spacing.xs}
        variant="episode"
      />
      {menu}
    </>
  );
}
