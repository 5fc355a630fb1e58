import type { ComponentProps } from 'react';
import { StyleSheet, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native';
import { selectionAsync } from 'expo-haptics';
import BellIcon from 'lucide-react-native/icons/bell';
import BellOffIcon from 'lucide-react-native/icons/bell-off';
import CheckIcon from 'lucide-react-native/icons/check';
import PlayIcon from 'lucide-react-native/icons/play';
import PodcastIcon from 'lucide-react-native/icons/podcast';
import StarIcon from 'lucide-react-native/icons/star';
import Animated from 'react-native-reanimated';
import type { CoverTint } from '@/features/cards/tint/useDetailHeaderTint';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppButton } from '@/ui/Button';
import type { AppIcon } from '@/ui/icon';
import { useWindowClass } from '@/ui/layout/environment';
import { getPrimaryActionLayout, PRIMARY_ACTIONS_STACK_FONT_SCALE, shareRowByLabel } from '@/ui/layout/narrowForms';
import { LoadingIndicator } from '@/ui/LoadingIndicator';
import { ButtonBlock, PrimaryBlock } from '@/ui/skeleton/placeholderParts';
import { useAct } from '@/ui/tasks/useAct';
import { FontScaleLimitContext, growth, useTextScale } from '@/ui/textSize';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { PodcastMark, PodcastRelation } from './usePodcastRelation';

type PodcastActionBarProps = {
  playLatest: (() => Promise<void>) | null;
  relation: PodcastRelation;
  tint: CoverTint;
  /** Shrinks the controls as the header collapses. */
  controlStyle: ComponentProps<typeof Animated.View>['style'];
};

/** "Play latest" is the longer label. */
const PLAY_GROWTH = 1.15;
/** In narrower windows "Following" has no icon. Otherwise the four buttons would not fit into one row. */
const FOUR_ICONS_MIN_WIDTH = 380;
/** In letters of the usual size. With less room, "Play latest" has no icon either. */
const PLAY_ICON_MIN_WIDTH = 300;

/** The main button is "Follow". For followers it is "Play latest". */
export function PodcastActionBar({ playLatest, relation, tint, controlStyle }: PodcastActionBarProps) {
  const { width } = useWindowDimensions();
  const fontScale = useTextScale();
  const windowClass = useWindowClass();
  const isCompact = windowClass === 'compact';
  const isStacked = isCompact && fontScale >= PRIMARY_ACTIONS_STACK_FONT_SCALE;
  const { isFollowing, notifications, star } = relation;
  const hasFourControls = isCompact && isFollowing;
  const { t } = useTranslation();
  const playLabel = t('podcast.playLatest');
  const followIcon =
    hasFourControls && width < FOUR_ICONS_MIN_WIDTH ? undefined : isFollowing ? CheckIcon : PodcastIcon;
  const hasPlayIcon = isStacked || !hasFourControls || width / fontScale >= PLAY_ICON_MIN_WIDTH;
  const layoutOf = (label: string, hasIcon: boolean, growth?: number) => {
    if (isStacked) return styles.whole;
    return hasFourControls ? shareRowByLabel(label, hasIcon) : getPrimaryActionLayout(windowClass, growth);
  };
  return (
    <FontScaleLimitContext value={hasFourControls && !isStacked ? growth.little : Infinity}>
      <Animated.View pointerEvents="box-none" style={[styles.bar, isStacked && styles.stacked, controlStyle]}>
        {/* Not in a group of their own: on Android, a group whose children grow takes a row for itself. */}
        <AppButton
          icon={followIcon}
          iconSize={16}
          label={relation.followLabel}
          labelLines={isStacked ? undefined : 1}
          loading={relation.isFollowBusy}
          onPress={relation.pressFollow}
          style={[styles.button, layoutOf(relation.followLabel, followIcon !== undefined)]}
          variant={isFollowing ? 'secondary' : 'primary'}
        />
        <PlayLatestButton
          icon={hasPlayIcon ? PlayIcon : undefined}
          label={playLabel}
          labelLines={isStacked ? undefined : 1}
          playLatest={playLatest}
          style={[styles.button, layoutOf(playLabel, hasPlayIcon, PLAY_GROWTH)]}
          variant={isFollowing ? 'primary' : 'secondary'}
        />
        {notifications && star && <Marks notifications={notifications} star={star} tint={tint} />}
      </Animated.View>
    </FontScaleLimitContext>
  );
}

export const PodcastActionBarSkeleton = () => (
  <View style={styles.bar}>
    <PrimaryBlock />
    <PrimaryBlock growth={PLAY_GROWTH} />
    <ButtonBlock />
    <ButtonBlock />
  </View>
);

type PlayLatestButtonProps = Pick<PodcastActionBarProps, 'playLatest'> & {
  icon: AppIcon | undefined;
  label: string;
  labelLines: number | undefined;
  style: StyleProp<ViewStyle>;
  variant: 'primary' | 'secondary';
};

function PlayLatestButton({ playLatest, ...look }: PlayLatestButtonProps) {
  const { act, running } = useAct();
  return (
    <AppButton
      {...look}
      disabled={playLatest === null}
      iconFilled
      iconSize={15}
      loading={running.length > 0}
      onPress={() => playLatest && act('play', playLatest)}
    />
  );
}

type MarksProps = { notifications: PodcastMark; star: PodcastMark; tint: CoverTint };

function Marks({ notifications, star, tint }: MarksProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={styles.marks}>
      <MarkButton
        color={colors.accent}
        icon={notifications.isOn ? BellIcon : BellOffIcon}
        label={t(notifications.isOn ? 'podcast.notificationTurnOff' : 'podcast.notificationTurnOn')}
        mark={notifications}
        tint={tint}
      />
      <MarkButton
        color={colors.starred}
        icon={StarIcon}
        isFilled={star.isOn}
        label={t(star.isOn ? 'podcast.starred' : 'podcast.star')}
        mark={star}
        tint={tint}
      />
    </View>
  );
}

type MarkButtonProps = {
  /** The colour while it is on. */
  color: string;
  icon: AppIcon;
  isFilled?: boolean;
  label: string;
  mark: PodcastMark;
  tint: CoverTint;
};

function MarkButton({ color, icon: Icon, isFilled = false, label, mark, tint }: MarkButtonProps) {
  const { colors } = useAppTheme();
  const { isBusy, isOn, toggle } = mark;
  const iconColor = isOn ? color : colors.foreground;
  return (
    <AppPressable
      accessibilityLabel={label}
      accessibilityState={{ busy: isBusy, selected: isOn }}
      disabled={isBusy}
      onPress={() => {
        selectionAsync().catch(() => {});
        toggle();
      }}
      style={({ pressed }) => [
        styles.mark,
        { backgroundColor: `${colors.card}CC`, borderColor: tint.navPillBorder },
        isOn && { backgroundColor: `${color}1F`, borderColor: `${color}52` },
        isBusy ? styles.busy : pressed && styles.pressed,
      ]}
    >
      {isBusy ? (
        <LoadingIndicator color={iconColor} />
      ) : (
        <Icon color={iconColor} fill={isFilled ? color : 'none'} size={19} />
      )}
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: spacing.xs, justifyContent: 'center', width: '100%' },
  stacked: { flexWrap: 'wrap' },
  marks: { flexDirection: 'row', gap: spacing.xs, pointerEvents: 'box-none' },
  button: { paddingHorizontal: spacing.xs },
  whole: { width: '100%' },
  mark: {
    alignItems: 'center',
    borderRadius: 14,
    borderWidth: StyleSheet.hairlineWidth,
    height: 48,
    justifyContent: 'center',
    width: 48,
  },
  busy: { opacity: 0.48 },
  pressed: { opacity: 0.64 },
});
