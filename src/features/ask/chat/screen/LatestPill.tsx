import { StyleSheet } from 'react-native';
import Animated, { FadeInDown, FadeOutDown } from 'react-native-reanimated';
import ArrowDownIcon from 'lucide-react-native/icons/arrow-down';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion, radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Leads back to the newest message. */
export function LatestPill({ bottom, onPress }: { bottom: number; onPress: () => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { reduceMotion } = useAppMotion();
  return (
    <Animated.View
      entering={reduceMotion ? undefined : FadeInDown.duration(motion.fast)}
      exiting={reduceMotion ? undefined : FadeOutDown.duration(motion.fast)}
      pointerEvents="box-none"
      style={[styles.place, { bottom }]}
    >
      <AppPressable
        accessibilityLabel={t('chat.scrollToBottom')}
        hitSlop={6}
        onPress={onPress}
        style={({ pressed }) => [
          styles.pill,
          { backgroundColor: pressed ? colors.cardHover : colors.card, borderColor: colors.border },
        ]}
      >
        <ArrowDownIcon color={colors.accent} size={16} />
        <AppText variant="caption">{t('chat.scrollToBottom')}</AppText>
      </AppPressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    borderRadius: radii.pill,
    borderWidth: 1,
    boxShadow: '0 4px 14px rgba(23, 20, 29, 0.16)',
    flexDirection: 'row',
    gap: 6,
    minHeight: 36,
    paddingHorizontal: 14,
  },
  place: { alignItems: 'center', left: 0, position: 'absolute', right: 0 },
});
