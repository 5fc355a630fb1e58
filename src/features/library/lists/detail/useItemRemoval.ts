import { useCallback } from 'react';
import XIcon from 'lucide-react-native/icons/x';
import { apiClient } from '@/core/client/apiClient';
import { sendChange } from '@/core/client/lostAnswers';
import type { UserList } from '@/core/client/records/lists';
import { invalidateList } from '@/features/lists/invalidateLists';
import { useTranslation } from '@/locales/useTranslation';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import type { SwipeRowAction } from '@/ui/rows/SwipeableRow';
import { useAct } from '@/ui/tasks/useAct';

/**
 * Takes items out of a list, by a swipe of their row and by an entry of their menu. `send` asks the service. Keep the
 * function the same between renders.
 */
export function useItemRemoval<Item>(
  { Count, Id, Type }: UserList,
  send: (listId: number, item: Item) => Promise<{ data?: unknown }>,
) {
  const { t } = useTranslation();
  const { act } = useAct<string | number>();

  /** With `leave`, the item's card goes before the list is read again. A swiped row goes by itself. */
  const remove = useCallback(
    async (item: Item, leave?: () => Promise<void>) => {
      const isShorter = async () => {
        const list = (await apiClient.GET('/api/user/lists/{id}', { params: { path: { id: Id } } })).data;
        return list !== null && list.Count < Count;
      };
      await sendChange(() => send(Id, item), isShorter);
      await leave?.();
      await invalidateList(Type);
    },
    [Count, Id, Type, send],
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
  const getMenuAction = (
    item: Item,
    { id, title }: { id: string | number; title: string },
    leave?: () => Promise<void>,
  ): ActionSheetAction => ({
    icon: XIcon,
    label: t('lists.removeItem', { title }),
    onPress: () =>
      act(id, () => remove(item, leave), {
        reason: t('common.loadError'),
        title: t('lists.removeItemFailed'),
      }),
  });
  return { getMenuAction, getTrailing };
}
