import { useCallback } from 'react';
import XIcon from 'lucide-react-native/icons/x';
import { apiClient } from '@/core/client/apiClient';
import { changeHeld } from '@/core/client/heldReplies';
import { sendChange } from '@/core/client/lostAnswers';
import type { UserList } from '@/core/client/records/lists';
import { invalidateList } from '@/features/lists/invalidateLists';
import { useTranslation } from '@/locales/useTranslation';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import type { SwipeRowAction } from '@/ui/rows/SwipeableRow';
import { useAct } from '@/ui/tasks/useAct';

type ItemRemovalOptions<Item, Key> = {
  /** Asks the service. */
  send: (listId: number, item: Item) => Promise<{ data?: unknown }>;
  getKey: (item: Item) => Key;
  /** Of the pages that are shown. */
  drop: (key: Key) => void;
};

/**
 * Takes items out of a list, by a swipe of their row and by an entry of their menu. Keep the functions the same between
 * renders.
 */
export function useItemRemoval<Item, Key extends string | number>(
  { Count, Id, Type }: UserList,
  { drop, getKey, send }: ItemRemovalOptions<Item, Key>,
) {
  const { t } = useTranslation();
  const { act } = useAct<Key>();

  /** With `leave`, the item's card goes before the list is read again. A swiped row goes by itself. */
  const remove = useCallback(
    async (item: Item, leave?: () => Promise<void>) => {
      const isShorter = async () => {
        const list = (await apiClient.GET('/api/user/lists/{id}', { params: { path: { id: Id } } })).data;
        return list !== null && list.Count < Count;
      };
      await sendChange(() => send(Id, item), isShorter);
      await leave?.();
      drop(getKey(item));
      changeHeld('/api/user/lists/{id}', (list) => (list.Id === Id ? { ...list, Count: list.Count - 1 } : list));
      await invalidateList(Type);
    },
    [Count, Id, Type, drop, getKey, send],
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
  const getMenuAction = (item: Item, title: string, leave?: () => Promise<void>): ActionSheetAction => ({
    icon: XIcon,
    label: t('lists.removeItem', { title }),
    onPress: () =>
      act(getKey(item), () => remove(item, leave), {
        reason: t('common.loadError'),
        title: t('lists.removeItemFailed'),
      }),
  });
  return { getMenuAction, getTrailing };
}
