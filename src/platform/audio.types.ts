import type { AudioPlayer, AudioStatus } from 'expo-audio';

/** What the app reads of an audio player's status. */
export type AudioPlayerStatus = Pick<
  AudioStatus,
  | 'currentTime'
  | 'didJustFinish'
  | 'duration'
  | 'error'
  | 'isBuffering'
  | 'isLoaded'
  | 'playbackState'
  | 'playing'
  | 'reasonForWaitingToPlay'
>;

/** What the app uses of the phone's audio player; its browser twin has just this. */
export type PhoneAudioPlayer = Pick<
  AudioPlayer,
  | 'clearLockScreenControls'
  | 'pause'
  | 'play'
  | 'remove'
  | 'replace'
  | 'seekTo'
  | 'setActiveForLockScreen'
  | 'setPlaybackRate'
> & {
  readonly currentStatus: AudioPlayerStatus;
  addListener: (name: 'playbackStatusUpdate', listener: (status: AudioPlayerStatus) => void) => { remove: () => void };
};
