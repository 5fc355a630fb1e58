import type { EpisodeRecord } from '@/core/client/records/episodes';
import { requestTranscriptLocate } from '@/features/transcript/transcriptLocate';
import { useContentNavigation } from '@/navigation/contentNavigation';
import { useLeaveModalPage } from '@/navigation/leaveModalPage';
import { usePlayerOverlay } from '@/navigation/PlayerOverlayProvider';

/**
 * Leaves the chat for a moment of the transcript. The episode's page usually lies below it. From the player, the chat
 * may also have opened over another page.
 */
export function useShowMoment(episodeId: string, episode: EpisodeRecord | null, dismiss: (then: () => void) => void) {
  const leavePage = useLeaveModalPage();
  const { openContent, returnToContent } = useContentNavigation();
  const { closePlayer } = usePlayerOverlay();
  return (seconds: number) => {
    const isOpen = requestTranscriptLocate(episode?.Id ?? episodeId, seconds);
    dismiss(() => {
      closePlayer();
      leavePage();
      if (!episode) return;
      const page = { pathname: '/episodes/[id]', params: { id: episode.Seq } } as const;
      if (isOpen) returnToContent(page);
      else openContent({ ...page, params: { ...page.params, locate: seconds } });
    });
  };
}
