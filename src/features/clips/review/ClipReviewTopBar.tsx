import ChevronDownIcon from 'lucide-react-native/icons/chevron-down';
import XIcon from 'lucide-react-native/icons/x';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { EllipsisIcon } from '@/ui/drawing/DotIcons';
import type { AppIcon } from '@/ui/icon';
import { useBottomSheetSideInsets } from '@/ui/sheet/sheetContext';
import { withSideInsets } from '@/ui/sheet/sheetInsets';
import { growth } from '@/ui/textSize';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type ClipReviewTopBarProps = {
  currentIndex: number;
  hasQueue: boolean;
  onClose: () => void;
  onOpenMore?: () => void;
  sourceName?: string;
  totalCount: number;
  wide: boolean;
};

/** Says where the clips come from and which one is shown. */
export function ClipReviewTopBar(props: ClipReviewTopBarProps) {
  const { hasQueue, onClose, onOpenMore, sourceName, wide } = props;
  const { t } = useTranslation();
  const more = onOpenMore && (
    <BarButton icon={EllipsisIcon} label={t('common.moreActions')} onPress={onOpenMore} testID="clip-review-more" />
  );
  const close = (
    <BarButton
      icon={wide ? XIcon : ChevronDownIcon}
      label={t('common.close')}
      onPress={onClose}
      testID="clip-review-close"
    />
  );
  return (
    <View style={withSideInsets([styles.bar, wide && styles.wideBar], useBottomSheetSideInsets())}>
      {!wide && close}
      <View style={[styles.label, !wide && styles.centred]}>
        <AppText
          color="muted"
          maxFontSizeMultiplier={growth.half}
          numberOfLines={1}
          style={styles.name}
          variant="caption"
        >
          {(hasQueue && sourceName) || t('clipReview.title')}
        </AppText>
        {hasQueue && <CountPill {...props} />}
      </View>
      {more ?? (!wide && <View style={styles.button} />)}
      {wide && close}
    </View>
  );
}

function CountPill({ currentIndex, totalCount }: Pick<ClipReviewTopBarProps, 'currentIndex' | 'totalCount'>) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.pill, { backgroundColor: colors.cardSecondary }]}>
      <AppText maxFontSizeMultiplier={1.2} style={styles.count} testID="clip-review-count" variant="caption">
        {`${currentIndex + 1} / ${totalCount}`}
      </AppText>
    </View>
  );
}

type BarButtonProps = { icon: AppIcon; label: string; onPress: () => void; testID: string };

function BarButton({ icon: Icon, label, onPress, testID }: BarButtonProps) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={label}
      hitSlop={8}
      onPress={() => onPress()}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      testID={testID}
    >
      <Icon color={colors.foreground} size={23} />
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    flexDirection: 'row',
    minHeight: 44,
    paddingHorizontal: spacing.xs,
    paddingTop: spacing.xs,
  },
  wideBar: { paddingLeft: spacing.lg },
  button: { alignItems: 'center', height: 44, justifyContent: 'center', width: 44 },
  centred: { justifyContent: 'center' },
  count: { fontFamily: typography.semibold, fontSize: 12, fontVariant: ['tabular-nums'], lineHeight: 16 },
  label: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: spacing.xs, minWidth: 0 },
  name: { flexShrink: 1 },
  pill: { borderRadius: radii.pill, paddingHorizontal: spacing.xs, paddingVertical: 2 },
  pressed: { opacity: 0.64 },
});
