import { useTranslation } from '@/locales/useTranslation';
import { useOfflineSelector } from '@/media-services/offline/offlineContext';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';

/** Deletes the download of an episode, after asking the listener. */
export function useDownloadDeletion(episodeId: string) {
  const { t } = useTranslation();
  const ask = useConfirmDialog();
  const deleteEpisode = useOfflineSelector((offline) => offline.deleteEpisode);
  return {
    confirm: () =>
      ask({
        title: t('downloads.deleteTitle'),
        description: t('downloads.deleteDescription'),
        confirmLabel: t('downloads.delete'),
        destructive: true,
      }),
    run: () => deleteEpisode(episodeId),
  };
}
