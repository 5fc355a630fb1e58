import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import CloudOffIcon from 'lucide-react-native/icons/cloud-off';
import MessageCircleIcon from 'lucide-react-native/icons/message-circle';
import SendIcon from 'lucide-react-native/icons/send';
import type { DetailHeaderTint } from '@/features/cards/tint/detailHeaderTint';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { HeaderCircleButton } from '@/ui/header/HeaderCircleButton';
import { useWindowClass } from '@/ui/layout/environment';
import { getPrimaryActionLayout, PRIMARY_ACTIONS_STACK_FONT_SCALE } from '@/ui/layout/narrowForms';
import { ButtonBlock, PrimaryBlock } from '@/ui/skeleton/placeholderParts';
import { FontScaleLimitContext, growth, useTextScale } from '@/ui/textSize';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { TranslationAction } from './TranslationAction';

type EpisodeActionBarProps = {
  playButton: ReactNode;
  onChat?: () => void;
  onExport?: () => void;
  onTranslate?: () => void;
  /** "Original" or the language of the translation. */
  language: string;
  translationActive?: boolean;
  translationLoading?: boolean;
  source: 'online' | 'download';
  headerTint: DetailHeaderTint;
  /** Shrinks the controls as the header collapses. */
  controlStyle: ComponentProps<typeof Animated.View>['style'];
};

/** The row of actions below an episode's title; with large text it takes two rows. A finger between them scrolls the page. */
export function EpisodeActionBar({
  playButton,
  onChat,
  onExport,
  onTranslate,
  source,
  controlStyle,
  language,
  translationActive = false,
  translationLoading = false,
  headerTint,
}: EpisodeActionBarProps) {
  const { t } = useTranslation();
  const windowClass = useWindowClass();
  const isCompact = windowClass === 'compact';
  const textScale = useTextScale();
  // Up to this size the row of a phone holds all labels, each with letters of the same size. Larger text takes two rows.
  const largestScale = isCompact && textScale < PRIMARY_ACTIONS_STACK_FONT_SCALE ? growth.little : Infinity;
  const fontScale = Math.min(textScale, largestScale);
  const isDownload = source === 'download';
  const chat = onChat && <EpisodeChatAction onPress={onChat} style={isCompact && styles.tight} />;
  const otherActions = (isDownload || onExport || onTranslate) && (
    <View style={[styles.group, isDownload && styles.shrinking]}>
      {isDownload && <OfflineMode />}
      {!isDownload && onExport && (
        <AppButton
          icon={SendIcon}
          iconOnly
          label={t('episodeExport.action')}
          onPress={onExport}
          testID="episode-export-button"
          variant="outline"
        />
      )}
      {onTranslate && (
        <TranslationAction
          active={translationActive}
          headerTint={headerTint}
          language={language}
          loading={translationLoading}
          onPress={onTranslate}
        />
      )}
    </View>
  );
  return (
    <FontScaleLimitContext value={largestScale}>
      <View style={styles.bar}>
        {/* Nothing within a group grows: on Android the group would then take a row for itself. */}
        <Animated.View
          pointerEvents="box-none"
          style={[styles.leading, isCompact ? { flexBasis: 28 + 50 * fontScale } : styles.group, controlStyle]}
        >
          {isCompact ? playButton : <View style={getPrimaryActionLayout(windowClass)}>{playButton}</View>}
          {!isCompact && chat}
        </Animated.View>
        {(chat || otherActions) && (
          <Animated.View
            pointerEvents="box-none"
            style={[
              styles.group,
              isDownload ? styles.shrinking : styles.rigid,
              isCompact ? styles.filling : styles.trailing,
              controlStyle,
            ]}
          >
            {isCompact && chat}
            {otherActions}
          </Animated.View>
        )}
      </View>
    </FontScaleLimitContext>
  );
}

export const EpisodeActionBarSkeleton = () => (
  <View style={styles.bar}>
    <PrimaryBlock />
    <ButtonBlock width={84} />
    <ButtonBlock style={styles.trailing} />
    <ButtonBlock />
  </View>
);

function EpisodeChatAction({ onPress, style }: { onPress: () => void; style: StyleProp<ViewStyle> }) {
  const { t } = useTranslation();
  return (
    <AppButton
      accessibilityLabel={t('episode.chat')}
      icon={MessageCircleIcon}
      label={t('player.chat')}
      onPress={onPress}
      style={[styles.chat, style]}
      variant="accent"
    />
  );
}

/** The same in the top bar, once the header has collapsed. */
export function EpisodeCompactChatAction({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <HeaderCircleButton
      accessibilityLabel={t('episode.chat')}
      backgroundColor={colors.accent}
      borderColor={colors.accent}
      icon={MessageCircleIcon}
      iconColor={colors.onAccent}
      iconSize={16}
      onPress={onPress}
      testID="episode-compact-chat-button"
    />
  );
}

function OfflineMode() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View accessibilityLabel={t('downloads.offlineMode')} accessibilityRole="text" accessible style={styles.offline}>
      <CloudOffIcon color={colors.muted} size={16} />
      <AppText color="muted" maxFontSizeMultiplier={1.5} style={styles.offlineText} variant="caption">
        {t('downloads.offlineMode')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xs, pointerEvents: 'box-none' },
  // As high as the others, also with large text.
  chat: { paddingHorizontal: 14, paddingVertical: spacing.xxs },
  filling: { flexGrow: 1, justifyContent: 'space-between', transformOrigin: 'right center' },
  group: { alignItems: 'center', flexDirection: 'row', gap: spacing.xs, pointerEvents: 'box-none' },
  // The free width is the play button's. If that needs a row of its own, the others fill the next one. Its own label has
  // no say in this: "Pause" is longer than "Play", and the row would break when the episode starts.
  leading: { flexGrow: 1000, flexShrink: 1, minWidth: 0, transformOrigin: 'left center' },
  offline: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: spacing.xxs, minHeight: 44 },
  offlineText: { flexShrink: 1 },
  rigid: { flexShrink: 0 },
  shrinking: { flexShrink: 1 },
  // Room for the language of a translation, on a phone of 360 points in Japanese, too.
  tight: { paddingHorizontal: spacing.xs },
  trailing: { marginLeft: 'auto', transformOrigin: 'right center' },
});
