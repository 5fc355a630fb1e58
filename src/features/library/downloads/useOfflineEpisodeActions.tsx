import { useState, type ReactNode } from 'react';
import ArrowUpRightIcon from 'lucide-react-native/icons/arrow-up-right';
import CircleCheckIcon from 'lucide-react-native/icons/circle-check';
import DownloadIcon from 'lucide-react-native/icons/download';
import TrashIcon from 'lucide-react-native/icons/trash-2';
import { useTranslation } from '@/locales/useTranslation';
import { useOfflineSelector } from '@/media-services/offline/offlineContext';
import type { OfflineEpisode } from '@/media-services/offline/offlineRecords';
import { useContentNavigation } from '@/navigation/contentNavigation';
import { useIsConnected } from '@/platform/networkState';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { useAct, type PressedPage } from '@/ui/tasks/useAct';
import { ManageDownloadSheet } from './ManageDownloadSheet';
import { useDownloadDeletion } from './useDownloadDeletion';

type OfflineEpisodeActionsOptions = {
  entry: OfflineEpisode | null;
  completed: boolean;
  onDeleted?: () => void;
};

/** What can be done with a download, and the sheet that it leads to. */
export function useOfflineEpisodeActions({ entry, completed, onDeleted }: OfflineEpisodeActionsOptions): {
  groups: ActionSheetAction[][];
  isDeleting: boolean;
  sheet: ReactNode;
} {
  const { t } = useTranslation();
  const { act, running } = useAct();
  const isConnected = useIsConnected();
  const { openContent } = useContentNavigation();
  const setCompleted = useOfflineSelector((offline) => offline.setCompleted);
  const deletion = useDownloadDeletion(entry?.episode.Id ?? '');
  const [managedId, setManagedId] = useState<string | null>(null);
  const closeSheet = () => setManagedId(null);
  // Without network there is nothing to fetch; the sheet doesn't come back by itself.
  if (managedId !== null && !isConnected) closeSheet();
  const isDeleting = running.includes('delete');
  if (!entry) return { groups: [], isDeleting, sheet: null };

  const { Id: id, Seq: seq } = entry.episode;
  const deleteDownload = async (page: PressedPage) => {
    await deletion.run();
    if (!page.isOver()) onDeleted?.();
  };
  const groups: ActionSheetAction[][] = [
    [
      {
        icon: CircleCheckIcon,
        label: t(completed ? 'episode.markIncomplete' : 'episode.markCompleted'),
        onPress: () => act('complete', () => setCompleted(id, !completed)),
      },
    ],
    [
      {
        disabled: !isConnected,
        icon: DownloadIcon,
        label: t('downloads.manage'),
        onPress: () => setManagedId(id),
      },
      {
        icon: ArrowUpRightIcon,
        label: t('downloads.onlineEpisode'),
        onPress: () => openContent({ pathname: '/episodes/[id]', params: { id: String(seq) } }),
      },
    ],
    [
      {
        destructive: true,
        icon: TrashIcon,
        label: t('downloads.delete'),
        onPress: () => act('delete', deleteDownload, { ask: deletion.confirm }),
      },
    ],
  ];
  const sheet = managedId === id && <ManageDownloadSheet entry={entry} onClose={closeSheet} />;
  return { groups, isDeleting, sheet };
}
