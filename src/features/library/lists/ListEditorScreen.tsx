import { useState } from 'react';
import { api } from '@/core/client/apiClient';
import type { UserList } from '@/core/client/records/lists';
import { useAuth } from '@/core/session/AuthProvider';
import { ListEditorForm } from '@/features/lists/editor/ListEditorForm';
import { useTranslation } from '@/locales/useTranslation';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { SettingsSkeleton } from '@/ui/settings/SettingsSkeleton';
import { SignedOutLibrary } from '../SignedOutLibrary';

/** Makes a list, in a sheet over the page that asked for it. */
export function NewListScreen({ type = 'Episodes' }: { type?: UserList['Type'] }) {
  const { user } = useAuth();
  return user ? <ListEditorForm initialType={type} /> : <SignedOutLibrary kind="lists" showBack />;
}

/** Changes a list; `id` is null when the address holds none. */
export function EditListScreen({ id }: { id: number | null }) {
  const { t } = useTranslation();
  const { user } = useAuth();
  if (!user) return <SignedOutLibrary kind="lists" showBack />;
  return id === null ? (
    <ListEditorForm placeholder={<QueryFeedback title={t('lists.notFound')} />} />
  ) : (
    <ListEditor id={id} />
  );
}

function ListEditor({ id }: { id: number }) {
  const { t } = useTranslation();
  // All fields are sent, so an old copy would undo what another device has written. The menu has just read the list.
  const read = api.useQuery('get', '/api/user/lists/{id}', { params: { path: { id } } }, { staleTime: 3000 });
  const { data, isError, isFetching, refetch } = read;
  const [opened, setOpened] = useState<UserList | null>(null);
  if (!opened && data && !isFetching && !isError) setOpened(data);
  const placeholder = isError ? (
    <QueryFeedback error onRetry={() => void refetch()} />
  ) : data === null ? (
    <QueryFeedback title={t('lists.notFound')} />
  ) : (
    <SettingsSkeleton sections={1} />
  );
  return <ListEditorForm id={id} initialList={opened} placeholder={opened ? undefined : placeholder} />;
}
