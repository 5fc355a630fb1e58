import { useState } from 'react';
import { api, apiClient } from '@/core/client/apiClient';
import { getHeldRows } from '@/core/client/heldReplies';
import { createMaker, sendOnce } from '@/core/client/lostAnswers';
import type { SavedQueue, SaveListResult } from '@/core/client/paths/queue';
import type { UserList } from '@/core/client/records/lists';
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { RefusalError } from '@/core/client/refusal';
import { invalidateList, invalidateLists } from '@/features/lists/invalidateLists';
import { DEFAULT_LIST_ICON } from '@/features/cards/lists/listIcons';
import { textOf } from '@/locales/i18n';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAct } from '@/ui/tasks/useAct';
import { useToast } from '@/ui/toast/ToastProvider';
import { QueueRefusal } from '../queueFailure';

export const QUEUE_LIST_NAME_MAX_LENGTH = 50;

type NewList = Extract<SavedQueue, { mode: 'create' }>;
type Form = { mode: 'create' | 'overwrite'; name: string; icon: string; listId: number | null };
const EMPTY_FORM: Form = { icon: DEFAULT_LIST_ICON, listId: null, mode: 'create', name: '' };

export type SaveQueueModel = ReturnType<typeof useSaveQueue>;

type SaveQueueOptions = {
  queue: EpisodeQueueItem[];
  /** True while its pages are shown. The lists are loaded only then. */
  active: boolean;
  onSaved: () => void;
  onFailure: (failure: unknown) => void;
};

/** Saves the queue as a list of episodes. What was entered stays while the sheet is open, until it has been saved. */
export function useSaveQueue({ queue, active, onSaved, onFailure }: SaveQueueOptions) {
  const { t } = useTranslation();
  const toast = useToast();
  const confirm = useConfirmDialog();
  const [form, setForm] = useState(EMPTY_FORM);
  const [make] = useState(createListMaker);
  const { act, running } = useAct();
  const lists = api.useQuery('get', '/api/user/lists/all', {}, { enabled: active });
  const episodeLists = lists.data?.filter(({ Type }) => Type === 'Episodes');
  const selected = episodeLists?.find(({ Id }) => Id === form.listId) ?? null;
  const name = form.name.trim();
  const change = (fields: Partial<Form>) => setForm((current) => ({ ...current, ...fields }));

  const getRequest = (): SavedQueue | null => {
    const items = queue.map(({ seq }) => seq);
    if (form.mode === 'create') return name ? { icon: form.icon, items, mode: 'create', name } : null;
    return selected && { icon: selected.Icon ?? DEFAULT_LIST_ICON, items, listId: selected.Id, mode: 'overwrite' };
  };
  const confirmOverwrite = (list: UserList) =>
    confirm({
      title: t('queue.overwriteConfirmTitle'),
      description: t('queue.overwriteConfirmDescription', { name: list.Name }),
      confirmLabel: t('queue.overwrite'),
      destructive: true,
    });

  const save = () => {
    const request = getRequest();
    if (!request) return;
    const ask = request.mode === 'overwrite' && selected ? () => confirmOverwrite(selected) : undefined;
    const send = async () => {
      const { listName, savedCount, skippedCount } = await (
        request.mode === 'create' ? make(request) : overwrite(request, selected!)
      ).catch(explainRefusal);
      await (request.mode === 'overwrite' ? invalidateList('Episodes') : invalidateLists());
      setForm(EMPTY_FORM);
      onSaved();
      const saved = { count: savedCount, name: listName };
      const skipped = { ...saved, skipped: skippedCount };
      if (skippedCount === 0) toast(t('queue.savedDescription', saved));
      else if (skippedCount === 1) toast(t('queue.savedWithOneSkippedDescription', skipped));
      else toast(t('queue.savedWithSkippedDescription', skipped));
    };
    act('save', send, { ask, tell: onFailure });
  };

  return {
    form,
    change,
    save,
    saving: running.length > 0,
    canSave: queue.length > 0 && getRequest() !== null,
    count: queue.length,
    lists: { ...lists, data: episodeLists },
    selected,
    /** The name of a list if the user entered none: the day. */
    suggestName: () => {
      if (!name) change({ name: `Queue ${formatDay(new Date())}` });
    },
  };
}

type MakeList = (list: NewList) => Promise<SaveListResult>;

function explainRefusal(error: unknown): never {
  if (!(error instanceof RefusalError)) throw error;
  const reason = error.code ? textOf('queue.saveErrors', error.code) : null;
  if (!reason && error.text) throw new Error(error.text);
  throw new QueueRefusal(reason ?? textOf('queue.saveErrors', 'unknown')!);
}

const send = async (body: SavedQueue) => (await apiClient.POST('/api/user/playlist/save-list', { body })).data;

/** What the answer would have said of a list that now holds the queue. */
const toSaved = ({ Count, Name }: UserList, { items }: SavedQueue): SaveListResult => ({
  listName: Name,
  savedCount: Count,
  skippedCount: Math.max(0, items.length - Count),
});

const overwrite = (request: SavedQueue, { Id: id, UpdatedAt }: UserList): Promise<SaveListResult> =>
  sendOnce(
    () => send(request),
    async () => {
      const { data: list } = await apiClient.GET('/api/user/lists/{id}', { params: { path: { id } } });
      return list && list.UpdatedAt !== UpdatedAt ? toSaved(list, request) : undefined;
    },
  );

const createListMaker = (): MakeList =>
  createMaker({
    send: (list: NewList) => send(list),
    getHeld: () => getHeldRows('/api/user/lists/all'),
    read: async () => (await apiClient.GET('/api/user/lists/all')).data,
    getId: ({ Id }) => Id,
    isOf: ({ Name, Type }, { name }) => Type === 'Episodes' && Name === name,
    toMade: toSaved,
    revise: async ({ Description, Id }, { icon, items, name }) => {
      const body = { desc: Description ?? '', icon, name };
      await apiClient.PUT('/api/user/lists/{id}', { params: { path: { id: Id } }, body });
      return send({ icon, items, listId: Id, mode: 'overwrite' });
    },
  });

/** The local day as "2024-03-05". */
function formatDay(date: Date): string {
  const parts = [date.getFullYear(), date.getMonth() + 1, date.getDate()];
  return parts.map((part, index) => String(part).padStart(index === 0 ? 4 : 2, '0')).join('-');
}
