import type { Scope } from '@/core/scope';
import { shareText } from '@/platform/share';

/** Links that others can open in the web app; `id` is the sequence number. */
export const buildEpisodeShareUrl = (baseUrl: string, id: number | string) => `${baseUrl}/dashboard/episodes/${id}`;
export const buildPodcastShareUrl = (baseUrl: string, id: number | string) => `${baseUrl}/dashboard/podcasts/${id}`;
export const buildCollectionShareUrl = (baseUrl: string, id: number) => `${baseUrl}/dashboard/collections/${id}`;
export const buildAnswerShareUrl = (baseUrl: string, hash: string) => `${baseUrl}/dashboard/answer/${hash}`;
/** `shareId` is the one that the service gives a list as it is made public. */
export const buildListShareUrl = (baseUrl: string, shareId: string) => `${baseUrl}/dashboard/lists/s/${shareId}`;
/** `shareId` is the one that the service gives a clip as it is made public. */
export const buildPublicClipLink = (baseUrl: string, shareId: string) => `${baseUrl}/dashboard/clips/s/${shareId}`;

type SharedText = { message: string; title?: string };

/** `page` is the one on which the listener has pressed. If they have left it, nothing opens over the next one. */
const share = async ({ message, title }: SharedText, page: Pick<Scope, 'isOver'>): Promise<void> => {
  if (!page.isOver()) await shareText(message, title);
};

/** Opens the phone's share sheet. */
export const useShareText = () => share;
