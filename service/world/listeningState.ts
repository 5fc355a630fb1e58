import type { SavedPlayback } from '@/core/client/records/common';

/** What a listener did with an episode. */
export interface EpisodeMarks {
  isSeen: boolean;
  /** Marked unread by the listener. It stays unread until it is played, even if its page is opened. */
  staysUnread: boolean;
  isFavorite: boolean;
  isCompleted: boolean;
  isHidden: boolean;
  isProcessed: boolean;
  isImported: boolean;
}

interface SavedPosition {
  time: number;
  duration: number | null;
  updatedAt: number;
}

export interface ListeningState {
  marks: Map<string, EpisodeMarks>;
  positions: Map<string, SavedPosition>;
  /** Episode ids, last played first. Null stands for an episode that no longer exists. */
  history: (string | null)[];
  /** Inbox episodes published before this time were dismissed. */
  dismissedUntil: number;
}

export const emptyListening = (): ListeningState => ({
  marks: new Map(),
  positions: new Map(),
  history: [],
  dismissedUntil: 0,
});

const unmarked: EpisodeMarks = {
  isSeen: false,
  staysUnread: false,
  isFavorite: false,
  isCompleted: false,
  isHidden: false,
  isProcessed: false,
  isImported: false,
};
export const getMarks = ({ marks }: ListeningState, episodeId: string): EpisodeMarks =>
  marks.get(episodeId) ?? unmarked;

export function mark(listening: ListeningState, episodeId: string, change: Partial<EpisodeMarks>) {
  listening.marks.set(episodeId, { ...getMarks(listening, episodeId), ...change });
}

export function getPlayback(listening: ListeningState, episodeId: string): SavedPlayback | null {
  const position = listening.positions.get(episodeId);
  if (!position) return null;
  const { time, duration } = position;
  return {
    time,
    duration,
    progress: duration ? Math.min(100, Math.round((time / duration) * 100)) : 0,
    completed: getMarks(listening, episodeId).isCompleted,
  };
}
