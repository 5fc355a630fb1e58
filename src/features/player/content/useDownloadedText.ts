/*
 * Reads the stored text of one path at a time and keeps it with that path, so a text is not
 * returned for another download.
 */
import { useEffect, useState } from 'react';
import { noteFailure } from '@/core/noteFailure';
import { readStoredText } from '@/media-services/offline/readStoredText';
import type { ContentTexts } from './usePreparedTranscript';

/** The text stored with a download, read when the player needs it. An unreadable file counts as empty. */
export function useDownloadedText(path: string | null, active: boolean): ContentTexts | null {
  const [loaded, setLoaded] = useState<{ path: string; texts: ContentTexts } | null>(null);
  // A loaded path is not read again, even if `active` goes off and on.
  const isNeeded = active && path !== null && loaded?.path !== path;

  useEffect(() => {
    if (!isNeeded) return;
    // Drops a read that ends after the path has changed or the player has gone.
    let isCurrent = true;
    void readTexts(path).then((texts) => {
      if (isCurrent) setLoaded({ path, texts });
    });
    return () => {
      isCurrent = false;
    };
  }, [isNeeded, path]);

  return loaded !== null && loaded.path === path ? loaded.texts : null;
}

async function readTexts(path: string): Promise<ContentTexts> {
  try {
    return await readStoredText(path);
  } catch (error) {
    noteFailure('download: read its text', error);
    // Counts as loaded, so a failed read is not repeated for this path.
    return { summary: '', text: '' };
  }
}
