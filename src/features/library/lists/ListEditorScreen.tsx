import { useState, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { useRouter } from 'expo-router';
import { api } from '@/core/client/apiClient';
import type { UserList } from '@/core/client/records/lists';
import { useAuth } from '@/core/session/AuthProvider';
import { ListEditorForm } from '@/features/lists/editor/ListEditorForm';
import { useTranslation } from '@/locales/useTranslation';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { SettingsSkeleton } from '@/ui/settings/SettingsSkeleton';
import { BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { useBottomSheetLifecycle } from '@/ui/sheet/useBottomSheetLifecycle';
import { spacing } from '@/ui/theme';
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
  if (id !== null) return <ListEditor id={id} />;
  return (
    <ListEditorStateSheet>
      <QueryFeedback title={t('lists.notFound')} />
    </ListEditorStateSheet>
  );
}

function ListEditor({ id }: { id: number }) {
  const { t } = useTranslation();
  // All fields are sent, so an old copy would undo what another device has written. The menu has just read the list.
  const read = api.useQuery('get', '/api/user/lists/{id}', { params: { path: { id } } }, { staleTime: 3000 });
  const { data, isError, isFetching, refetch } = read;
  const [opened, setOpened] = useState<UserList | null>(null);
  if (!opened && data && !isFetching && !isError) setOpened(data);
  if (opened) return <ListEditorForm id={id} initialList={opened} />;
  return (
    <ListEditorStateSheet>
      {isError ? (
        <QueryFeedback error onRetry={() => void refetch()} />
      ) : data === null ? (
        <QueryFeedback title={t('lists.notFound')} />
      ) : (
        <SettingsSkeleton sections={1} />
      )}
    </ListEditorStateSheet>
  );
}

/** The editor's sheet while there is no list to edit. */
function ListEditorStateSheet({ children }: { children: ReactNode }) {
  const { t } = useTranslation();
  const router = useRouter();
  const { height } = useWindowDimensions();
  const { visible, dismiss, handleClosed } = useBottomSheetLifecycle(() => router.back());
  return (
    <BottomSheetModal
      maxHeight="92%"
      onClose={dismiss}
      onClosed={handleClosed}
      testID="list-editor-state"
      visible={visible}
    >
      <BottomSheetScaffold
        onClose={dismiss}
        style={{ height: Math.min(680, 0.82 * height) }}
        title={t('lists.editTitle')}
      >
        <BottomSheetScrollView contentContainerStyle={styles.body}>{children}</BottomSheetScrollView>
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}

const styles = StyleSheet.create({ body: { padding: spacing.md } });
