import { createContext, useContext, type ReactNode } from 'react';
import type { EpisodeActionGroups } from './episodeViewProps';

/** Parts of the header that change by themselves: they render, and the header around them doesn't. */
export type HeaderSlots = {
  playButton: ReactNode;
  /** For the collapsed header. */
  compactPlayButton: ReactNode;
  stateBadges?: ReactNode;
  tabs: ReactNode;
  moreActionGroups: EpisodeActionGroups;
};

export const HeaderSlotsContext = createContext<HeaderSlots>({
  playButton: null,
  compactPlayButton: null,
  tabs: null,
  moreActionGroups: [],
});

export const HeaderSlot = ({ name }: { name: Exclude<keyof HeaderSlots, 'moreActionGroups'> }) =>
  useContext(HeaderSlotsContext)[name];
