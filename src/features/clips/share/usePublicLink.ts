import { useState } from 'react';
import { apiClient } from '@/core/client/apiClient';
import type { Clip } from '@/core/client/records/clips';
import { useTranslation } from '@/locales/useTranslation';
import { useAttempt } from '@/ui/tasks/useAttempt';

/** Makes a clip public, or private again. `shareId` changes only once the service has answered. */
export function usePublicLink({ id, shared }: Pick<Clip, 'id' | 'shared'>, onChange: () => void) {
  const { t } = useTranslation();
  const attempt = useAttempt();
  const [shareId, setShareId] = useState(shared || null);
  const [isChanging, setChanging] = useState(false);

  const change = async (isPublic: boolean) => {
    const { data } = await apiClient.PUT('/api/user/clips/{id}/share', {
      params: { path: { id } },
      body: { shared: isPublic },
    });
    if (isPublic && !data) throw new Error('The service gave no link');
    setShareId(isPublic ? (data ?? null) : null);
  };
  const setPublic = (isPublic: boolean) => {
    setChanging(true);
    void attempt(() => change(isPublic), { title: t('clips.shareFailed') }).then(() => {
      setChanging(false);
      // Also after a failure: if only the reply was lost, the clip is public now, and its owner must see that.
      onChange();
    });
  };
  return { isChanging, setPublic, shareId };
}
