import { memo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useRouter } from 'expo-router';
import MessageCircleMoreIcon from 'lucide-react-native/icons/message-circle-more';
import SparklesIcon from 'lucide-react-native/icons/sparkles';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { useAuth } from '@/core/session/AuthProvider';
import { useEpisodeActions } from '@/features/actions/useEpisodeActions';
import { useTranslation } from '@/locales/useTranslation';
import type { PlaybackItem } from '@/playback/playbackItem';
import { AppButton } from '@/ui/Button';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { getUserFacingMessage } from '@/ui/dialogs/getUserFacingMessage';
import { getPlayerAIAction } from './playerAIAction';
import type { PlayerEpisodeDetail } from './usePlayerEpisodeDetail';

type PlayerAIActionButtonProps = {
  detail: Pick<PlayerEpisodeDetail, 'episode' | 'processingStatus'>;
  item: PlaybackItem;
  iconSize: number;
  onOfflinePress: () => void;
  style?: StyleProp<ViewStyle>;
};

/** Opens the chat about the episode. If the episode is not processed yet, starts the processing. */
export const PlayerAIActionButton = memo(function PlayerAIActionButton({
  detail: { episode, processingStatus },
  item,
  iconSize,
  onOfflinePress,
  style,
}: PlayerAIActionButtonProps) {
  const { t } = useTranslation();
  const router = useRouter();
  const { user } = useAuth();
  const { busy, start } = useProcessing(episode);
  const look = { iconSize, style, variant: 'secondary' } as const;
  const action = getPlayerAIAction({
    offline: item.offline,
    signedIn: user !== null,
    status: processingStatus,
    transcribed: episode?.Transcribed ?? null,
  });

  switch (action.kind) {
    case 'offline':
      return (
        <AppButton
          {...look}
          accessibilityHint={t('player.offlineUnavailable')}
          icon={MessageCircleMoreIcon}
          label={t('player.chat')}
          onPress={onOfflinePress}
          unavailable
        />
      );
    case 'chat':
      return (
        <AppButton
          {...look}
          disabled={action.pending || !episode}
          icon={MessageCircleMoreIcon}
          label={t('player.chat')}
          onPress={() => episode && router.push({ pathname: '/episodes/[id]/chat', params: { id: episode.Id } })}
        />
      );
    case 'processing':
      return (
        <AppButton
          {...look}
          accessibilityLiveRegion="polite"
          disabled
          icon={SparklesIcon}
          label={
            action.waiting
              ? t('episode.processingWaitingTitle')
              : t('library.states.processingWithProgress', { progress: Math.round(action.progress) })
          }
        />
      );
    case 'process': {
      const { gate } = action;
      return (
        <AppButton
          {...look}
          disabled={!episode}
          icon={SparklesIcon}
          label={t(gate === 'retry' ? 'episode.retryProcessing' : 'episode.processAction')}
          loading={busy}
          onPress={() => (gate === 'sign-in' ? router.push('/sign-in') : void start(gate === 'retry'))}
        />
      );
    }
  }
});

function useProcessing(episode: EpisodeRecord | null) {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const { isProcessingBusy, process } = useEpisodeActions();

  const start = async (isRetry: boolean) => {
    if (!episode) return;
    try {
      await process(episode, isRetry);
    } catch (error) {
      alert({
        title: t('episode.processingFailedTitle'),
        description: getUserFacingMessage(error, t('common.loadError')),
      });
    }
  };
  return { busy: isProcessingBusy, start };
}
