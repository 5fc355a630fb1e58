import { useTranslation } from '@/locales/useTranslation';
import { createDownloadedItem } from '@/media-services/offline/createDownloadedItem';
import { useOfflineSelector } from '@/media-services/offline/offlineContext';
import type { OfflineEpisode, OfflineProgress } from '@/media-services/offline/offlineRecords';
import { findStoredAudio } from '@/media-services/offline/storedAudio';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAct } from '@/ui/tasks/useAct';
import { toStoredPlayback } from './storedPlayback';

/** Plays a download from its file. */
export function useStoredPlayback(entry: OfflineEpisode, progress: OfflineProgress | null) {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const { act, running } = useAct();
  const player = usePlayerCommands();
  const getProgress = useOfflineSelector((offline) => offline.getProgress);
  const setCompleted = useOfflineSelector((offline) => offline.setCompleted);
  const { audio, episode } = entry;
  /** The file may have gone or be damaged. "Play" then says so: a grey button would give no reason. */
  const canPlay = audio !== null;

  /** `seconds`: where to start. Without it, playback goes on where the listener left it. */
  const play = async (seconds?: number) => {
    const choice = player.beginChoice();
    const file = await choice.wait(findStoredAudio(audio));
    if (!file) {
      alert({ title: t('downloads.failedTitle'), description: t('downloads.damaged') });
      return;
    }
    const heard = await choice.wait(getProgress(episode.Id));
    const start = seconds ?? (heard?.completed ? 0 : undefined);
    if (heard?.completed) await setCompleted(episode.Id, false);
    const { current } = player;
    if (current?.owner === 'episode' && current.offline && current.episodeId === episode.Id && player.isLoaded) {
      if (start !== undefined) await player.seekTo(start);
      player.play();
      return;
    }
    const item = createDownloadedItem(entry, file.uri, heard);
    player.playItem({ ...item, initialTime: start ?? item.initialTime }, [], choice);
  };
  const start = (seconds?: number) => act('play', () => play(seconds));

  return {
    playButton: {
      completed: progress?.completed ?? false,
      disabled: !canPlay,
      loading: running.length > 0,
      onPress: () => start(),
      playback: canPlay ? toStoredPlayback(progress) : null,
      seq: episode.Seq,
      source: 'download' as const,
    },
    playFrom: canPlay ? start : undefined,
  };
}
