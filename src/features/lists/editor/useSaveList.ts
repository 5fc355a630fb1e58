import { useState } from 'react';
import { useRouter } from 'expo-router';
import { getAccountScope } from '@/core/accountChanges';
import { apiClient } from '@/core/client/apiClient';
import type { UserList } from '@/core/client/records/lists';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { getUserFacingMessage } from '@/ui/dialogs/getUserFacingMessage';
import type { BottomSheetLifecycle } from '@/ui/sheet/useBottomSheetLifecycle';
import { invalidateList, invalidateLists } from '../invalidateLists';
import type { ListDraft } from './ListEditorFields';

export type CreatedList = Pick<UserList, 'Count' | 'Icon' | 'Id' | 'Name'>;

type SaveListOptions = {
  /** The list to be changed; without it a new one is made. */
  id: number | undefined;
  dismiss: BottomSheetLifecycle['dismiss'];
  /** Takes the new list. Without it the list's own page opens in place of the editor. */
  onCreated?: (list: CreatedList) => void;
};

/** Sends the list and closes the editor; a failure leaves it open as it is. */
export function useSaveList({ id, dismiss, onCreated }: SaveListOptions) {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const router = useRouter();
  const [isSaving, setSaving] = useState(false);

  const create = async ({ type, ...text }: Body) => {
    const account = getAccountScope();
    const { data: newId } = await apiClient.POST('/api/user/lists', { body: { ...text, type } });
    const reloading = invalidateLists();
    if (onCreated) return dismiss(() => onCreated({ Count: 0, Icon: text.icon, Id: newId, Name: text.name }));
    await account.wait(reloading);
    dismiss(() => router.replace(`/lists/${newId}`));
  };
  const update = async (listId: number, { type: _settled, ...body }: Body) => {
    await apiClient.PUT('/api/user/lists/{id}', { params: { path: { id: listId } }, body });
    await invalidateList();
    dismiss();
  };

  const save = async ({ description, icon, name, type }: ListDraft) => {
    const body = { desc: description.trim(), icon, name: name.trim(), type };
    if (!body.name || isSaving) return;
    // Stays so while the sheet closes: another press would make another list.
    setSaving(true);
    try {
      await (id === undefined ? create(body) : update(id, body));
    } catch (error) {
      setSaving(false);
      alert({ title: t('lists.saveFailed'), description: getUserFacingMessage(error, t('common.loadError')) });
    }
  };
  return { isSaving, save };
}

type Body = { desc: string; icon: string; name: string; type: UserList['Type'] };
