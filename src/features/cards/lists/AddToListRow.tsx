import { StyleSheet, View } from 'react-native';
import type { UserList } from '@/core/client/records/lists';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { LoadingIndicator } from '@/ui/LoadingIndicator';
import { Skeleton, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ListIcon } from './listIcons';

type AddToListRowProps = {
  list: Pick<UserList, 'Count' | 'Icon' | 'Name'>;
  type: UserList['Type'];
  disabled: boolean;
  /** The item is on its way into this list. */
  isBusy: boolean;
  onPress: () => void;
};

export function AddToListRow({ list, type, disabled, isBusy, onPress }: AddToListRowProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const count = t(`lists.itemCount.${type}`, { count: list.Count });
  return (
    <AppPressable
      accessibilityLabel={`${list.Name}, ${count}`}
      accessibilityState={{ busy: isBusy }}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.row, (pressed || isBusy) && { backgroundColor: colors.cardSecondary }]}
    >
      <View style={[styles.tile, { backgroundColor: colors.cardSecondary }]}>
        <ListIcon color={colors.foreground} size={20} value={list.Icon} />
      </View>
      <View style={styles.texts}>
        <AppText numberOfLines={1} variant="label">
          {list.Name}
        </AppText>
        <AppText color="muted" variant="caption">
          {count}
        </AppText>
      </View>
      <View style={styles.slot}>{isBusy && <LoadingIndicator color={colors.muted} />}</View>
    </AppPressable>
  );
}

export const AddToListRowSkeleton = () => (
  <View style={styles.row}>
    <Skeleton style={styles.tile} />
    <View style={styles.texts}>
      <SkeletonTextLine variant="label" width="58%" />
      <SkeletonTextLine variant="caption" width="28%" />
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    borderRadius: radii.md,
    flexDirection: 'row',
    gap: spacing.sm,
    minHeight: 56,
    paddingHorizontal: spacing.xs,
    paddingVertical: spacing.xs,
  },
  tile: { alignItems: 'center', borderRadius: 10, height: 40, justifyContent: 'center', width: 40 },
  texts: { flex: 1 },
  slot: { alignItems: 'center', width: 24 },
});
