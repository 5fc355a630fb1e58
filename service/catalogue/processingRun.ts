import type { QueueState } from '@/core/client/records/common';

/**
 * The phases of a run, in ms after its start. Each lasts longer than 3 s, so that a page that polls sees all of them.
 */
export const RUN_PHASES = { transcribing: 3000, failing: 6600, done: 12_000, over: 20_000 };
export const PROCESSING_FAILED = 'The audio could not be read to the end. Please try again.';

export interface ProcessingRun {
  /** Null while the run is stopped. Some sample runs wait until the clock is advanced. */
  startedAt: number | null;
  /** The progress when the run started or stopped. */
  elapsed: number;
  fails: boolean;
}

interface RunState {
  queue: QueueState;
  /** The status text for the episode page. */
  transStatus: string;
}

export function getRunState(run: ProcessingRun | null, now: number): RunState | null {
  if (!run) return null;
  const elapsed = run.elapsed + (run.startedAt === null ? 0 : now - run.startedAt);
  const { transcribing, failing, done } = RUN_PHASES;
  const progress = Math.floor(Math.min(100, ((elapsed - transcribing) / (done - transcribing)) * 100));
  if (elapsed < transcribing) return { queue: { Status: 'waiting', Progress: 0 }, transStatus: 'waiting' };
  if (run.fails && elapsed >= failing) return { queue: { Status: 'failed', Progress: 40 }, transStatus: 'failed' };
  if (elapsed >= done) return { queue: { Status: 'done', Progress: 100 }, transStatus: 'done' };
  return {
    queue: { Status: 'processing', Progress: progress },
    transStatus: progress < 70 ? 'transcribing' : 'summarizing',
  };
}

export const isUnderWay = (state: RunState | null) =>
  state?.queue.Status === 'waiting' || state?.queue.Status === 'processing';
