import ScissorsIcon from 'lucide-react-native/icons/scissors';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useEpisodePlayerSelector } from '@/playback/player/usePlayer';
import { AppButton } from '@/ui/Button';
import { spacing } from '@/ui/theme';
import { useToast } from '@/ui/toast/ToastProvider';
import { PlayerAIActionButton } from '../content/PlayerAIActionButton';
import { useCreateCurrentClip } from '../content/useCreateCurrentClip';
import { CreateClipIcon } from '../controls/CreateClipIcon';
import type { PlayerSizes } from './playerSizes';
import type { PlayerPage } from './usePlayerPage';

type PlayerActionsProps = { isCompact: boolean; page: PlayerPage; sizes: PlayerSizes };

export function PlayerActions({ isCompact, page: { detail, item }, sizes }: PlayerActionsProps) {
  const { t } = useTranslation();
  const toast = useToast();
  const sayOffline = () => toast(t('player.offlineUnavailable'));
  return (
    <View style={[styles.row, isCompact && styles.compact]}>
      <PlayerAIActionButton
        detail={detail}
        iconSize={sizes.actionIcon}
        item={item}
        onOfflinePress={sayOffline}
        style={[styles.fixed, { minHeight: sizes.actionHeight }]}
      />
      {item.offline ? (
        <AppButton
          accessibilityHint={t('player.offlineUnavailable')}
          icon={ScissorsIcon}
          iconSize={sizes.actionIcon}
          label={t('clips.capture.liveActivityCreate')}
          onPress={sayOffline}
          style={[styles.growing, { minHeight: sizes.actionHeight }]}
          testID="player-create-clip"
          unavailable
        />
      ) : (
        <CreateClipButton sizes={sizes} />
      )}
    </View>
  );
}

function CreateClipButton({ sizes }: { sizes: PlayerSizes }) {
  const clip = useCreateCurrentClip();
  const isLoading = useEpisodePlayerSelector(({ status }) => status.loading);
  return (
    <AppButton
      accessibilityLiveRegion="polite"
      accessibilityState={{ busy: clip.isPending }}
      disabled={isLoading || !clip.canCreate || clip.isPending || clip.saved}
      icon={(icon) => <CreateClipIcon {...icon} clip={clip} />}
      iconSize={sizes.actionIcon}
      label={clip.label}
      onPress={() => {
        clip.createCurrentClip().catch(() => {}); // the label tells
      }}
      style={[styles.growing, { minHeight: sizes.actionHeight }]}
      testID="player-create-clip"
    />
  );
}

const styles = StyleSheet.create({
  compact: { gap: spacing.xs, width: 330 },
  fixed: { flexGrow: 0, flexShrink: 0 },
  growing: { flex: 1 },
  row: { flexDirection: 'row', gap: spacing.sm, width: '100%' },
});
