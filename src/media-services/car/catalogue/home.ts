/*
 * Builds Home as one flat list in which every node names its group. The player's item and the
 * queue come from the context, while the other three sections come from shared previews that are
 * awaited together. A failed preview counts as an empty section. Home itself fails only if there
 * is nothing to show and all three previews failed.
 */
import { isCarAudioItem } from '@/playback/carAudio';
import type { PlaybackItem } from '@/playback/playbackItem';
import { CarCatalogError } from '../carFailure';
import { folderNode, playableNode, type CarMediaNode } from './CarMediaNode';
import type { CatalogueContext } from './catalogueContext';
import { queueNodes } from './episodeNodes';
import { loadForYou, loadPopular, loadUpdates } from './serviceEpisodes';

/**
 * More rows are asked for than are shown, so a section can still fill up after hidden or
 * unplayable ones are dropped.
 */
const CAR_HOME_PREVIEW_PAGE_SIZE = 12;
const NODES_OF_SECTION = 3;

type SignedIn = CatalogueContext & { userId: string };
type Section = { id: string; title: string; nodes: CarMediaNode[]; hasMore?: boolean };

/** The car's first page: what plays, and the first nodes of each section. */
export async function loadCarHome(context: SignedIn): Promise<CarMediaNode[]> {
  const { current, queue, t } = context;
  const previews = await loadPreviews(context);
  const [updates, popular, foryou] = previews;
  const sections: Section[] = [
    { id: 'queue', title: t('car.queue'), nodes: queueNodes(queue, t) },
    { id: 'updates', title: t('library.episodeTabs.Updates'), ...updates },
    { id: 'popular', title: t('car.popular'), ...popular },
    { id: 'foryou', title: t('homeSections.foryou.title'), ...foryou },
  ];
  const resume = current && isCarAudioItem(current) ? [resumeNode(current)] : [];
  const nodes = [
    ...resume.map((node) => ({ ...node, group: t('car.continueListening') })),
    ...sections.flatMap((section) => showSection(section, t)),
  ];
  // An empty list would tell the driver that there is no audio.
  if (nodes.length === 0 && previews.every(({ hasFailed }) => hasFailed)) throw new CarCatalogError('network');
  return nodes;
}

/** A node that continues the player's item. */
export const resumeNode = ({ artworkUrl, subtitle, title }: PlaybackItem): CarMediaNode =>
  playableNode('resume', { title, subtitle: [subtitle], artwork: artworkUrl });

function loadPreviews(context: SignedIn) {
  const { previews, userId } = context;
  const page = { page: 0, pageSize: CAR_HOME_PREVIEW_PAGE_SIZE };
  // Each load uses the client it is handed, because the result is shared with later requests and
  // the context's own calls end with this one. The order must match the destructuring in
  // loadCarHome.
  return Promise.all([
    previews.loadHomePreview('updates', userId, (apiClient) => loadUpdates({ ...context, apiClient }, page)),
    previews.loadHomePreview('popular', userId, (apiClient) => loadPopular({ ...context, apiClient }, page)),
    previews.loadHomePreview('foryou', userId, (apiClient) => loadForYou({ ...context, apiClient })),
  ]);
}

function showSection({ hasMore, id, nodes, title }: Section, t: CatalogueContext['t']): CarMediaNode[] {
  // Five nodes give three and the folder with all of them, three with no more give just those
  // three, and an empty section adds nothing. The section's id is also that folder's id, so
  // readFolder must know it.
  const isCut = hasMore || nodes.length > NODES_OF_SECTION;
  const shown = nodes.slice(0, NODES_OF_SECTION);
  const all = folderNode(id, t('car.seeAllGroup', { group: title }));
  return (isCut ? [...shown, all] : shown).map((node) => ({ ...node, group: title, groupId: id }));
}
