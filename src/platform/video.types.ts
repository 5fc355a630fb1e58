import type { VideoPlayer, VideoPlayerEvents, VideoView, VideoViewProps } from 'expo-video';
import type { Ref } from 'react';

type VideoEvent = 'playingChange' | 'playToEnd' | 'sourceLoad' | 'statusChange' | 'timeUpdate';

/** The part of the phone's video player that the app uses. The browser twin has exactly this. */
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

/** The ref of the view. */
export type PhoneVideoView = Pick<VideoView, 'enterFullscreen'>;

export type PhoneVideoViewProps = Omit<VideoViewProps, 'player'> & {
  player: PhoneVideoPlayer;
  ref?: Ref<PhoneVideoView>;
};
