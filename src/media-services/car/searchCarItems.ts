import { answerWithin } from '@/core/answerWithin';
import { withSignal } from '@/core/client/withSignal';
import { noteFailure } from '@/core/noteFailure';
import { PART_WAIT_MS } from './carRequest';
import type { CarMediaNode } from './catalogue/CarMediaNode';
import { loadCarChildren } from './catalogue/catalogue';
import type { CatalogueContext } from './catalogue/catalogueContext';

const SEARCHED_FOLDERS = ['queue', 'starred', 'downloads', 'recent'];

/** The listener's own episodes and clips whose title or subtitle contains `query`. An empty query finds all. */
export async function searchCarItems(query: string, context: CatalogueContext): Promise<CarMediaNode[]> {
  // A folder that fails or takes too long is left out.
  const load = (id: string) =>
    answerWithin(context.clock, PART_WAIT_MS, (signal) =>
      loadCarChildren(id, 0, { ...context, apiClient: withSignal(context.apiClient, signal) }),
    ).catch((error) => {
      noteFailure(`car: search in "${id}"`, error);
      return [];
    });
  const folders = await Promise.all(SEARCHED_FOLDERS.map(load));
  const words = query.trim().toLowerCase();
  const found = folders
    .flat()
    .filter(({ playable, subtitle = '', title }) => playable && `${title} ${subtitle}`.toLowerCase().includes(words));
  return [...new Map(found.map((node) => [node.id, node])).values()];
}
