import { useEffect, useRef, useState } from 'react';
import { useRouter } from 'expo-router';
import { api, apiClient } from '@/core/client/apiClient';
import { changeHeld, getHeldRows } from '@/core/client/heldReplies';
import { createMaker, sendChange } from '@/core/client/lostAnswers';
import { queryClient } from '@/core/client/queryClient';
import type { UserList } from '@/core/client/records/lists';
import { noteFailure } from '@/core/noteFailure';
import { useTranslation } from '@/locales/useTranslation';
import type { BottomSheetLifecycle } from '@/ui/sheet/useBottomSheetLifecycle';
import { useAct } from '@/ui/tasks/useAct';
import { useWhenHere } from '@/ui/tasks/useWhenHere';
import { invalidateList, invalidateLists } from '../invalidateLists';
import { deleteList } from '../listActions';
import type { ListDraft } from './ListEditorFields';

export type CreatedList = Pick<UserList, 'Count' | 'Icon' | 'Id' | 'Name'>;

type SaveListOptions = {
  /** The list to be changed; without it a new one is made. */
  id: number | undefined;
  /** The list as it was when the editor opened. */
  initial: ListDraft;
  dismiss: BottomSheetLifecycle['dismiss'];
  /** Takes the new list. Without it the list's own page opens in place of the editor. */
  onCreated?: (list: CreatedList) => void;
};

/** Sends the list and closes the editor; a failure leaves it open as it is. */
export function useSaveList({ id, initial, dismiss, onCreated }: SaveListOptions) {
  const { t } = useTranslation();
  const router = useRouter();
  const { act, running } = useAct();
  const whenHere = useWhenHere();
  const [make] = useState(createListMaker);
  const isDiscarded = useRef(false);
  const isNew = id === undefined;
  useEffect(() => {
    // After a lost answer, these tell whether a list of this name is the new one.
    if (isNew) void queryClient.prefetchQuery(api.queryOptions('get', '/api/user/lists/all', {}));
  }, [isNew]);
  // The save lasts until the sheet is gone: another press would make another list.
  const close = () => new Promise<void>((resolve) => dismiss(resolve));

  const create = async (body: Body) => {
    const newId = await make(body);
    if (isDiscarded.current) return takeBack(() => deleteList({ Id: newId }));
    const reloading = invalidateLists();
    if (onCreated) {
      await close();
      return onCreated({ Count: 0, Icon: body.icon, Id: newId, Name: body.name });
    }
    await reloading;
    await close();
    whenHere(() => router.replace(`/lists/${newId}`));
  };
  const update = async (listId: number, body: Body) => {
    await changeList(listId, body);
    if (isDiscarded.current) return takeBack(() => changeList(listId, toBody(initial)));
    await invalidateList();
    dismiss();
  };

  return {
    isSaving: running.length > 0,
    save(draft: ListDraft) {
      const body = toBody(draft);
      if (!body.name) return;
      const send = () => (id === undefined ? create(body) : update(id, body));
      act('save', send, { title: t('lists.saveFailed'), reason: t('common.loadError') });
    },
    /** The listener has closed the editor without saving. What is on its way is taken back. */
    discard() {
      isDiscarded.current = true;
    },
  };
}

type Body = { desc: string; icon: string; name: string; type: UserList['Type'] };

const toBody = ({ description, icon, name, type }: ListDraft): Body => ({
  desc: description.trim(),
  icon,
  name: name.trim(),
  type,
});

const createListMaker = () =>
  createMaker({
    send: async (body: Body) => (await apiClient.POST('/api/user/lists', { body })).data,
    getHeld: () => getHeldRows('/api/user/lists/all'),
    read: async () => (await apiClient.GET('/api/user/lists/all')).data,
    getId: ({ Id }) => Id,
    isOf: ({ Name, Type }, { name, type }) => Name === name && Type === type,
    toMade: ({ Id }) => Id,
    revise: async ({ Id }, body) => {
      await changeList(Id, body);
      return Id;
    },
  });

/** A list keeps its kind. */
async function changeList(id: number, { type: _, ...body }: Body): Promise<void> {
  const params = { path: { id } };
  const changed = { Description: body.desc, Icon: body.icon, Name: body.name };
  await sendChange(
    () => apiClient.PUT('/api/user/lists/{id}', { params, body }),
    async () => {
      const { Description, Icon, Name } = (await apiClient.GET('/api/user/lists/{id}', { params })).data ?? {};
      return (Description ?? '') === body.desc && Icon === body.icon && Name === body.name;
    },
  );
  changeHeld('/api/user/lists/{id}', (list) => (list.Id === id ? { ...list, ...changed } : list));
}

/** Nobody waits for it any more. */
async function takeBack(send: () => Promise<unknown>): Promise<void> {
  await send().catch((error: unknown) => noteFailure('lists: take back a discarded save', error));
  await invalidateList();
}
