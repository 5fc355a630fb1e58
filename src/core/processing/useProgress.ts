import { useEffect, useMemo } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { noteFailure } from '@/core/noteFailure';
import { useAuth } from '@/core/session/AuthProvider';
import {
  createProgressTracker,
  createRegistration,
  type ProgressSource,
  type ProgressTracker,
} from './progressTracker';

const FIRST_POLL_DELAY_MS = 1000;
const skipPoll = async () => {};
const nothingTracked = createStore<ReadonlyMap<never, never>>(() => new Map<never, never>());

/** The tracker of the signed-in user, polled at this interval; null when nobody is signed in. */
export function useProgressTracker<Id, State>(
  source: ProgressSource<Id, State>,
  intervalMs: number,
): ProgressTracker<Id, State> | null {
  const userId = useAuth().user?.id ?? null;
  const tracker = useMemo(() => (userId === null ? null : createProgressTracker(source)), [source, userId]);
  useEffect(() => () => tracker?.cancel(), [tracker]);
  useProcessingPolling(tracker !== null, intervalMs, tracker?.poll ?? skipPoll);
  return tracker;
}

/** Polls soon after it is enabled, then at every interval. A failed poll waits for the next. */
function useProcessingPolling(enabled: boolean, intervalMs: number, poll: () => Promise<void>): void {
  useEffect(() => {
    if (!enabled) return;
    const run = () => void poll().catch((error) => noteFailure('processing: ask for progress', error));
    const first = setTimeout(run, FIRST_POLL_DELAY_MS);
    const next = setInterval(run, intervalMs);
    return () => {
      clearTimeout(first);
      clearInterval(next);
    };
  }, [enabled, intervalMs, poll]);
}

/** The current state of each item; its own state if nothing was polled. Polls while the screen is open. */
export function useLiveStates<Id, State>(
  tracker: ProgressTracker<Id, State> | null,
  own: ReadonlyMap<Id, State>,
  running: ReadonlyMap<Id, State>,
): ReadonlyMap<Id, State> {
  const registration = useMemo(() => tracker && createRegistration(tracker), [tracker]);
  useEffect(() => () => registration?.release(), [registration]);
  useEffect(() => registration?.update(running), [registration, running]);

  const states: ReadonlyMap<Id, State> = useStore(tracker?.states ?? nothingTracked);
  return useMemo(() => {
    const live = new Map(own);
    for (const [id, ownState] of own) {
      const state = states.get(id);
      if (tracker && state !== undefined && !isOutdated(tracker.getStatus(state), tracker.getStatus(ownState)))
        live.set(id, state);
    }
    return live;
  }, [own, states, tracker]);
}

/** A polled failure is kept for long. If the list says that a later run has succeeded, the list is right. */
const isOutdated = (polled: string, own: string) => polled === 'failed' && own === 'done';
