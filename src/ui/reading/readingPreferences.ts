import type { SQLiteDatabase } from 'expo-sqlite';
import { z } from 'zod';
import { createStore } from 'zustand/vanilla';
import { noteFailure } from '@/core/noteFailure';
import { onFirstUse } from '@/core/onFirstUse';
import {
  DEVICE_SCOPE,
  getLocalPreference,
  setLocalPreference,
  subscribeLocalPreference,
} from '@/core/preferences/localPreferences';
import type { DevicePreferenceKey } from '@/core/preferences/preferenceKeys';
import type { EpisodeLayout } from '../layout/episodeLayout';
import { mindmapViewModes, type MindmapViewMode } from '../layout/mindmapView';

export const contentFontSizes = ['small', 'medium', 'large', 'xlarge'] as const;
export type ContentFontSize = (typeof contentFontSizes)[number];

export const episodeLayouts = ['normal', 'transcript', 'video'] as const satisfies readonly EpisodeLayout[];

/** "classic" are the tabs of earlier versions. */
const episodeTabLayouts = ['default', 'classic'] as const;
export type EpisodeTabLayout = (typeof episodeTabLayouts)[number];

/** The reading settings of this device, shared by all accounts. */
type ReadingChoices = {
  contentFontSize: ContentFontSize;
  episodeLayout: EpisodeLayout;
  episodeTabLayout: EpisodeTabLayout;
  episodeTabLayoutTipDismissed: boolean;
  mindmapView: MindmapViewMode;
};
type Name = keyof ReadingChoices;

export const DEFAULT_READING_CHOICES: ReadingChoices = {
  contentFontSize: 'medium',
  episodeLayout: 'normal',
  episodeTabLayout: 'default',
  episodeTabLayoutTipDismissed: false,
  mindmapView: 'mindmap',
};

const schemas: { [Each in Name]: z.ZodType<ReadingChoices[Each]> } = onFirstUse(() => ({
  contentFontSize: z.enum(contentFontSizes),
  episodeLayout: z.enum(episodeLayouts),
  episodeTabLayout: z.enum(episodeTabLayouts),
  // Only a dismissal is ever stored.
  episodeTabLayoutTipDismissed: z.literal(true),
  mindmapView: z.enum(mindmapViewModes),
}));
const names = Object.keys(DEFAULT_READING_CHOICES) as Name[];
const keyOf = (name: Name): DevicePreferenceKey => `reading.${name}`;

export type ReadingPreferences = ReadingChoices & {
  /** True once the stored choices have been read. Until then, the defaults are used. */
  loaded: boolean;
  /** This and the tab layout are refused until the stored choices are there, and reject when they can't be stored. */
  setContentFontSize: (size: ContentFontSize) => Promise<void>;
  setEpisodeTabLayout: (layout: EpisodeTabLayout) => Promise<void>;
  /** If storing these fails, they still apply until the next start. */
  setEpisodeLayout: (layout: EpisodeLayout) => void;
  setMindmapView: (view: MindmapViewMode) => void;
  dismissEpisodeTabLayoutTip: () => void;
};

export function createReadingPreferences(database: SQLiteDatabase) {
  /** Counts the changes of each choice. A failed change is undone only if it is the latest. */
  const changes = new Map<Name, number>();

  async function choose<Each extends Name>(name: Each, value: ReadingChoices[Each]): Promise<void> {
    const before = store.getState()[name];
    const change = (changes.get(name) ?? 0) + 1;
    changes.set(name, change);
    store.setState({ [name]: value });
    try {
      await setLocalPreference(database, DEVICE_SCOPE, keyOf(name), value);
    } catch (error) {
      if (changes.get(name) === change) store.setState({ [name]: before });
      throw error;
    }
  }
  /** For choices that still apply if storing them fails. */
  function keep<Each extends Name>(name: Each, value: ReadingChoices[Each]): void {
    store.setState({ [name]: value });
    setLocalPreference(database, DEVICE_SCOPE, keyOf(name), value).catch((error) =>
      noteFailure(`preferences: store ${keyOf(name)}`, error),
    );
  }

  const store = createStore<ReadingPreferences>((_, get) => ({
    ...DEFAULT_READING_CHOICES,
    loaded: false,
    setContentFontSize: async (size) => {
      if (get().loaded) await choose('contentFontSize', size);
    },
    setEpisodeTabLayout: async (layout) => {
      if (!get().loaded) return;
      await choose('episodeTabLayout', layout);
      get().dismissEpisodeTabLayoutTip();
    },
    setEpisodeLayout: (layout) => keep('episodeLayout', layout),
    setMindmapView: (view) => keep('mindmapView', view),
    dismissEpisodeTabLayoutTip: () => keep('episodeTabLayoutTipDismissed', true),
  }));

  /** Reads all choices or none. What is stored in another form counts as not stored. */
  async function load(): Promise<void> {
    try {
      const stored = await Promise.all(names.map((name) => getLocalPreference(database, DEVICE_SCOPE, keyOf(name))));
      const valid = names.flatMap((name, index) => {
        if (stored[index] === null) return [];
        const { success, data } = schemas[name].safeParse(stored[index]);
        return success ? [[name, data]] : [];
      });
      store.setState({ ...Object.fromEntries(valid), loaded: true });
    } catch (error) {
      noteFailure('preferences: read how episodes are read', error);
      store.setState({ loaded: true });
    }
  }

  function follow(): () => void {
    const releases = names.map((name) =>
      subscribeLocalPreference(DEVICE_SCOPE, keyOf(name), (value) => {
        store.setState({ [name]: schemas[name].safeParse(value).data ?? DEFAULT_READING_CHOICES[name] });
      }),
    );
    return () => releases.forEach((release) => release());
  }

  return { store, load, follow };
}
