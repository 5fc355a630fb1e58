import type { VideoPlayer, VideoPlayerEvents, VideoView, VideoViewProps } from 'expo-video';
import type { Ref } from 'react';

type VideoEvent = 'playingChange' | 'playToEnd' | 'sourceLoad' | 'statusChange' | 'timeUpdate';

/** What the app uses of the phone's video player; its browser twin has just this. */
export type PhoneVideoPlayer = Pick<
  VideoPlayer,
  | 'audioMixingMode'
  | 'currentTime'
  | 'duration'
  | 'keepScreenOnWhilePlaying'
  | 'pause'
  | 'play'
  | 'playbackRate'
  | 'playing'
  | 'preservesPitch'
  | 'release'
  | 'replaceAsync'
  | 'showNowPlayingNotification'
  | 'status'
  | 'staysActiveInBackground'
  | 'timeUpdateEventInterval'
> & {
  addListener: <Name extends VideoEvent>(name: Name, listener: VideoPlayerEvents[Name]) => { remove: () => void };
};

/** The view itself, for its fullscreen mode. */
export type PhoneVideoView = Pick<VideoView, 'enterFullscreen'>;

export type PhoneVideoViewProps = Omit<VideoViewProps, 'player'> & {
  player: PhoneVideoPlayer;
  ref?: Ref<PhoneVideoView>;
};
