import type { AudioPlayer, AudioStatus } from 'expo-audio';

/** The part of an audio player's status that the app reads. */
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

/** The part of the phone's audio player that the app uses. The browser twin has exactly this. */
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
