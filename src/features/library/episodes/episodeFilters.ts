import { z } from 'zod';
import { createDevicePreference } from '@/core/preferences/devicePreference';

export type EpisodeLibraryFilters = { inbox: 'All' | 'NotInQueue'; updates: 'All' | 'Ready' };

export const defaultEpisodeLibraryFilters: EpisodeLibraryFilters = { inbox: 'All', updates: 'All' };

/** A field that says nothing known counts as "All", and leaves the other as it is. */
const storedFilters = z.object({
  inbox: z.enum(['All', 'NotInQueue']).catch('All'),
  updates: z.enum(['All', 'Ready']).catch('All'),
});

/** Kept on the device, whoever is signed in. */
export const useEpisodeLibraryFilters = createDevicePreference(
  'library.episodeFilters',
  storedFilters,
  defaultEpisodeLibraryFilters,
);
