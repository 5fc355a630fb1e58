import { answerWithin } from '@/core/answerWithin';
import type { ServiceClient } from '@/core/client/typedClient';
import { withSignal } from '@/core/client/withSignal';
import { hasElapsed, type Clock } from '@/core/clock';
import { noteFailure } from '@/core/noteFailure';
import { PART_WAIT_MS } from '../carRequest';
import type { NodePage } from './CarMediaNode';

const CAR_HOME_PREVIEW_TTL_MS = 300_000;

const FAILED: NodePage = { nodes: [], hasMore: false, hasFailed: true };

type HomePreviewKey = 'updates' | 'popular' | 'foryou';
export type HomePreviews = ReturnType<typeof createHomePreviews>;

/**
 * Cars load Home often. The service is asked once in five minutes, also when several requests come together. So its
 * calls don't end with a request.
 */
export function createHomePreviews(clock: Clock, apiClient: ServiceClient) {
  const entries = new Map<HomePreviewKey, { userId: string; startedAt: number; result: Promise<NodePage> }>();
  return {
    loadHomePreview(
      key: HomePreviewKey,
      userId: string,
      load: (service: ServiceClient) => Promise<NodePage>,
    ): Promise<NodePage> {
      const known = entries.get(key);
      const isFresh = known?.userId === userId && !hasElapsed(CAR_HOME_PREVIEW_TTL_MS, known.startedAt, clock.now());
      if (isFresh) return known.result;

      // If it fails or takes too long, the section stays empty, and the next Home tries again.
      const result = answerWithin(clock, PART_WAIT_MS, (signal) => load(withSignal(apiClient, signal))).catch(
        (error) => {
          noteFailure(`car: section "${key}" of Home`, error);
          if (entries.get(key) === entry) entries.delete(key);
          return FAILED;
        },
      );
      const entry = { userId, startedAt: clock.now(), result };
      entries.set(key, entry);
      return result;
    },
    resetCarHomeUpdates: () => entries.clear(),
  };
}
