import { useMemo } from 'react';
import { useDatabase } from '@/core/database/AppDatabaseProvider';
import { useAuth } from '@/core/session/AuthProvider';
import { TranscriptPage } from './page/TranscriptPage';
import type { TranscriptPageProps } from './page/transcriptPageProps';
import { createReadingPlaces, type ReadingSource } from './reader/readingPosition';

export type EpisodeTranscriptSectionProps = Omit<TranscriptPageProps, 'places'> & {
  episodeId: string;
  /** The downloaded copy has a reading position of its own. */
  readingSource?: ReadingSource;
};

/** An episode's transcript: a list that follows what is heard, with search, chapters and a menu for each sentence. */
export function EpisodeTranscriptSection({
  episodeId,
  readingSource = 'online',
  ...props
}: EpisodeTranscriptSectionProps) {
  const database = useDatabase();
  const userId = useAuth().user?.id;
  const places = useMemo(
    () => createReadingPlaces(database, userId, readingSource, episodeId),
    [database, userId, readingSource, episodeId],
  );
  // Each account, episode and copy has its own reading place, so a change mounts a new page.
  return <TranscriptPage {...props} key={[userId, readingSource, episodeId].join()} places={places} />;
}
