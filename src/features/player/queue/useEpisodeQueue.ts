import { useEffect, useMemo, useState } from 'react';
import { reorderItems } from 'react-native-reorderable-list';
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { useIsConnected } from '@/platform/networkState';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import { useOfflinePlaybackEpisode } from '@/playback/presentation/playerPresentation';
import { motion } from '@/ui/theme';
import { useToast } from '@/ui/toast/ToastProvider';
import { useQueueFailure } from './queueFailure';
import { getUpNext } from './upNext';

export type EpisodeQueueModel = ReturnType<typeof useEpisodeQueue>;
export type QueueEntryActions = ReturnType<typeof useEntryActions>;

/** The queue as its sheet shows it, and what can be done with it there. Places of the next list count from 0. */
export function useEpisodeQueue(onClose: () => void) {
  const isSignedIn = useAuth().user !== null;
  const player = usePlayerCommands();
  const download = useOfflinePlaybackEpisode();
  const reportFailure = useQueueFailure();
  /** The order after a drop, until the player has applied it. */
  const [droppedNext, setDroppedNext] = useState<EpisodeQueueItem[] | null>(null);
  const { episodeQueue: queue, moveEpisodeQueueItem: move } = player;
  const { current, next, nextIndex } = useMemo(() => getUpNext(queue, download !== null), [download, queue]);
  const entryActions = useEntryActions({
    isDownloadPlaying: download !== null,
    length: queue.length,
    nextIndex,
    onClose,
  });

  return {
    queue,
    download,
    current,
    next: droppedNext ?? next,
    busy: player.queueBusy,
    locked: useLasting(player.queueBusy),
    loading: player.queueLoading,
    failed: player.queueError,
    isUnknown: player.queueUnknown,
    isSynced: isSignedIn && player.queueSyncEnabled,
    canSwitchSync: isSignedIn && !player.queueBusy && !player.queueLoading && !player.queueSyncLoading,
    reportFailure,
    entryActions,

    resumeDownload() {
      player.play();
      onClose();
    },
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

type EntryContext = { isDownloadPlaying: boolean; length: number; nextIndex: number; onClose: () => void };

/** What can be done with one entry. The same object until the queue gets longer or shorter: rows keep it. */
function useEntryActions({ isDownloadPlaying, length, nextIndex, onClose }: EntryContext) {
  const { t } = useTranslation();
  const toast = useToast();
  const isConnected = useIsConnected();
  const {
    moveEpisodeQueueItem: move,
    playEpisodeQueueItem: play,
    removeEpisodeQueueItem: remove,
  } = usePlayerCommands();
  return useMemo(
    () => ({
      play(seq: number) {
        if (isDownloadPlaying && !isConnected) {
          toast(t('queue.networkRequired'));
          return;
        }
        play(seq).catch(() => {}); // the player shows a failure
        onClose();
      },
      moveTo: (seq: number, position: number) => move(seq, position + nextIndex),
      playNext: (seq: number) => move(seq, Math.min(nextIndex, length - 1)),
      moveToEnd: (seq: number) => move(seq, length - 1),
      remove,
    }),
    [isConnected, isDownloadPlaying, length, move, nextIndex, onClose, play, remove, t, toast],
  );
}

/** True only if a change takes longer than a moment. Rows would otherwise flicker with every change. */
function useLasting(isBusy: boolean): boolean {
  const [isLasting, setLasting] = useState(false);
  useEffect(() => {
    if (!isBusy) return;
    const timer = setTimeout(() => setLasting(true), motion.standard);
    return () => {
      clearTimeout(timer);
      setLasting(false);
    };
  }, [isBusy]);
  return isBusy && isLasting;
}
