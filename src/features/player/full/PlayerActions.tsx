import ScissorsIcon from 'lucide-react-native/icons/scissors';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { AppButton } from '@/ui/Button';
import { spacing } from '@/ui/theme';
import { useToast } from '@/ui/toast/ToastProvider';
import { PlayerAIActionButton } from '../content/PlayerAIActionButton';
import { useCreateCurrentClip } from '../content/useCreateCurrentClip';
import { getCreateClipIcon } from '../controls/createClipIcon';
import { usePlaybackLook } from '../controls/usePlaybackLook';
import type { PlayerSizes } from './playerSizes';
import type { PlayerPage } from './usePlayerPage';

type PlayerActionsProps = {
  isCompact: boolean;
  /** Too narrow for what a clip says besides its own name; its picture and a screen reader say it still. */
  isNarrow: boolean;
  page: PlayerPage;
  sizes: PlayerSizes;
};

export function PlayerActions({ isCompact, isNarrow, page: { detail, item }, sizes }: PlayerActionsProps) {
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
        style={[styles.fixed, isNarrow && styles.narrow, { minHeight: sizes.actionHeight }]}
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
        <CreateClipButton isNarrow={isNarrow} sizes={sizes} />
      )}
    </View>
  );
}

function CreateClipButton({ isNarrow, sizes }: { isNarrow: boolean; sizes: PlayerSizes }) {
  const { t } = useTranslation();
  const clip = useCreateCurrentClip();
  const { loading: isLoading } = usePlaybackLook();
  const shortLabels = {
    idle: t('clips.capture.liveActivityCreate'),
    savedNeedsProcessing: t('clips.capture.saved'),
  } as Record<string, string | undefined>;
  return (
    <AppButton
      accessibilityLabel={clip.label}
      accessibilityLiveRegion="polite"
      accessibilityState={{ busy: clip.isPending }}
      disabled={isLoading || !clip.canCreate || clip.isPending || clip.saved}
      icon={getCreateClipIcon(clip)}
      iconSize={sizes.actionIcon}
      label={(isNarrow && shortLabels[clip.feedback]) || clip.label}
      onPress={() => {
        clip.createCurrentClip().catch(() => {}); // the label tells
      }}
      style={[styles.growing, isNarrow && styles.narrow, { minHeight: sizes.actionHeight }]}
      testID="player-create-clip"
    />
  );
}

const styles = StyleSheet.create({
  compact: { gap: spacing.xs, width: 330 },
  fixed: { flexGrow: 0, flexShrink: 0 },
  growing: { flex: 1 },
  narrow: { paddingHorizontal: spacing.sm },
  row: { flexDirection: 'row', gap: spacing.sm, width: '100%' },
});
