/*
 * Drives the clip capture service by hand and shows what becomes of a clip: the service's
 * feedback, its queue of pending clips, and the times of the clips already made for the current
 * episode. A rejected capture is swallowed at the button, so the feedback text is what remains to
 * be seen.
 */
import { api } from '@/core/client/apiClient';
import { PendingClipCard } from '@/features/cards/clips/PendingClipCard';
import { useClipCapture } from '@/media-services/clips/clipCaptureContext';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { usePlayerSelector } from '@/playback/player/usePlayer';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { CurrentItem } from './PlaybackSection';
import { Specimen } from './Specimen';

/** Clips from their capture to the service: captured, stored on the phone, created by the service. */
export function ClipCaptureSection() {
  const service = useClipCapture();
  // Without a service there is nothing to show, and the lines below may rely on it being there.
  if (!service) return null;
  const { canCreate, capture, feedback, pending } = service;
  const nextMakesClip = service.shortcut === 'next';
  // Spreads the current values first so that just `shortcut` changes. Any value other than 'next'
  // counts as off and is switched to 'next'.
  const toggleShortcut = () => void service.setSettings({ ...service, shortcut: nextMakesClip ? 'off' : 'next' });
  return (
    <>
      <CurrentItem />
      <Specimen title="Capture">
        <AppButton disabled={!canCreate} label="Keep this moment" onPress={() => void capture().catch(() => {})} />
        <AppText testID="clip-feedback">{feedback}</AppText>
        <AppButton
          label={nextMakesClip ? 'Headphones make clips' : 'Let headphones make clips'}
          onPress={toggleShortcut}
          variant="secondary"
        />
      </Specimen>
      <Specimen column title="Not sent yet">
        {pending.map((clip) => (
          <PendingClipCard key={clip.requestId} record={clip} />
        ))}
      </Specimen>
      <MadeClips />
    </>
  );
}

function MadeClips() {
  // An empty string stands for no current episode and keeps the query below from running.
  const episodeId = usePlayerSelector(({ current }) => current?.episodeId ?? '');
  const { data = [] } = api.useQuery(
    'get',
    '/api/user/clips/by-episode',
    { params: { query: { episodeId } } },
    { enabled: episodeId !== '' },
  );
  // An empty list joins to an empty string, which is shown as 'none'; this is also what appears
  // while the query is loading or disabled.
  const times = data.map(({ point }) => formatPlaybackTime(point)).join(', ');
  return (
    <Specimen title="Clips of this episode">
      <AppText testID="made-clips">{times || 'none'}</AppText>
    </Specimen>
  );
}
