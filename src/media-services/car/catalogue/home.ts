import { isCarAudioItem } from '@/playback/carAudio';
import type { PlaybackItem } from '@/playback/playbackItem';
import { folderNode, playableNode, type CarMediaNode } from './CarMediaNode';
import type { CatalogueContext } from './catalogueContext';
import { cardNodes, queueNodes, updateNodes } from './episodeNodes';
import { unwrapCarApi } from './unwrapCarApi';

export const CAR_HOME_PREVIEW_PAGE_SIZE = 12;
const NODES_OF_SECTION = 3;

type Section = { id: string; title: string; nodes: CarMediaNode[]; full?: boolean };

/** The car's first page: what plays, and the beginning of each section. */
export async function loadCarHome(context: CatalogueContext & { userId: string }): Promise<CarMediaNode[]> {
  const { current, queue, t } = context;
  const [updates, popular, foryou] = await loadPreviews(context);
  const sections: Section[] = [
    { id: 'queue', title: t('car.queue'), nodes: queueNodes(queue, t) },
    { id: 'updates', title: t('library.episodeTabs.Updates'), ...updates },
    { id: 'popular', title: t('car.popular'), ...popular },
    { id: 'foryou', title: t('homeSections.foryou.title'), ...foryou },
  ];
  const resume = current && isCarAudioItem(current) ? [resumeNode(current)] : [];
  return [
    ...resume.map((node) => ({ ...node, group: t('car.continueListening') })),
    ...sections.flatMap((section) => showSection(section, t)),
  ];
}

/** Goes on with what the player holds. */
export const resumeNode = ({ artworkUrl, subtitle, title }: PlaybackItem): CarMediaNode =>
  playableNode('resume', { title, subtitle: [subtitle], artwork: artworkUrl });

function loadPreviews({ apiClient, previews, userId, ...language }: CatalogueContext & { userId: string }) {
  const page = { page: 0, pageSize: CAR_HOME_PREVIEW_PAGE_SIZE };
  const isFull = (rows: unknown[]) => rows.length === CAR_HOME_PREVIEW_PAGE_SIZE;
  return Promise.all([
    previews.loadHomePreview('updates', userId, async () => {
      const query = { ...page, options: { filter: 'All' as const } };
      const rows = await unwrapCarApi(apiClient.GET('/api/user/episodes/followed', { params: { query } }));
      return { nodes: updateNodes(rows, language), full: isFull(rows) };
    }),
    previews.loadHomePreview('popular', userId, async () => {
      const rows = await unwrapCarApi(apiClient.GET('/api/trending/episodes', { params: { query: page } }));
      const episodes = rows.map(({ Episode }) => Episode);
      return { nodes: cardNodes(episodes, language), full: isFull(rows) };
    }),
    previews.loadHomePreview('foryou', userId, async () => {
      const rows = await unwrapCarApi(apiClient.GET('/api/user/episodes/foryou'));
      return { nodes: cardNodes(rows, language), full: false };
    }),
  ]);
}

function showSection({ full, id, nodes, title }: Section, t: CatalogueContext['t']): CarMediaNode[] {
  const hasMore = full || nodes.length > NODES_OF_SECTION;
  const shown = nodes.slice(0, NODES_OF_SECTION);
  const all = folderNode(id, t('car.seeAllGroup', { group: title }));
  return (hasMore ? [...shown, all] : shown).map((node) => ({ ...node, group: title, groupId: id }));
}
