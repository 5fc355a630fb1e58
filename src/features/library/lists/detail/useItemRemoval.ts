import { useCallback } from 'react';
import XIcon from 'lucide-react-native/icons/x';
import { changeHeld } from '@/core/client/heldReplies';
import { sendChange } from '@/core/client/lostAnswers';
import type { UserList } from '@/core/client/records/lists';
import { invalidateList } from '@/features/lists/invalidateLists';
import { useTranslation } from '@/locales/useTranslation';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import type { SwipeRowAction } from '@/ui/rows/SwipeableRow';
import { useAct } from '@/ui/tasks/useAct';

/** Asks for the items of a list that have a text in their names. */
export type ItemSearch = { path: { id: number }; query: { name: string; page: number; pageSize: number } };

type ItemRemovalOptions<Item, Key> = {
  /** Asks the service. */
  send: (listId: number, item: Item) => Promise<{ data?: unknown }>;
  find: (params: ItemSearch) => Promise<{ data: Item[]; rowCount: number }>;
  getKey: (item: Item) => Key;
  getTitle: (item: Item) => string;
  /** Of the pages that are shown. */
  drop: (key: Key) => void;
};

const PAGE_SIZE = 50;

/**
 * Takes items out of a list, by a swipe of their row and by an entry of their menu. Keep the functions the same between
 * renders.
 */
export function useItemRemoval<Item, Key extends string | number>(
  { Id, Type }: UserList,
  { drop, find, getKey, getTitle, send }: ItemRemovalOptions<Item, Key>,
) {
  const { t } = useTranslation();
  const { act } = useAct<Key>();

  /** With `leave`, the item's card goes before the list is read again. A swiped row goes by itself. */
  const remove = useCallback(
    async (item: Item, leave?: () => Promise<void>) => {
      const isGone = async () => {
        const query = { name: getTitle(item), page: 0, pageSize: PAGE_SIZE };
        const { data: found, rowCount } = await find({ path: { id: Id }, query });
        // After a full page, the item may be on the next one.
        return rowCount < PAGE_SIZE && !found.some((other) => getKey(other) === getKey(item));
      };
      await sendChange(() => send(Id, item), isGone);
      await leave?.();
      drop(getKey(item));
      changeHeld('/api/user/lists/{id}', (list) => (list.Id === Id ? { ...list, Count: list.Count - 1 } : list));
      await invalidateList(Type);
    },
    [Id, Type, drop, find, getKey, getTitle, send],
  );
  const getTrailing = useCallback(
    (item: Item): SwipeRowAction => ({
      errorMessage: t('lists.removeItemFailed'),
      icon: XIcon,
      label: t('lists.removeFromList'),
      onPress: () => remove(item),
      removesRow: true,
      tone: 'danger',
    }),
    [remove, t],
  );
  const getMenuAction = (item: Item, leave?: () => Promise<void>): ActionSheetAction => ({
    icon: XIcon,
    label: t('lists.removeItem', { title: getTitle(item) }),
    onPress: () =>
      act(getKey(item), () => remove(item, leave), {
        reason: t('common.loadError'),
        title: t('lists.removeItemFailed'),
      }),
  });
  return { getMenuAction, getTrailing };
}
