import type { Clock } from '@/core/clock';
import type { CaptureStore } from './captureState';
import type { ClipFeedback } from './clipCaptureContext';
import type { ClipCaptureContext } from './clipRecords';

const SHOWN_MS = 2000;

/** Shows the result of a capture for two seconds. */
export function createClipFeedback(clock: Clock, store: CaptureStore) {
  let cancelEnd = () => {};

  function show(feedback: ClipFeedback): void {
    cancelEnd();
    store.change({ feedback });
    if (feedback === 'idle' || feedback === 'saving') return;
    cancelEnd = clock.after(SHOWN_MS, () => store.change({ feedback: 'idle' }));
  }
  return {
    show,
    showSaved: (context: ClipCaptureContext | null) => show(context?.untranscribed ? 'savedNeedsProcessing' : 'saved'),
  };
}
