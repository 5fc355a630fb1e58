import { useCallback } from 'react';
import { apiClient } from '@/core/client/apiClient';
import { changeHeld } from '@/core/client/heldReplies';
import { sendDeletion } from '@/core/client/lostAnswers';
import { queryClient } from '@/core/client/queryClient';
import { invalidateClipDeleted } from '@/core/client/queryKeys';
import type { Clip } from '@/core/client/records/clips';
import { dropRows } from '@/core/client/usePages';
import { useTranslation } from '@/locales/useTranslation';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';

/** Deletes clips, also from a running review. `confirmLabel` stands on the button that confirms it. */
export function useClipDeletion(confirmLabel: string) {
  const { t } = useTranslation();
  const confirm = useConfirmDialog();
  const { dropReviewedClip } = usePlayerCommands();
  const confirmDelete = useCallback(
    () =>
      confirm({
        title: t('clips.deleteTitle'),
        description: t('clips.deleteDescription'),
        confirmLabel,
        destructive: true,
      }),
    [confirm, confirmLabel, t],
  );
  /** `leave` lets the card go before the lists are read again; a row that is swiped away goes by itself. */
  const deleteClip = useCallback(
    async ({ id }: Clip, leave?: (id: number) => Promise<void>) => {
      const params = { path: { id } };
      await sendDeletion(
        () => apiClient.DELETE('/api/user/clips/{id}', { params }),
        () => apiClient.GET('/api/user/clips/{id}', { params }),
      );
      void dropReviewedClip(id);
      await leave?.(id);
      const isDeleted = (row: Clip) => row.id === id;
      dropRows('/api/user/clips', isDeleted);
      dropRows('/api/user/lists/{id}/clips/inf', isDeleted);
      changeHeld('/api/user/clips/by-episode', (clips) => clips.filter((row) => !isDeleted(row)));
      void invalidateClipDeleted(queryClient);
    },
    [dropReviewedClip],
  );
  return { confirmDelete, deleteClip };
}
