import { z } from 'zod';
import { onFirstUse } from '@/core/onFirstUse';
import { createDevicePreference } from '@/core/preferences/devicePreference';

export type EpisodeLibraryFilters = { inbox: 'All' | 'NotInQueue'; updates: 'All' | 'Ready' };

/** A field that says nothing known counts as "All", and leaves the other as it is. */
const storedFilters = onFirstUse(() =>
  z.object({
    inbox: z.enum(['All', 'NotInQueue']).catch('All'),
    updates: z.enum(['All', 'Ready']).catch('All'),
  }),
);

/** Kept on the device, whoever is signed in. */
export const useEpisodeLibraryFilters = createDevicePreference<EpisodeLibraryFilters>(
  'library.episodeFilters',
  storedFilters,
  { inbox: 'All', updates: 'All' },
);
