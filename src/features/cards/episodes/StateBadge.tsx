import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import HeadphonesIcon from 'lucide-react-native/icons/headphones';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import type { AppIcon } from '@/ui/icon';
import { ProgressBar } from '@/ui/ProgressBar';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { BadgeBackground } from '../BadgeBackground';

type BadgeFrameProps = { label: string; translucent?: boolean; style: StyleProp<ViewStyle>; children: ReactNode };

function BadgeFrame({ label, translucent, style, children }: BadgeFrameProps) {
  const { colors } = useAppTheme();
  return (
    <View accessibilityLabel={label} accessible style={[styles.badge, style]}>
      <BadgeBackground color={colors.accentSoft} translucent={translucent} />
      {children}
    </View>
  );
}

type CompactStateProps = { icon: AppIcon; label: string; translucent?: boolean };

/** A state that stands alone, such as "Completed" under a cover. */
export function CompactState({ icon: Icon, label, translucent }: CompactStateProps) {
  const { colors } = useAppTheme();
  return (
    <BadgeFrame label={label} style={styles.compact} translucent={translucent}>
      <Icon color={colors.accent} size={12} />
    </BadgeFrame>
  );
}

/** One of several marks in a row. */
export function MetaBadge({
  icon: Icon,
  iconOnly = false,
  label,
  translucent,
  scale = 1,
}: CompactStateProps & { iconOnly?: boolean; scale?: number }) {
  const { colors } = useAppTheme();
  return (
    <BadgeFrame
      label={label}
      style={iconOnly ? { height: 20 * scale, width: 24 * scale } : styles.withText}
      translucent={translucent}
    >
      <Icon color={colors.accent} size={12 * scale} />
      {!iconOnly && (
        <AppText color="accent" maxFontSizeMultiplier={1.25} style={styles.text}>
          {label}
        </AppText>
      )}
    </BadgeFrame>
  );
}

export function PlaybackBadge({ progress }: { progress: number }) {
  const { colors } = useAppTheme();
  const { t } = useTranslation();
  return (
    <BadgeFrame
      label={t('library.states.listeningProgress', { progress: Math.round(progress) })}
      style={styles.withText}
    >
      <HeadphonesIcon color={colors.accent} size={12} />
      <ProgressBar progress={progress} style={styles.progress} />
    </BadgeFrame>
  );
}

const styles = StyleSheet.create({
  badge: { alignItems: 'center', borderRadius: radii.pill, justifyContent: 'center', overflow: 'hidden' },
  compact: { height: 20, width: 28 },
  withText: { flexDirection: 'row', gap: 3, minHeight: 20, paddingHorizontal: 6, paddingVertical: 2 },
  text: { fontSize: 10, lineHeight: 13 },
  progress: { borderRadius: radii.pill, height: 4, width: 28 },
});
