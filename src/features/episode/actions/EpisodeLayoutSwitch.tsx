import { StyleSheet, View } from 'react-native';
import ColumnsIcon from 'lucide-react-native/icons/columns-2';
import SquareMenuIcon from 'lucide-react-native/icons/square-menu';
import TvIcon from 'lucide-react-native/icons/tv-minimal-play';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import type { AppIcon } from '@/ui/icon';
import type { EpisodeLayout } from '@/ui/layout/episodeLayout';
import { episodeLayouts } from '@/ui/reading/readingPreferences';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

const icons: Record<EpisodeLayout, AppIcon> = { normal: SquareMenuIcon, transcript: ColumnsIcon, video: TvIcon };

type EpisodeLayoutSwitchProps = {
  value: EpisodeLayout;
  onChange: (layout: EpisodeLayout) => void;
  transcriptAvailable?: boolean;
};

/** What stands beside an episode's pages on a wide window. */
export function EpisodeLayoutSwitch({ value, onChange, transcriptAvailable = true }: EpisodeLayoutSwitchProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View
      accessibilityRole="tablist"
      style={[styles.frame, { backgroundColor: colors.cardSecondary, borderColor: colors.border }]}
      testID="episode-layout-switch"
    >
      {episodeLayouts.map((layout) => {
        if (layout === 'transcript' && !transcriptAvailable) return null;
        const Icon = icons[layout];
        const isSelected = layout === value;
        return (
          <AppPressable
            accessibilityLabel={t(`episode.layouts.${layout}`)}
            accessibilityRole="tab"
            accessibilityState={{ selected: isSelected }}
            hitSlop={4}
            key={layout}
            onPress={() => onChange(layout)}
            style={({ pressed }) => [
              styles.option,
              isSelected && { backgroundColor: colors.card },
              pressed && styles.pressed,
            ]}
            testID={`episode-layout-${layout}`}
          >
            <Icon color={isSelected ? colors.foreground : colors.muted} size={16} />
          </AppPressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { borderRadius: radii.sm, borderWidth: StyleSheet.hairlineWidth, flexDirection: 'row', gap: 2, padding: 2 },
  option: {
    alignItems: 'center',
    borderRadius: 8,
    height: 28,
    justifyContent: 'center',
    paddingHorizontal: spacing.xs,
  },
  pressed: { opacity: 0.6 },
});
