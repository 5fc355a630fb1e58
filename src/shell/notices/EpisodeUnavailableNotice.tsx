/*
 * Turns three channels of playback failures into translated toasts and draws nothing itself. One
 * effect subscribes to all of them, and its cleanup ends all three subscriptions on unmount, or
 * before it subscribes again with a new `t` or `showToast`.
 */
import { useEffect } from 'react';
import { useTranslation } from '@/locales/useTranslation';
import { getAppState } from '@/platform/appState';
import {
  subscribeEpisodeAudioLoadFailed,
  subscribeEpisodeAudioLoadTimeout,
  subscribeEpisodeFeedUnavailable,
} from '@/playback/failureChannels';
import { useToast } from '@/ui/toast/ToastProvider';

/** Shows on any screen why an episode can't be played. */
export function EpisodeUnavailableNotice() {
  const showToast = useToast();
  const { t } = useTranslation();
  useEffect(() => {
    // A failure that arrives while the app is not active is dropped, not kept for later.
    const tell = (message: string) => {
      if (getAppState() === 'active') showToast(message);
    };
    // The host may be missing. The message without a host is used then.
    const stops = [
      subscribeEpisodeFeedUnavailable(() => tell(t('player.episodeFeedUnavailable'))),
      subscribeEpisodeAudioLoadTimeout(({ audioHost: host }) =>
        tell(host ? t('player.audioLoadTimeoutWithHost', { host }) : t('player.audioLoadTimeout')),
      ),
      subscribeEpisodeAudioLoadFailed(({ audioHost: host }) =>
        tell(host ? t('player.audioLoadFailedWithHost', { host }) : t('player.audioLoadFailed')),
      ),
    ];
    return () => stops.forEach((stop) => stop());
  }, [showToast, t]);
  return null;
}
