import type { CarMediaNode } from './catalogue/CarMediaNode';
import { loadCarChildren } from './catalogue/catalogue';
import type { CatalogueContext } from './catalogue/catalogueContext';

const SEARCHED_FOLDERS = ['queue', 'starred', 'downloads', 'recent'];

/** What the listener keeps at hand and names these words; all of it without words. A folder that fails is left out. */
export async function searchCarItems(query: string, context: CatalogueContext): Promise<CarMediaNode[]> {
  const folders = await Promise.all(SEARCHED_FOLDERS.map((id) => loadCarChildren(id, 0, context).catch(() => [])));
  const words = query.trim().toLowerCase();
  const found = folders
    .flat()
    .filter(({ playable, subtitle = '', title }) => playable && `${title} ${subtitle}`.toLowerCase().includes(words));
  return [...new Map(found.map((node) => [node.id, node])).values()];
}
