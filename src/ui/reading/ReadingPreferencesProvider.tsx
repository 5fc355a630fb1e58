/*
 * Shares one store of reading choices with the screens below the provider, which builds it from
 * the database, loads it and passes it down by context. `useReadingPreferences` needs the provider
 * and renders again on every change. The other hooks go through `useReadingChoice`, which picks
 * fields and falls back to `unstored`.
 */
import { createContext, useContext, useEffect, useMemo, type ReactNode } from 'react';
import { createStore, useStore, type StoreApi } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { useDatabase } from '@/core/database/AppDatabaseProvider';
import { createReadingPreferences, DEFAULT_READING_CHOICES, type ReadingPreferences } from './readingPreferences';

/** The defaults, also used without a provider, as in tests of one section. */
const unstored = createStore<ReadingPreferences>(() => ({
  ...DEFAULT_READING_CHOICES,
  episodeTabLayoutTipDismissed: true,
  loaded: false,
  // The setters do nothing, so this store, shared by the whole module, carries no choice from one
  // test to the next.
  setContentFontSize: async () => {},
  setEpisodeTabLayout: async () => {},
  setEpisodeLayout: () => {},
  setMindmapView: () => {},
  dismissEpisodeTabLayoutTip: () => {},
}));

const ReadingPreferencesContext = createContext<StoreApi<ReadingPreferences> | null>(null);

/** Holds the device's reading choices for all screens. */
export function ReadingPreferencesProvider({ children }: { children: ReactNode }) {
  const database = useDatabase();
  const preferences = useMemo(() => createReadingPreferences(database), [database]);
  // Loading is not awaited, so children render before it ends and can tell by `loaded`. What
  // `follow` returns is the effect's cleanup.
  useEffect(() => {
    void preferences.load();
    return preferences.follow();
  }, [preferences]);
  return <ReadingPreferencesContext value={preferences.store}>{children}</ReadingPreferencesContext>;
}

export function useReadingPreferences(): ReadingPreferences {
  const store = useContext(ReadingPreferencesContext);
  if (!store) throw new Error('useReadingPreferences must be used inside ReadingPreferencesProvider');
  return useStore(store);
}

/** Renders the caller only when what it picks changes. */
export function useReadingChoice<Picked>(pick: (preferences: ReadingPreferences) => Picked): Picked {
  // The hooks below pick a new object each time. `useShallow` compares its fields, without which
  // every pick would count as a change.
  return useStore(useContext(ReadingPreferencesContext) ?? unstored, useShallow(pick));
}

export const useEpisodeLayoutPreference = () =>
  useReadingChoice(({ episodeLayout, setEpisodeLayout }) => ({ episodeLayout, setEpisodeLayout }));

export const useEpisodeTabLayoutPreference = () =>
  useReadingChoice((preferences) => ({
    dismissEpisodeTabLayoutTip: preferences.dismissEpisodeTabLayoutTip,
    episodeTabLayout: preferences.episodeTabLayout,
    episodeTabLayoutLoaded: preferences.loaded,
    episodeTabLayoutTipDismissed: preferences.episodeTabLayoutTipDismissed,
    setEpisodeTabLayout: preferences.setEpisodeTabLayout,
  }));

export function useMindmapViewPreference() {
  const hasProvider = useContext(ReadingPreferencesContext) !== null;
  // `unstored` never becomes loaded, so without a provider a screen that waits for this flag would
  // wait forever.
  return useReadingChoice(({ loaded, mindmapView, setMindmapView }) => ({
    mindmapView,
    mindmapViewLoaded: loaded || !hasProvider,
    setMindmapView,
  }));
}
