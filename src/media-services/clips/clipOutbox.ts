import type { SQLiteDatabase } from 'expo-sqlite';
import { shallow } from 'zustand/shallow';
import { createStore } from 'zustand/vanilla';
import type { Clock } from '@/core/clock';
import { noteFailure } from '@/core/noteFailure';
import type { ClipCaptureNative } from './clipCaptureNative';
import type { ClipService } from './clipService';
import type { ClipCaptureContext, PendingClip } from './clipRecords';
import {
  cancelPendingClip,
  getPendingClips,
  resetNotTranscribedClips,
  retryPendingClip,
  saveClipCapture,
} from './pendingClips';
import { createSingleFlight } from './singleFlight';
import { submitPendingClips } from './submitPendingClips';

export type ClipOutboxHost = {
  database: SQLiteDatabase;
  clock: Clock;
  native: ClipCaptureNative;
  service: ClipService;
  /** The service has made a clip. */
  onClipCreated: () => void;
  /** A clip has failed for good: only the listener can send it again. */
  onClipFailed: (clip: PendingClip, code: string | undefined) => void;
};

/** Read again after every `await`: all of it may change while a clip is being sent. */
type OutboxSituation = {
  isReady: boolean;
  userId: string | null;
  context: ClipCaptureContext | null;
  canSubmit: boolean;
  waitForEpisode: boolean;
};

/** Unchanged clips, and an unchanged list, stay the same objects: only what has changed is drawn again. */
function keepUnchanged(known: PendingClip[], read: PendingClip[]): PendingClip[] {
  const byId = new Map(known.map((clip) => [clip.requestId, clip]));
  const clips = read.map((clip) => {
    const before = byId.get(clip.requestId);
    return before && shallow(before, clip) ? before : clip;
  });
  return shallow(known, clips) ? known : clips;
}

const NOTHING_READ = { clips: [] as PendingClip[], isRead: false };

/** Stores the captured clips and sends them to the service. */
export function createClipOutbox(host: ClipOutboxHost, getSituation: () => OutboxSituation) {
  const { clock, database, native } = host;
  const pending = createStore(() => NOTHING_READ);
  const getUserId = () => getSituation().userId;
  let newestRead = {};
  let isClosed = false;

  async function refresh(): Promise<void> {
    const userId = getUserId();
    const read = (newestRead = {});
    const clips = userId === null ? [] : await getPendingClips(database, userId);
    if (isClosed || read !== newestRead || userId !== getUserId()) return;
    pending.setState({ isRead: true, clips: keepUnchanged(pending.getState().clips, clips) });
  }

  /** Store first, then acknowledge: if the app ends in between, the module gives the record again. */
  async function drain(): Promise<void> {
    for (const { capture, requestId } of await native.drain()) {
      if (capture) await saveClipCapture(database, capture);
      await native.acknowledge(requestId);
    }
  }

  const mayGoOn = () => !isClosed;
  // Taking over and sending run independently: a new clip is listed at once, even while an older one is being sent.
  const takeOver = createSingleFlight(() => drain().finally(refresh), mayGoOn);
  const submit = createSingleFlight(async () => {
    const { canSubmit, waitForEpisode } = getSituation();
    await submitPendingClips({
      db: database,
      canSubmit,
      waitForEpisode,
      account: getUserId,
      context: () => getSituation().context,
      changed: refresh,
      send: host.service.send,
      submitted: host.onClipCreated,
      failed: host.onClipFailed,
      now: clock.now,
    });
  }, mayGoOn);
  /** What fails is tried again by the next run, within seconds. */
  function run(): void {
    if (!getSituation().isReady || isClosed) return;
    takeOver()
      .catch((error) => noteFailure('clips: take over', error))
      .then(submit)
      .catch((error) => noteFailure('clips: send', error));
  }

  return {
    pending,
    run,
    async cancel(requestId: string): Promise<void> {
      const userId = getUserId();
      if (userId === null) return;
      await cancelPendingClip(database, { requestId, userId });
      await refresh();
    },
    async retry(requestId: string): Promise<void> {
      const userId = getUserId();
      if (userId === null) return;
      await retryPendingClip(database, { requestId, userId });
      await refresh();
      run();
    },
    async retryNotTranscribed(): Promise<void> {
      const userId = getUserId();
      if (userId === null || (await resetNotTranscribedClips(database, userId)) === 0) return;
      await refresh();
      run();
    },
    /** The previous account's clips must not show. */
    forget: () => pending.setState(NOTHING_READ),
    close: () => {
      isClosed = true;
    },
  };
}
