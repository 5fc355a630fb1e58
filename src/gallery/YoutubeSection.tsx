/*
 * Opens a fixed YouTube item in the app's player and shows the player's state and commands around
 * it. Control runs both ways: the player gives the view its item, rate and wish to play, and the
 * view hands back its controller and status. The view is mounted only while the current item is a
 * YouTube one.
 */
import { StyleSheet, View } from 'react-native';
import type { PlaybackItem } from '@/playback/playbackItem';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { usePlayer } from '@/playback/player/usePlayer';
import { YoutubePlayerView } from '@/playback/youtube/YoutubePlayerView';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { Specimen } from './Specimen';

/**
 * The duration is left `null`; the text above the buttons reads it from the player's status
 * instead. `initialTime` is the position to start from.
 */
const video: PlaybackItem = {
  id: 'episode-1501',
  owner: 'episode',
  mediaType: 'youtube',
  uri: 'https://www.youtube.com/watch?v=sample-1501&seconds=90',
  title: 'A minute and a half of evening sun',
  subtitle: 'Gallery',
  artworkUrl: null,
  duration: null,
  initialTime: 30,
  episodeId: 'ep-1501',
  episodeSeq: 1501,
  clipId: null,
  linkType: 'youtube',
  offline: false,
};

/** The web page that plays YouTube episodes. */
export function YoutubeSection() {
  const player = usePlayer();
  const { current, rate, status, youtubeShouldPlay } = player;
  // The first match wins: an error hides loading, and loading hides playing. A status that is both
  // loading and playing reads `loading`, and one with none of the three reads `paused`.
  const state = status.error ? 'failed' : status.loading ? 'loading' : status.playing ? 'playing' : 'paused';
  return (
    <Specimen column title="A YouTube episode">
      <AppText testID="youtube-state">
        {`${state} at ${formatPlaybackTime(status.currentTime)} of ${formatPlaybackTime(status.duration)}`}
      </AppText>
      <View style={styles.commands}>
        <AppButton label="Open the video" onPress={() => player.playItem(video)} />
        <AppButton label={status.playing ? 'Pause' : 'Play'} onPress={player.toggle} variant="secondary" />
        <AppButton label="+30" onPress={() => void player.seekBy(30)} variant="secondary" />
        <AppButton label="Twice as fast" onPress={() => player.setRate(3)} variant="secondary" />
      </View>
      {current?.mediaType === 'youtube' && (
        <YoutubePlayerView
          item={current}
          onControllerChange={player.setYoutubeController}
          onStatusChange={player.updateYoutubeStatus}
          rate={rate}
          shouldPlay={youtubeShouldPlay}
        />
      )}
    </Specimen>
  );
}

const styles = StyleSheet.create({ commands: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
