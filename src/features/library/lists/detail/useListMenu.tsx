import { useState } from 'react';
import { useNavigation, useRouter } from 'expo-router';
import SettingsIcon from 'lucide-react-native/icons/settings-2';
import ShareIcon from 'lucide-react-native/icons/share';
import Trash2Icon from 'lucide-react-native/icons/trash-2';
import type { UserList } from '@/core/client/records/lists';
import { invalidateLists } from '@/features/lists/invalidateLists';
import { useTranslation } from '@/locales/useTranslation';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { useAttempt } from '@/ui/tasks/useAttempt';
import { deleteList, useConfirmDeleteList } from '../listActions';
import type { ListNavAction } from './ListNavButton';
import { ListShareSheet } from './ListShareSheet';

/** What every list's page offers: editing, sharing and deleting the list itself. */
export function useListMenu(list: UserList) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const router = useRouter();
  const attempt = useAttempt();
  const confirmDelete = useConfirmDeleteList(t('lists.delete'));
  const [isDeleting, setDeleting] = useState(false);
  const [isSharing, setSharing] = useState(false);

  const remove = async () => {
    if (!(await confirmDelete())) return;
    setDeleting(true);
    try {
      await deleteList(list);
      await invalidateLists();
      // The listener may have left the page meanwhile.
      if (navigation.isFocused()) router.replace('/library/lists');
    } finally {
      setDeleting(false);
    }
  };

  const edit: ActionSheetAction = {
    icon: SettingsIcon,
    label: t('common.edit'),
    onPress: () => router.push(`/lists/${list.Id}/edit`),
  };
  const deletion: ActionSheetAction = {
    destructive: true,
    disabled: isDeleting,
    icon: Trash2Icon,
    label: t('lists.delete'),
    onPress: () => void attempt(remove, { fallback: t('common.loadError'), title: t('lists.deleteFailed') }),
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
