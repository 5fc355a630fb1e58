import ListTreeIcon from 'lucide-react-native/icons/list-tree';
import WorkflowIcon from 'lucide-react-native/icons/workflow';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { elevations } from '@/ui/layers';
import { FLOATING_CONTENT_TOOLS_HEIGHT } from '@/ui/layout/contentTools';
import { mindmapViewModes, type MindmapViewMode } from '@/ui/layout/mindmapView';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useFloatingSurfaceColor } from '../floating/useFloatingSurfaceColor';

const icons = { mindmap: WorkflowIcon, tree: ListTreeIcon };

type MindmapViewSwitchProps = {
  value: MindmapViewMode;
  /** Also called when the selected view is pressed again. */
  onChange: (view: MindmapViewMode) => void;
  /** Icons alone. */
  compact?: boolean;
};

export function MindmapViewSwitch({ value, onChange, compact = false }: MindmapViewSwitchProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const surface = useFloatingSurfaceColor();
  return (
    <View
      accessibilityLabel={t('episode.mindmapViews.switchLabel')}
      accessibilityRole="tablist"
      style={[styles.switch, { backgroundColor: surface, borderColor: colors.border }]}
      testID="episode-mindmap-view-switch"
    >
      {mindmapViewModes.map((view) => {
        const isSelected = view === value;
        const Icon = icons[view];
        const label = t(`episode.mindmapViews.${view}`);
        return (
          <AppPressable
            accessibilityLabel={label}
            accessibilityRole="tab"
            accessibilityState={{ selected: isSelected }}
            hitSlop={4}
            key={view}
            onPress={() => onChange(view)}
            style={({ pressed }) => [
              styles.option,
              compact ? styles.compact : styles.labelled,
              isSelected && { backgroundColor: colors.cardSecondary },
              pressed && styles.pressed,
            ]}
            testID={`episode-mindmap-view-${view}`}
          >
            <Icon color={isSelected ? colors.foreground : colors.muted} size={compact ? 17 : 15} />
            {!compact && (
              <AppText
                color={isSelected ? 'default' : 'muted'}
                maxFontSizeMultiplier={1.2}
                fits={1}
                style={[styles.label, isSelected && styles.selectedLabel]}
                variant="caption"
              >
                {label}
              </AppText>
            )}
          </AppPressable>
        );
      })}
    </View>
  );
}

const OPTION_HEIGHT = FLOATING_CONTENT_TOOLS_HEIGHT - 8;

const styles = StyleSheet.create({
  compact: { width: OPTION_HEIGHT },
  label: { fontFamily: typography.medium, fontSize: 12.5, lineHeight: 16 },
  labelled: { paddingHorizontal: spacing.sm },
  option: {
    alignItems: 'center',
    borderRadius: radii.pill,
    flexDirection: 'row',
    gap: 6,
    height: OPTION_HEIGHT,
    justifyContent: 'center',
  },
  pressed: { opacity: 0.65 },
  selectedLabel: { fontFamily: typography.semibold },
  switch: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderRadius: radii.pill,
    borderWidth: 1,
    elevation: elevations.tools,
    flexDirection: 'row',
    gap: 2,
    height: FLOATING_CONTENT_TOOLS_HEIGHT,
    paddingHorizontal: 3,
  },
});
