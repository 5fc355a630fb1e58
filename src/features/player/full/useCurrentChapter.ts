import { useEpisodePlayerSelector } from '@/playback/player/usePlayer';
import { findChapterIndex, type PlayerChapter } from '../content/playerChapters';

/** The chapter that plays; renders when the next one begins. */
export function useCurrentChapter(chapters: readonly PlayerChapter[]): PlayerChapter | null {
  const index = useEpisodePlayerSelector(({ status }) => findChapterIndex(chapters, status.currentTime));
  return chapters[index] ?? null;
}
