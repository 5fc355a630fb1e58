import { StyleSheet, View } from 'react-native';
import PodcastIcon from 'lucide-react-native/icons/podcast';
import { YoutubeBrandIcon } from '@/features/cards/podcasts/YoutubeBrandIcon';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

const filters = {
  all: 'trending.filterAll',
  podcasts: 'trending.filterPodcasts',
  youtube: 'trending.filterYoutube',
} as const;
export type SourceFilter = keyof typeof filters;

type SourceFilterBarProps = { active: SourceFilter; onChange: (filter: SourceFilter) => void };

export function SourceFilterBar({ active, onChange }: SourceFilterBarProps) {
  return (
    <View style={styles.bar}>
      {(Object.keys(filters) as SourceFilter[]).map((filter) => (
        <FilterChip filter={filter} isActive={filter === active} key={filter} onPress={() => onChange(filter)} />
      ))}
    </View>
  );
}

type FilterChipProps = { filter: SourceFilter; isActive: boolean; onPress: () => void };

function FilterChip({ filter, isActive, onPress }: FilterChipProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const color = isActive ? colors.background : colors.muted;
  return (
    <AppPressable
      accessibilityState={{ selected: isActive }}
      hitSlop={4}
      onPress={onPress}
      style={({ pressed }) => [
        styles.chip,
        isActive
          ? { backgroundColor: colors.foreground, borderColor: colors.foreground }
          : { backgroundColor: colors.card, borderColor: colors.border },
        pressed && styles.pressed,
      ]}
    >
      {filter === 'podcasts' && <PodcastIcon color={color} size={14} />}
      {filter === 'youtube' && <YoutubeBrandIcon size={15} />}
      <AppText style={{ color }} variant="caption">
        {t(filters[filter])}
      </AppText>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xs, paddingBottom: spacing.xs },
  chip: {
    alignItems: 'center',
    borderRadius: radii.pill,
    borderWidth: 1,
    flexDirection: 'row',
    gap: 6,
    minHeight: 36,
    paddingHorizontal: 14,
  },
  pressed: { opacity: 0.68 },
});
