import { useMemo, useState } from 'react';
import { useNetworkState } from 'expo-network';
import { useTranslation } from 'react-i18next';
import { reorderItems } from 'react-native-reorderable-list';
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { useAuth } from '@/core/session/AuthProvider';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import { useOfflinePlaybackEpisode } from '@/playback/presentation/playerPresentation';
import { useToast } from '@/ui/toast/ToastProvider';
import { useQueueFailure } from './queueFailure';
import { getUpNext } from './upNext';

export type EpisodeQueueModel = ReturnType<typeof useEpisodeQueue>;

/** The queue as its sheet shows it, and what can be done with it there. Places of the next list count from 0. */
export function useEpisodeQueue(onClose: () => void) {
  const { t } = useTranslation();
  const toast = useToast();
  const isSignedIn = useAuth().user !== null;
  const player = usePlayerCommands();
  const download = useOfflinePlaybackEpisode();
  const isOffline = useIsOffline();
  const reportFailure = useQueueFailure();
  /** The order that was just dropped, until the player has it. */
  const [droppedNext, setDroppedNext] = useState<EpisodeQueueItem[] | null>(null);
  const { episodeQueue: queue, moveEpisodeQueueItem: move } = player;
  const { current, next, nextIndex } = useMemo(() => getUpNext(queue, download !== null), [download, queue]);

  return {
    queue,
    download,
    current,
    next: droppedNext ?? next,
    busy: player.queueBusy,
    loading: player.queueLoading,
    failed: player.queueError,
    isSignedIn,
    isSynced: isSignedIn && player.queueSyncEnabled,
    canSwitchSync: isSignedIn && !player.queueBusy && !player.queueLoading && !player.queueSyncLoading,
    reportFailure,

    resumeDownload() {
      player.play();
      onClose();
    },
    playEntry(seq: number) {
      if (download && isOffline) {
        toast(t('queue.networkRequired'));
        return;
      }
      player.playEpisodeQueueItem(seq).catch(() => {}); // the player shows it
      onClose();
    },
    moveTo: (seq: number, position: number) => move(seq, position + nextIndex),
    playNext: (seq: number) => move(seq, Math.min(nextIndex, queue.length - 1)),
    moveToEnd: (seq: number) => move(seq, queue.length - 1),
    remove: player.removeEpisodeQueueItem,
    drop({ from, to }: { from: number; to: number }) {
      const item = next[from];
      if (!item) return;
      setDroppedNext(reorderItems(next, from, to));
      move(item.seq, to + nextIndex)
        .catch(reportFailure)
        .finally(() => setDroppedNext(null));
    },
    refresh: () => void player.refreshEpisodeQueue().catch(reportFailure),
    clear: () => player.clearEpisodeQueue().catch(reportFailure),
    setSync: (enabled: boolean) => void player.setQueueSyncEnabled(enabled).catch(reportFailure),
  };
}

/** A network that nobody has told of yet counts as there. */
function useIsOffline(): boolean {
  const { isConnected, isInternetReachable } = useNetworkState();
  return isConnected === false || isInternetReachable === false;
}
