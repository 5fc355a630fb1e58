import { create } from 'zustand';
import { registerAccountReset } from '@/core/accountChanges';

export type SearchTab = 'episodes' | 'podcasts';
type SearchSession = { query: string; tab: SearchTab };

const NEW_SESSION: SearchSession = { query: '', tab: 'episodes' };

/** The last search. It is kept until the app ends or the account changes, so that the page can show it again. */
export const useSearchSession = create(() => NEW_SESSION);
registerAccountReset(() => useSearchSession.setState(NEW_SESSION));

/** Stores the text untrimmed. An empty text selects the tab "episodes". */
export function setSearchQuery(query: string): void {
  useSearchSession.setState(query.trim() === '' ? { query, tab: 'episodes' } : { query });
}

export const setSearchTab = (tab: SearchTab) => useSearchSession.setState({ tab });

/** For a search that comes with the page's address. */
export const applySearchQueryParam = (query: string) => useSearchSession.setState({ query, tab: 'episodes' });
