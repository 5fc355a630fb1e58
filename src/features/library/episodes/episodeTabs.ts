/** The tabs among which a listener chooses, by the heading that they stand under. */
export const EPISODE_TAB_GROUPS = {
  daily: ['Inbox', 'Updates', 'Starred'],
  activity: ['Read', 'Process', 'PlayHistory'],
  sources: ['Imported'],
} as const;

export type ChosenEpisodeTab = (typeof EPISODE_TAB_GROUPS)[keyof typeof EPISODE_TAB_GROUPS][number];
/** Removed episodes and uploads have pages of their own. */
export type EpisodeLibraryTab = ChosenEpisodeTab | 'Hidden' | 'Uploaded';
