import { useEffect, useRef } from 'react';
import { useRouter } from 'expo-router';
import { useTranslation } from '@/locales/useTranslation';
import { useClipCapturePart } from '@/media-services/clips/clipCaptureContext';
import { CLIP_ATTENTION_URL, subscribeClipAttentionTaps } from '@/media-services/clips/clipNotifications';
import { usePlayerOverlay } from '@/navigation/PlayerOverlayProvider';
import { getAppState } from '@/platform/appState';
import { useToast } from '@/ui/toast/ToastProvider';

/** Shows a toast on any screen when a clip needs the listener. A tap on its notification opens the library's clips. */
export function ClipAttentionNotice() {
  const pending = useClipCapturePart((capture) => (capture?.isPendingRead ? capture.pending : null));
  const showToast = useToast();
  const { t } = useTranslation();
  const router = useRouter();
  const { closePlayerAndQueue } = usePlayerOverlay();
  const seen = useRef<Set<string> | null>(null);

  useEffect(() => {
    const openClips = () => {
      closePlayerAndQueue();
      router.push(CLIP_ATTENTION_URL);
    };
    return subscribeClipAttentionTaps(openClips);
  }, [closePlayerAndQueue, router]);

  useEffect(() => {
    if (!pending) return;
    const failed = pending.filter(({ state }) => state === 'failed').map(({ requestId }) => requestId);
    const isFirstList = seen.current === null;
    const known = (seen.current ??= new Set());
    const count = failed.filter((requestId) => !known.has(requestId)).length;
    failed.forEach((requestId) => known.add(requestId));
    // Clips that failed before the start show only as a badge on the Library tab.
    if (!isFirstList && count > 0 && getAppState() === 'active') {
      showToast(t('clips.capture.attentionToast', { count }));
    }
  }, [pending, showToast, t]);
  return null;
}
