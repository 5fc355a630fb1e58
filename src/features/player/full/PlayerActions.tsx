/*
 * Lays out the player's two actions, the AI button and the button that cuts a clip. For a
 * download, the clip button is replaced by one marked unavailable, and a press on either action
 * can explain this in a toast. Otherwise the clip button takes its icon, label and enabled state
 * from the clip hook, and the player's sizes decide whether its label is shortened.
 */
import { useEffect } from 'react';
import ScissorsIcon from 'lucide-react-native/icons/scissors';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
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
  /**
   * Narrows the row and its gap only. Short labels depend on `sizes.hasShortActions`, not on this.
   */
  isCompact: boolean;
  page: PlayerPage;
  sizes: PlayerSizes;
};

export function PlayerActions({ isCompact, page: { detail, item }, sizes }: PlayerActionsProps) {
  const { t } = useTranslation();
  const toast = useToast();
  // Shared by both buttons, so they give the same explanation.
  const sayOffline = () => toast(t('player.offlineUnavailable'));
  return (
    <View style={[styles.row, isCompact && styles.compact]}>
      <PlayerAIActionButton
        detail={detail}
        iconSize={sizes.actionIcon}
        item={item}
        onOfflinePress={sayOffline}
        style={[styles.fixed, sizes.hasShortActions && styles.narrow, { minHeight: sizes.actionHeight }]}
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

/**
 * A component of its own, so that the clip hook is not run for a download.
 */
function CreateClipButton({ sizes }: { sizes: PlayerSizes }) {
  const { t } = useTranslation();
  const clip = useCreateCurrentClip();
  // This is the steady state, so a seek that ends within 200 ms does not make the button blink.
  const { loading: isLoading } = usePlaybackLook();
  const toast = useToast();
  // With short labels the button says only that the clip is saved, so the need to wait for
  // processing has to be told in another way.
  const mustWait = clip.feedback === 'savedNeedsProcessing' && sizes.hasShortActions;
  const waitingText = t('clips.capture.savedNeedsProcessing');
  // An effect keeps the toast from being repeated at each render: it runs when `mustWait` turns
  // true, or when the text or the toast function changes.
  useEffect(() => {
    if (mustWait) toast(waitingText);
  }, [mustWait, toast, waitingText]);
  // The icon and the accessible name still give the details.
  const shortLabels = {
    idle: t('clips.capture.liveActivityCreate'),
    savedNeedsProcessing: t('clips.capture.saved'),
  } as Record<string, string | undefined>;
  // Only two kinds of feedback have a short label. For any other, such as `failed`, the lookup
  // gives undefined and the full label is shown, even where labels are short.
  return (
    <AppButton
      accessibilityLabel={clip.label}
      accessibilityLiveRegion="polite"
      // A saved clip takes no press either, but its check mark is good news and shows at full strength.
      accessibilityState={{ busy: clip.isPending, disabled: clip.saved }}
      active={!clip.saved}
      disabled={isLoading || !clip.canCreate || clip.isPending}
      icon={getCreateClipIcon(clip)}
      iconSize={sizes.actionIcon}
      label={(sizes.hasShortActions && shortLabels[clip.feedback]) || clip.label}
      onPress={() => {
        // The rejection is swallowed here because the press handler has no caller that could deal
        // with it.
        clip.createCurrentClip().catch(() => {}); // the button's label shows a failure
      }}
      style={[styles.growing, sizes.hasShortActions && styles.narrow, { minHeight: sizes.actionHeight }]}
      testID="player-create-clip"
    />
  );
}

/**
 * When both buttons share a row, spare width is split 1 to 1000: of 100 spare points the AI button
 * gets about 0.1 and the clip button the rest. If they wrap, each is alone in its row and grows to
 * fill it. `wrap-reverse` puts the second row above the first, which moves the clip button to the
 * top. `compact` must follow `row` in the style list to replace its width and gap.
 */
const styles = StyleSheet.create({
  compact: { gap: spacing.xs, width: 330 },
  /** Beside the other button it keeps its own width; alone in a row, it fills that. */
  fixed: { flexGrow: 1, flexShrink: 0, maxWidth: '100%' },
  growing: { flexGrow: 1000, maxWidth: '100%' },
  narrow: { paddingHorizontal: spacing.sm },
  /** Large text needs two rows; the clip's then stands first. */
  row: { flexDirection: 'row', flexWrap: 'wrap-reverse', gap: spacing.sm, width: '100%' },
});
