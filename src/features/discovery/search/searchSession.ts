import { create } from 'zustand';
import { registerAccountReset } from '@/core/accountChanges';

export type SearchTab = 'episodes' | 'podcasts';
type SearchSession = { query: string; tab: SearchTab };

const NEW_SESSION: SearchSession = { query: '', tab: 'episodes' };

/** What was searched last. The page shows it again until the app ends or another account signs in. */
export const useSearchSession = create(() => NEW_SESSION);
registerAccountReset(() => useSearchSession.setState(NEW_SESSION));

/** Keeps the text as it was typed. An empty search begins with episodes again. */
export function setSearchQuery(query: string): void {
  useSearchSession.setState(query.trim() === '' ? { query, tab: 'episodes' } : { query });
}

export const setSearchTab = (tab: SearchTab) => useSearchSession.setState({ tab });

/** For a search that comes with the page's address. */
export const applySearchQueryParam = (query: string) => useSearchSession.setState({ query, tab: 'episodes' });
