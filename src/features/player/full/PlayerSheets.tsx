import { memo } from 'react';
import { useEpisodePlayerSelector } from '@/playback/player/usePlayer';
import { ThemeColorsReset } from '@/ui/ThemeProvider';
import { PlaybackSpeedSheet } from '../sheets/PlaybackSpeedSheet';
import { PlayerOutlineSheet } from '../sheets/PlayerOutlineSheet';
import { useCurrentChapter } from './useCurrentChapter';
import type { PlayerPage } from './usePlayerPage';

export type PlayerSheet = 'speed' | 'outline';

type PlayerSheetsProps = { onClose: () => void; open: PlayerSheet | null; page: PlayerPage };

/** These sheets cover the whole app, so they use its colours. */
export const PlayerSheets = memo(function PlayerSheets({ onClose, open, page }: PlayerSheetsProps) {
  const { chapters, item } = page;
  const rate = useEpisodePlayerSelector((player) => player.rate);
  const setRate = useEpisodePlayerSelector((player) => player.setRate);
  const seekTo = useEpisodePlayerSelector((player) => player.seekTo);
  const chapter = useCurrentChapter(chapters);
  return (
    <ThemeColorsReset>
      <PlaybackSpeedSheet
        mediaType={item.mediaType}
        onChange={setRate}
        onClose={onClose}
        rate={rate}
        visible={open === 'speed'}
      />
      <PlayerOutlineSheet
        chapters={chapters}
        currentIndex={chapter?.index ?? -1}
        onClose={onClose}
        onSelect={({ start }) => {
          onClose();
          seekTo(start).catch(() => {}); // the player's status shows a failure
        }}
        visible={open === 'outline' && chapters.length > 0}
      />
    </ThemeColorsReset>
  );
});
