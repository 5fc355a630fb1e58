import { memo, useCallback, useState } from 'react';
import ShareIcon from 'lucide-react-native/icons/share';
import XIcon from 'lucide-react-native/icons/x';
import { useTranslation } from 'react-i18next';
import { apiClient } from '@/core/client/apiClient';
import { expectSuccess } from '@/core/client/expectSuccess';
import type { ListPodcastEntry, UserList } from '@/core/client/records/lists';
import { usePages } from '@/core/client/usePages';
import { buildPodcastShareUrl, useShareText } from '@/core/links/shareLinks';
import { runtimeConfig } from '@/core/runtimeConfig';
import { PodcastRow } from '@/features/cards/podcasts/PodcastRow';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { useItemMenu } from '@/ui/controls/useItemMenu';
import { SwipeableRow } from '@/ui/rows/SwipeableRow';
import { useAttempt } from '@/ui/tasks/useAttempt';
import { spacing } from '@/ui/theme';
import { LibraryToolbar } from '@/ui/toolbar/LibraryToolbar';
import { invalidateList } from '../listActions';
import { ListDetailFrame, type ListPageFrame } from './ListDetailFrame';
import { ListItems } from './ListItems';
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

function PodcastItems({ frame, list, search }: { frame: ListPageFrame; list: UserList; search: string }) {
  const { Id: id } = list;
  const pages = usePages(
    '/api/user/lists/{id}/podcasts/inf',
    { path: { id }, query: { name: search || null } },
    { getKey: ({ PodcastId }) => PodcastId },
  );
  const remove = useCallback(
    async ({ PodcastId }: ListPodcastEntry) => {
      const request = { params: { path: { id } }, body: { podcastIds: [PodcastId] } };
      expectSuccess((await apiClient.DELETE('/api/user/lists/{id}/podcasts', request)).data);
      await invalidateList('Podcasts');
    },
    [id],
  );
  const { menu, open } = usePodcastEntryMenu(remove);
  const renderRow = useCallback(
    ({ item }: { item: ListPodcastEntry }) => <PodcastEntryRow entry={item} onMore={open} onRemove={remove} />,
    [open, remove],
  );
  return (
    <>
      <ListItems
        frame={frame}
        gap={spacing.xxs}
        getKey={({ PodcastId }) => PodcastId}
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

type PodcastEntryRowProps = {
  entry: ListPodcastEntry;
  onMore: (entry: ListPodcastEntry) => void;
  onRemove: (entry: ListPodcastEntry) => Promise<void>;
};

const PodcastEntryRow = memo(function PodcastEntryRow({ entry, onMore, onRemove }: PodcastEntryRowProps) {
  const { t } = useTranslation();
  return (
    <SwipeableRow
      backgroundColor="transparent"
      key={entry.PodcastId}
      testID={`podcast-${entry.PodcastId}`}
      trailing={{
        errorMessage: t('lists.removeItemFailed'),
        icon: XIcon,
        label: t('lists.removeFromList'),
        onPress: () => onRemove(entry),
        removesRow: true,
        tone: 'danger',
      }}
    >
      <PodcastRow name={entry.PodcastName} onLongPress={() => onMore(entry)} podcast={entry.Podcast} />
    </SwipeableRow>
  );
});

function usePodcastEntryMenu(remove: (entry: ListPodcastEntry) => Promise<void>) {
  const { t } = useTranslation();
  const attempt = useAttempt();
  const shareText = useShareText();
  return useItemMenu((entry: ListPodcastEntry): ActionSheetAction[][] => {
    const { Podcast, PodcastName: title } = entry;
    const message = buildPodcastShareUrl(runtimeConfig.apiUrl, Podcast.Seq);
    const failure = { fallback: t('common.loadError'), title: t('lists.removeItemFailed') };
    return [
      [
        { icon: ShareIcon, label: t('common.share'), onPress: () => void attempt(() => shareText({ message, title })) },
        {
          icon: XIcon,
          label: t('lists.removeItem', { title }),
          onPress: () => void attempt(() => remove(entry), failure),
        },
      ],
    ];
  });
}
