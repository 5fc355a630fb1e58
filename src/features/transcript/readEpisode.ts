import { createContext, useContext } from 'react';
import type { DAIAlignment } from '@/core/content/timeMapping';
import type { DAIStatus } from '@/playback/waveform/useDAIAlignment';
import type { ReadingSource } from './reader/readingPosition';

/** The episode that is read. Ads are put into its audio, so a moment has one time in the text and another in the player. */
export type ReadEpisode = {
  id: string;
  seq: number;
  /** The downloaded copy has a reading position of its own. */
  source: ReadingSource;
  /** The timing of such audio may drift. */
  isVBR: boolean;
  alignment: DAIAlignment | null;
  daiStatus: DAIStatus;
  /** From the time in the text to that in the player. */
  toPlayingTime: (seconds: number) => number;
};

export const ReadEpisodeContext = createContext<ReadEpisode>({
  id: '',
  seq: -1,
  source: 'online',
  isVBR: false,
  alignment: null,
  daiStatus: 'not-needed',
  toPlayingTime: (seconds) => seconds,
});

export const useReadEpisode = () => useContext(ReadEpisodeContext);
