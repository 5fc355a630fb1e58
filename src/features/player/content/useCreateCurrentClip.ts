/*
 * Turns the capture service and the session into a label, some flags and one guarded action. The
 * service's `feedback` drives the label and the flags, and without a service the hook counts as
 * idle and unable to create.
 */
import { useCallback, useRef } from 'react';
import { useRouter } from 'expo-router';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { useClipCapturePart } from '@/media-services/clips/clipCaptureContext';

/** State and action of every button that creates a clip of the current moment. */
export function useCreateCurrentClip() {
  const { t } = useTranslation();
  const router = useRouter();
  const { user } = useAuth();
  const service = useClipCapturePart(
    (all) =>
      all && {
        canCreate: all.canCreate,
        capture: all.capture,
        feedback: all.feedback,
        needsProcessing: all.needsProcessing,
      },
  );
  // A ref changes at once, while state would still look unchanged to a second call from the same
  // render.
  const isCapturing = useRef(false);
  const feedback = service?.feedback ?? 'idle';
  const canCreate = service?.canCreate ?? false;
  const needsProcessing = service?.needsProcessing === true;
  const isSignedIn = user !== null;
  const capture = service?.capture;

  /** Rejects when the capture fails. `feedback` and `label` show the failure, too. */
  const createCurrentClip = useCallback(async () => {
    // Comes before the other checks, so a signed-out user reaches sign-in even when nothing can be
    // captured.
    if (!isSignedIn) {
      router.push('/sign-in');
      return;
    }
    const isFree = feedback === 'idle' || feedback === 'failed';
    // Ignores a second tap that comes before `feedback` has changed.
    if (!capture || !canCreate || !isFree || isCapturing.current) return;
    isCapturing.current = true;
    try {
      await capture();
    } finally {
      // Also runs after a failure, so that another try is possible; the error still reaches the
      // caller.
      isCapturing.current = false;
    }
  }, [canCreate, capture, feedback, isSignedIn, router]);

  // Only the idle label depends on `needsProcessing`.
  const label = {
    idle: t(needsProcessing ? 'clips.capture.createNeedsProcessing' : 'clips.capture.liveActivityCreate'),
    saving: t('clips.capture.saving'),
    saved: t('clips.capture.saved'),
    savedNeedsProcessing: t('clips.capture.savedNeedsProcessing'),
    failed: t('clips.capture.saveFailed'),
  }[feedback];

  return {
    canCreate,
    createCurrentClip,
    feedback,
    isPending: feedback === 'saving',
    label,
    needsProcessing,
    saved: feedback === 'saved' || feedback === 'savedNeedsProcessing',
  };
}
