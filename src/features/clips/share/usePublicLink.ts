import { useState } from 'react';
import { apiClient } from '@/core/client/apiClient';
import type { Clip } from '@/core/client/records/clips';
import { useTranslation } from '@/locales/useTranslation';
import { useAct } from '@/ui/tasks/useAct';

/** Makes a clip public, or private again. `shareId` changes only once the service has answered. */
export function usePublicLink({ id, shared }: Pick<Clip, 'id' | 'shared'>, onChange: () => void) {
  const { t } = useTranslation();
  const { act, running } = useAct();
  const [shareId, setShareId] = useState(shared || null);

  const change = async (isPublic: boolean) => {
    const { data } = await apiClient.PUT('/api/user/clips/{id}/share', {
      params: { path: { id } },
      body: { shared: isPublic },
    });
    if (isPublic && !data) throw new Error('The service gave no link');
    setShareId(isPublic ? (data ?? null) : null);
  };
  const setPublic = (isPublic: boolean) =>
    // Also after a failure: if only the reply was lost, the clip is public now, and its owner must see that.
    act('change', () => change(isPublic).finally(onChange), { title: t('clips.shareFailed') });
  return { isChanging: running.length > 0, setPublic, shareId };
}
