import { memo, useCallback, useState } from 'react';
import ShareIcon from 'lucide-react-native/icons/share';
import { apiClient } from '@/core/client/apiClient';
import type { ListPodcastEntry, UserList } from '@/core/client/records/lists';
import { usePages } from '@/core/client/usePages';
import { buildPodcastShareUrl, useShareText } from '@/core/links/shareLinks';
import { runtimeConfig } from '@/core/runtimeConfig';
import { PodcastRow } from '@/features/cards/podcasts/PodcastRow';
import { useTranslation } from '@/locales/useTranslation';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { useItemMenu } from '@/ui/controls/useItemMenu';
import { SwipeableRow, type SwipeRowAction } from '@/ui/rows/SwipeableRow';
import { useAct } from '@/ui/tasks/useAct';
import { spacing } from '@/ui/theme';
import { LibraryToolbar } from '@/ui/toolbar/LibraryToolbar';
import { ListDetailFrame, type ListPageFrame } from './ListDetailFrame';
import { ListItems } from './ListItems';
import { useItemRemoval, type ItemSearch } from './useItemRemoval';
import { useListMenu } from './useListMenu';

/** A list of podcasts. */
export function PodcastListPage({ list }: { list: UserList }) {
  const { t } = useTranslation();
  const [search, setSearch] = useState('');
  const { deletion, edit, share, shareSheet } = useListMenu(list);
  return (
    <>
      <ListDetailFrame
        list={list}
        moreActionGroups={[[edit], [deletion]]}
        persistentActions={[share]}
        toolbar={<LibraryToolbar onSearch={setSearch} placeholder={t('lists.searchItems')} search={search} />}
      >
        {(frame) => <PodcastItems frame={frame} list={list} search={search} />}
      </ListDetailFrame>
      {shareSheet}
    </>
  );
}

const removePodcast = (id: number, { PodcastId }: ListPodcastEntry) =>
  apiClient.DELETE('/api/user/lists/{id}/podcasts', { params: { path: { id } }, body: { podcastIds: [PodcastId] } });

const findPodcasts = (params: ItemSearch) => apiClient.GET('/api/user/lists/{id}/podcasts/inf', { params });

const getPodcastId = ({ PodcastId }: ListPodcastEntry) => PodcastId;
const getPodcastName = ({ PodcastName }: ListPodcastEntry) => PodcastName;

function PodcastItems({ frame, list, search }: { frame: ListPageFrame; list: UserList; search: string }) {
  const { Id: id } = list;
  const pages = usePages(
    '/api/user/lists/{id}/podcasts/inf',
    { path: { id }, query: { name: search || null } },
    { getKey: getPodcastId },
  );
  const { getMenuAction, getTrailing } = useItemRemoval(list, {
    drop: pages.drop,
    find: findPodcasts,
    getKey: getPodcastId,
    getTitle: getPodcastName,
    send: removePodcast,
  });
  const { menu, open } = useEntryMenu(getMenuAction);
  const renderRow = useCallback(
    ({ item }: { item: ListPodcastEntry }) => <EntryRow entry={item} getTrailing={getTrailing} onMore={open} />,
    [getTrailing, open],
  );
  return (
    <>
      <ListItems
        frame={frame}
        gap={spacing.xxs}
        getKey={getPodcastId}
        pages={pages}
        renderItem={renderRow}
        rows={pages.rows}
        search={search}
        topGap={spacing.xs}
        variant="media"
      />
      {menu}
    </>
  );
}

type EntryRowProps = {
  entry: ListPodcastEntry;
  getTrailing: (entry: ListPodcastEntry) => SwipeRowAction;
  onMore: (entry: ListPodcastEntry) => void;
};

const EntryRow = memo(function EntryRow({ entry, getTrailing, onMore }: EntryRowProps) {
  return (
    <SwipeableRow
      backgroundColor="transparent"
      itemId={entry.PodcastId}
      testID={`podcast-${entry.PodcastId}`}
      trailing={getTrailing(entry)}
    >
      <PodcastRow name={entry.PodcastName} onLongPress={() => onMore(entry)} podcast={entry.Podcast} />
    </SwipeableRow>
  );
});

function useEntryMenu(getRemoval: (entry: ListPodcastEntry) => ActionSheetAction) {
  const { t } = useTranslation();
  const { act } = useAct();
  const shareText = useShareText();
  return useItemMenu((entry: ListPodcastEntry): ActionSheetAction[][] => {
    const { Podcast, PodcastName: title } = entry;
    const message = buildPodcastShareUrl(runtimeConfig.apiUrl, Podcast.Seq);
    return [
      [
        {
          icon: ShareIcon,
          label: t('common.share'),
          onPress: () => act('share', (page) => shareText({ message, title }, page)),
        },
        getRemoval(entry),
      ],
    ];
  });
}
