/*
 * Shows the player's state as text and drives it with plain buttons. CurrentItem reads the item
 * and its status from usePlayer, while the other two specimens take the queue and the state of ad
 * detection from usePlayerCommands. The specimens pass nothing to each other: what one of them
 * starts reaches the others only through the player's hooks.
 */
import { formatPlaybackTime } from '@/playback/playbackItem';
import { usePlayer, usePlayerCommands } from '@/playback/player/usePlayer';
import { useDAIDetectionProgress } from '@/playback/waveform/useDAIAlignment';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { Specimen } from './Specimen';

/** The player without its screens: its state and its commands. */
export function PlaybackSection() {
  return (
    <>
      <CurrentItem />
      <AdDetectionState />
      <UpNext />
    </>
  );
}

export function CurrentItem() {
  const { current, next, seekTo, status, toggle } = usePlayer();
  // The order matters, since the flags can overlap: an error wins over loading, and loading over
  // playing. A player that is loading and playing at once reads 'loading'.
  const state = status.error ? 'failed' : status.loading ? 'loading' : status.playing ? 'playing' : 'paused';
  // The button to the end seeks to one second before it: with a duration of 600 it goes to 599, so
  // the passage over the end can be watched.
  return (
    <Specimen column title="Current">
      <AppText testID="playback-title">{current?.title ?? 'Nothing'}</AppText>
      <AppText testID="playback-state">
        {`${state} at ${formatPlaybackTime(status.currentTime)} of ${formatPlaybackTime(status.duration)}`}
      </AppText>
      <Specimen title="Commands">
        <AppButton label={status.playing ? 'Pause' : 'Play'} onPress={toggle} />
        <AppButton label="To 1:00" onPress={() => void seekTo(60)} variant="secondary" />
        <AppButton label="To the end" onPress={() => void seekTo(status.duration - 1)} variant="secondary" />
        <AppButton label="Next" onPress={next} variant="secondary" />
      </Specimen>
    </Specimen>
  );
}

/**
 * Both calls in playWithAds take this number, so the episode that is played is the one that was
 * just queued.
 */
const WITH_INSERTED_ADS = 1103;

function AdDetectionState() {
  const { addEpisodeToQueue, daiAlignment, daiStatus, playEpisodeQueueItem, queueLoading } = usePlayerCommands();
  // A fraction, turned into a whole percentage below: 0.456 is shown as 46 %. It appears only
  // while the status is 'detecting'; otherwise the status itself is the text.
  const progress = useDAIDetectionProgress();
  // Without an alignment, or with one of another type, the list is empty and no ranges are drawn.
  const blocks = daiAlignment?.type === 'DAI' ? daiAlignment.result : [];
  const playWithAds = async () => {
    // Queueing is awaited because the next call plays the episode from the queue. If this one
    // rejects, the next is not reached.
    await addEpisodeToQueue(WITH_INSERTED_ADS, 0, 'playNext');
    await playEpisodeQueueItem(WITH_INSERTED_ADS);
  };
  return (
    <Specimen column title="Ads in the audio">
      <AppText testID="playback-ads">
        {daiStatus === 'detecting' ? `detecting, ${Math.round(progress * 100)} %` : daiStatus}
      </AppText>
      {blocks.map(({ playing }) => (
        <AppText key={playing.startTime}>
          {`${formatPlaybackTime(Math.round(playing.startTime))} to ${formatPlaybackTime(Math.round(playing.endTime))}`}
        </AppText>
      ))}
      <AppButton
        disabled={queueLoading}
        label="Play an episode with ads"
        onPress={() => void playWithAds()}
        variant="secondary"
      />
    </Specimen>
  );
}

function UpNext() {
  // Loading, error and entries are drawn independently, so entries that are already there stay
  // visible beside either message. A busy queue disables the entries but does not hide them.
  const { episodeQueue, playEpisodeQueueItem, queueBusy, queueError, queueLoading } = usePlayerCommands();
  return (
    <Specimen column title="Up next">
      {queueLoading && <AppText color="muted">Loading</AppText>}
      {queueError && <AppText color="muted">Could not be read</AppText>}
      {episodeQueue.map(({ seq, title }) => (
        <AppButton
          disabled={queueBusy}
          key={seq}
          label={title}
          onPress={() => void playEpisodeQueueItem(seq)}
          variant="ghost"
        />
      ))}
    </Specimen>
  );
}
