import { useEffect, useRef } from 'react';
import { useRouter } from 'expo-router';
import { useTranslation } from '@/locales/useTranslation';
import { getAppState } from '@/platform/appState';
import { useToast } from '@/ui/toast/ToastProvider';
import { useClipCapture } from './clipCaptureContext';
import { CLIP_ATTENTION_URL, subscribeClipAttentionTaps } from './clipNotifications';

/** Shows a toast on any screen when a clip needs the listener. A tap on its notification opens the library's clips. */
export function ClipAttentionNotice() {
  const capture = useClipCapture();
  const pending = capture?.isPendingRead ? capture.pending : null;
  const showToast = useToast();
  const { t } = useTranslation();
  const router = useRouter();
  const seen = useRef<Set<string> | null>(null);

  useEffect(() => subscribeClipAttentionTaps(() => router.push(CLIP_ATTENTION_URL)), [router]);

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
