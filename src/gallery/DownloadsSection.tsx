/*
 * Drives offline downloads from plain buttons. The detail of one fixed episode is read first and
 * handed to a panel that starts, pauses and resumes its download, while a second panel lists the
 * stored episodes and can play or delete them. Both panels take their state and commands from
 * `useOffline`, and playing goes on to the player's commands.
 */
import { useState } from 'react';
import { api } from '@/core/client/apiClient';
import type { EpisodeDetail } from '@/core/client/records/episodes';
import { createDownloadedItem } from '@/media-services/offline/createDownloadedItem';
import { formatStorageSize } from '@/media-services/offline/formatStorageSize';
import { useOffline } from '@/media-services/offline/offlineContext';
import { findStoredAudio } from '@/media-services/offline/storedAudio';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { CurrentItem } from './PlaybackSection';
import { Specimen } from './Specimen';

const EPISODE = '1102';

/** The downloads without their screens: stored ones, running ones, and the commands. */
export function DownloadsSection() {
  // `data` is undefined until the read succeeds, and the download panel is left out for that long.
  // The stored episodes do not depend on it, so they are listed even when this read fails.
  const { data } = api.useQuery('get', '/api/no-auth/episodes/{episodeId}/detail', {
    params: { path: { episodeId: EPISODE }, query: {} },
  });
  return (
    <>
      {data && <NewDownload detail={data} />}
      <StoredDownloads />
      <CurrentItem />
    </>
  );
}

function NewDownload({ detail: { episode, states } }: { detail: EpisodeDetail }) {
  const { downloadEpisode, downloads, pauseDownload, resumeDownload } = useOffline();
  const [failure, setFailure] = useState('');
  // Undefined when the map has no entry for this episode, which the panel words as 'nothing under
  // way'.
  const download = downloads.get(episode.Id);
  // Takes a promise that is already running, clears the last failure and shows the message if this
  // one rejects. The catch also keeps the rejection from going unhandled, since the buttons do not
  // wait for the result.
  const tell = (work: Promise<unknown>) => {
    setFailure('');
    work.catch((error: Error) => setFailure(error.message));
  };
  // Asks for all three parts of the episode, with Korean as the one translation. A missing
  // transcript token is passed on as null.
  const start = () =>
    downloadEpisode({
      episode,
      selection: { audio: true, text: true, translations: ['Korean'] },
      transcriptToken: states.extra.transcriptToken ?? null,
    });
  // Without a download or its progress, `asset` is undefined and the line with the sizes is not
  // drawn. The zeros let that line be formatted when an asset is named before its byte counts are
  // known.
  const { asset, bytesWritten = 0, totalBytes = 0 } = download?.progress ?? {};
  return (
    <Specimen column title={episode.Title ?? ''}>
      <AppText testID="download-state">{download?.state ?? 'nothing under way'}</AppText>
      {asset && <AppText>{`${asset}: ${formatStorageSize(bytesWritten)} of ${formatStorageSize(totalBytes)}`}</AppText>}
      <AppText color="danger">{failure}</AppText>
      <Specimen title="Commands">
        <AppButton label="Download" onPress={() => tell(start())} />
        <AppButton label="Pause download" onPress={() => tell(pauseDownload(episode.Id))} variant="secondary" />
        <AppButton label="Resume download" onPress={() => tell(resumeDownload(episode.Id))} variant="secondary" />
      </Specimen>
    </Specimen>
  );
}

/**
 * Until the store is ready the title says 'Loading', so that an empty list is not taken for '0
 * stored'.
 */
function StoredDownloads() {
  const { deleteEpisode, episodes, getProgress, ready } = useOffline();
  const { playItem } = usePlayerCommands();
  return (
    <Specimen column title={ready ? `${episodes.length} stored` : 'Loading'}>
      {episodes.map((entry) => {
        const { audio, episode, error, state, textPath } = entry;
        // The file is looked up at the press and not while drawing, and nothing plays if none is
        // found. The saved progress is awaited before the item is built, because it is handed over
        // together with the file's address.
        const play = async () => {
          const file = await findStoredAudio(audio);
          if (file) await playItem(createDownloadedItem(entry, file.uri, await getProgress(episode.Id)));
        };
        return (
          <Specimen key={episode.Id} title={episode.Title ?? ''}>
            <AppText testID={`stored-${episode.Seq}`}>
              {`${state}, ${formatStorageSize(audio?.size ?? 0)}${textPath ? ', with text' : ''}`}
            </AppText>
            {error && <AppText color="danger">{error}</AppText>}
            <AppButton label="Play download" onPress={() => void play()} />
            <AppButton label="Delete download" onPress={() => void deleteEpisode(episode.Id)} variant="secondary" />
          </Specimen>
        );
      })}
    </Specimen>
  );
}
