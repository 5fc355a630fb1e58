import { createContext, type ReactNode } from 'react';

/**
 * What the screen puts into the pages. It changes more often than their texts, and reaches its places without
 * rendering those anew.
 */
export const EpisodePageSlots = createContext<{
  notice?: ReactNode;
  restrictedNotice?: ReactNode;
  clipsContent?: ReactNode;
}>({});
