import { StyleSheet, View } from 'react-native';
import LockKeyholeIcon from 'lucide-react-native/icons/lock-keyhole';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { BadgeBackground } from '../BadgeBackground';

type PodcastPrivateBadgeProps = {
  /** Makes the badge a button, as where it explains what a private podcast is. */
  onPress?: () => void;
  testID?: string;
  translucent?: boolean;
};

/** Only the listener sees this podcast. */
export function PodcastPrivateBadge({ onPress, testID, translucent = false }: PodcastPrivateBadgeProps) {
  const { colors } = useAppTheme();
  const { t } = useTranslation();
  const label = t('library.filters.private');
  const content = (
    <>
      <BadgeBackground color={colors.accentSoft} translucent={translucent} />
      <LockKeyholeIcon color={colors.accent} size={12} />
    </>
  );
  if (!onPress) {
    return (
      <View accessibilityLabel={label} accessible style={styles.badge} testID={testID}>
        {content}
      </View>
    );
  }
  return (
    <AppPressable
      accessibilityLabel={label}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [styles.badge, pressed && styles.pressed]}
      testID={testID}
    >
      {content}
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  badge: {
    alignItems: 'center',
    borderRadius: radii.pill,
    flexShrink: 0,
    height: 20,
    justifyContent: 'center',
    overflow: 'hidden',
    width: 24,
  },
  pressed: { opacity: 0.64 },
});
