import { StyleSheet, View } from 'react-native';
import { selectionAsync } from 'expo-haptics';
import { useTranslation } from '@/locales/useTranslation';
import { formatPlaybackRate, PLAYBACK_RATE_PRESETS } from '@/playback/playbackRates';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type SpeedPresetsProps = { max: number; shownRate: number; onSelect: (rate: number) => void };

export function SpeedPresets({ max, shownRate, onSelect }: SpeedPresetsProps) {
  const { t } = useTranslation();
  return (
    <View accessibilityLabel={t('player.speedPresets')} accessibilityRole="radiogroup" style={styles.presets}>
      {PLAYBACK_RATE_PRESETS.filter((rate) => rate <= max).map((rate) => (
        <PresetChip key={rate} onPress={() => onSelect(rate)} rate={rate} selected={rate === shownRate} />
      ))}
    </View>
  );
}

function PresetChip({ rate, selected, onPress }: { rate: number; selected: boolean; onPress: () => void }) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={formatPlaybackRate(rate)}
      accessibilityRole="radio"
      accessibilityState={{ checked: selected, selected }}
      hitSlop={4}
      onPress={() => {
        selectionAsync().catch(() => {});
        onPress();
      }}
      style={({ pressed }) => [
        styles.chip,
        {
          backgroundColor: selected ? colors.accentSoft : colors.cardSecondary,
          borderColor: selected ? colors.accent : 'transparent',
        },
        pressed && styles.pressed,
      ]}
    >
      <AppText color={selected ? 'accent' : 'default'} style={styles.label} variant="caption">
        {formatPlaybackRate(rate)}
      </AppText>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  presets: {
    alignSelf: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: spacing.xs,
    justifyContent: 'center',
    maxWidth: 360,
    width: '100%',
  },
  chip: {
    alignItems: 'center',
    borderRadius: radii.pill,
    borderWidth: 1,
    justifyContent: 'center',
    minHeight: 36,
    paddingHorizontal: spacing.xxs,
    // Two rows of four.
    width: '23%',
  },
  pressed: { opacity: 0.7 },
  label: { fontVariant: ['tabular-nums'] },
});
