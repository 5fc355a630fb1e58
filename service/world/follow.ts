export interface Follow {
  id: number;
  isFavorite: boolean;
  isPrivate: boolean;
  /** Notifications about new episodes. */
  isAutoHandle: boolean;
}
