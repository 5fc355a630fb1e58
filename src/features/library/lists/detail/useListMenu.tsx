import { useState } from 'react';
import { useRouter } from 'expo-router';
import SettingsIcon from 'lucide-react-native/icons/settings-2';
import ShareIcon from 'lucide-react-native/icons/share';
import Trash2Icon from 'lucide-react-native/icons/trash-2';
import type { UserList } from '@/core/client/records/lists';
import { deleteList, useConfirmDeleteList } from '@/features/lists/listActions';
import { useTranslation } from '@/locales/useTranslation';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { useAct, type PressedPage } from '@/ui/tasks/useAct';
import type { ListNavAction } from './ListNavButton';
import { ListShareSheet } from './ListShareSheet';

/** What every list's page offers: editing, sharing and deleting the list itself. */
export function useListMenu(list: UserList) {
  const { t } = useTranslation();
  const router = useRouter();
  const { act, running } = useAct();
  const confirmDelete = useConfirmDeleteList(t('lists.delete'));
  const [isSharing, setSharing] = useState(false);

  const remove = async (page: PressedPage) => {
    await deleteList(list);
    if (!page.isOver()) router.replace('/library/lists');
  };

  const edit: ActionSheetAction = {
    icon: SettingsIcon,
    label: t('common.edit'),
    onPress: () => router.push(`/lists/${list.Id}/edit`),
  };
  const deletion: ActionSheetAction = {
    destructive: true,
    disabled: running.includes('delete'),
    icon: Trash2Icon,
    label: t('lists.delete'),
    onPress: () =>
      act('delete', remove, { ask: confirmDelete, reason: t('common.loadError'), title: t('lists.deleteFailed') }),
  };
  const share: ListNavAction = {
    badge: list.Shared !== null,
    icon: ShareIcon,
    label: t('common.share'),
    onPress: () => setSharing(true),
  };
  return {
    deletion,
    edit,
    share,
    shareSheet: isSharing && <ListShareSheet list={list} onClose={() => setSharing(false)} />,
  };
}
