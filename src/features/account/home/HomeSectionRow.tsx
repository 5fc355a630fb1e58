import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useIsActive, useReorderableDrag } from 'react-native-reorderable-list';
import type { HomeSection } from '@/core/settings/homeSections';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { SwitchArea } from '@/ui/controls/SwitchRow';
import { DRAG_HANDLE_WIDTH, DragHandle, LiftedRowSurface } from '@/ui/rows/DragHandle';
import { growth, useTextScale } from '@/ui/textSize';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { HomeEditor } from './useHomeEditor';

type HomeSectionRowProps = Pick<HomeEditor, 'move' | 'toggle'> & {
  section: HomeSection;
  index: number;
  count: number;
  disabled: boolean;
};

/** A section of Home: its handle moves it, its switch shows or hides it. */
export const HomeSectionRow = memo(function HomeSectionRow({
  section: { enabled, id },
  index,
  count,
  disabled,
  move,
  toggle,
}: HomeSectionRowProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const onDrag = useReorderableDrag();
  const isDragged = useIsActive();
  const height = useRowHeight();
  const title = t(`homeSections.${id}.title`);
  return (
    <SwitchArea
      accessibilityLabel={t('homeCustomize.toggle', { title })}
      disabled={disabled}
      onValueChange={(isShown) => toggle(id, isShown)}
      style={[styles.row, { height }]}
      value={enabled}
    >
      {isDragged && <LiftedRowSurface />}
      <DragHandle
        disabled={disabled}
        index={index}
        labels={{
          reorder: t('homeCustomize.reorder', { title }),
          moveUp: t('homeCustomize.moveUp'),
          moveDown: t('homeCustomize.moveDown'),
        }}
        length={count}
        onDrag={onDrag}
        onMove={(position) => move(index, position)}
      />
      <View style={styles.texts}>
        <AppText {...rowText} numberOfLines={1} variant="label">
          {title}
        </AppText>
        <AppText {...rowText} color="muted" numberOfLines={2} textBreakStrategy="balanced" variant="caption">
          {t(`homeSections.${id}.description`)}
        </AppText>
      </View>
      {index < count - 1 && !isDragged && <View style={[styles.divider, { backgroundColor: colors.border }]} />}
    </SwitchArea>
  );
});

const rowText = { maxFontSizeMultiplier: growth.half };

/** The same for all rows, as dragging needs it. A row of 80 has room for three slightly larger lines. */
const useRowHeight = () => 80 * Math.max(1, useTextScale(growth.half) / growth.little);

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: spacing.xs,
    paddingLeft: spacing.xxs,
    paddingRight: spacing.md,
  },
  texts: { flex: 1, gap: 2 },
  divider: {
    bottom: 0,
    height: StyleSheet.hairlineWidth,
    left: spacing.xxs + DRAG_HANDLE_WIDTH + spacing.xs,
    position: 'absolute',
    right: spacing.md,
  },
});
