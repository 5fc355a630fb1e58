export type PlayerPresence = {
  isEpisodeVisible: boolean;
  isClipReviewVisible: boolean;
  isMiniVideoVisible: boolean;
  /** The player stands inside an episode's page and covers nothing else. */
  isDocked: boolean;
};

const NONE: PlayerPresence = {
  isEpisodeVisible: false,
  isClipReviewVisible: false,
  isMiniVideoVisible: false,
  isDocked: false,
};

/** What the player shows over the app; nothing before it has screens. */
export const usePlayerPresence = (): PlayerPresence => NONE;
