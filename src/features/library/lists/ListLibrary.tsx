import { memo, useCallback, useDeferredValue } from 'react';
import { useRouter } from 'expo-router';
import ListMusicIcon from 'lucide-react-native/icons/list-music';
import PencilIcon from 'lucide-react-native/icons/pencil';
import ShareIcon from 'lucide-react-native/icons/share';
import Trash2Icon from 'lucide-react-native/icons/trash-2';
import { api } from '@/core/client/apiClient';
import { queryClient } from '@/core/client/queryClient';
import type { UserList } from '@/core/client/records/lists';
import { usePages } from '@/core/client/usePages';
import { buildListShareUrl, useShareText } from '@/core/links/shareLinks';
import { runtimeConfig } from '@/core/runtimeConfig';
import { LibraryListSkeleton } from '@/features/cards/LibraryListSkeleton';
import { UserListCard } from '@/features/cards/lists/UserListCard';
import { invalidateList } from '@/features/lists/invalidateLists';
import { deleteList, setListShared, useConfirmDeleteList } from '@/features/lists/listActions';
import { useTranslation } from '@/locales/useTranslation';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { useItemMenu } from '@/ui/controls/useItemMenu';
import { SwipeableRow } from '@/ui/rows/SwipeableRow';
import { useAct, type PressedPage } from '@/ui/tasks/useAct';
import { spacing } from '@/ui/theme';
import { EmptyList } from '../EmptyList';
import { LibraryList, type LibraryFrame } from '../LibraryList';
import { useLibraryView } from '../librarySession';

/** The listener's lists of episodes, podcasts and clips. */
export function ListLibrary({ frame }: { frame: LibraryFrame }) {
  const { t } = useTranslation();
  const { listFilter: type, search, restarts } = useLibraryView('lists');
  const name = useDeferredValue(search.trim()) || null;
  const lists = usePages(
    '/api/user/lists/inf',
    { query: { name, type } },
    { gcTime: Infinity, getKey: ({ Id }) => Id },
  );
  const confirmDelete = useConfirmDeleteList(t('common.remove'));
  const { menu, open } = useListMenu(confirmDelete);
  const renderRow = useCallback(
    ({ item }: { item: UserList }) => <ListRow confirmDelete={confirmDelete} list={item} onMore={open} />,
    [confirmDelete, open],
  );
  return (
    <>
      <LibraryList
        choices={[search, type, restarts]}
        empty={
          <EmptyList
            icon={ListMusicIcon}
            isFiltered={name !== null || type !== 'All'}
            title={t('library.empty.lists')}
          />
        }
        frame={frame}
        gap={spacing.xxs}
        getKey={({ Id }) => Id}
        kind="lists"
        pages={lists}
        placeholder={<LibraryListSkeleton gap={spacing.xxs} variant="list" />}
        renderItem={renderRow}
        rows={lists.rows}
        testID="library-lists"
      />
      {menu}
    </>
  );
}

type ListRowProps = { list: UserList; confirmDelete: () => Promise<boolean>; onMore: (list: UserList) => void };

const ListRow = memo(function ListRow({ list, confirmDelete, onMore }: ListRowProps) {
  const { t } = useTranslation();
  return (
    <SwipeableRow
      backgroundColor="transparent"
      itemId={list.Id}
      testID={`list-${list.Id}`}
      trailing={{
        confirm: confirmDelete,
        icon: Trash2Icon,
        label: t('lists.delete'),
        onPress: () => deleteList(list),
        removesRow: true,
        tone: 'danger',
      }}
    >
      <UserListCard href={`/lists/${list.Id}`} list={list} onLongPress={() => onMore(list)} />
    </SwipeableRow>
  );
});

function useListMenu(confirmDelete: () => Promise<boolean>) {
  const { t } = useTranslation();
  const router = useRouter();
  const { act } = useAct();
  const shareText = useShareText();

  const share = async (list: UserList, page: PressedPage) => {
    const shareId = await setListShared(list, true);
    void invalidateList();
    await shareText({ message: buildListShareUrl(runtimeConfig.apiUrl, shareId!) }, page);
  };
  const { menu, open } = useItemMenu((list: UserList): ActionSheetAction[][] => [
    [
      { icon: PencilIcon, label: t('common.edit'), onPress: () => router.push(`/lists/${list.Id}/edit`) },
      ...(list.Type === 'Clips'
        ? []
        : [
            {
              icon: ShareIcon,
              label: t('common.share'),
              onPress: () => act(`share ${list.Id}`, (page) => share(list, page), { title: t('lists.shareFailed') }),
            },
          ]),
    ],
    [
      {
        destructive: true,
        icon: Trash2Icon,
        label: t('lists.delete'),
        onPress: () => act(`delete ${list.Id}`, () => deleteList(list), { ask: confirmDelete }),
      },
    ],
  ]);
  const readAndOpen = useCallback(
    (list: UserList) => {
      open(list);
      // The editor then opens with its form, without a placeholder.
      const params = { path: { id: list.Id } };
      void queryClient.prefetchQuery({ ...api.queryOptions('get', '/api/user/lists/{id}', { params }), staleTime: 0 });
    },
    [open],
  );
  return { menu, open: readAndOpen };
}
