import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { UserList } from '@/core/client/records/lists';
import { useTranslation } from '@/locales/useTranslation';
import type { AppHref } from '@/navigation/routes';
import { AppText } from '@/ui/AppText';
import { SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { CardZoomPressable } from '../CardZoomPressable';
import { MoreButton, MoreButtonSkeleton } from '../MoreButton';
import { offerMoreActions } from '../offerMoreActions';
import { rowStyles } from '../rowStyles';
import { joinFacts } from '../spokenFacts';
import { ListCovers, ListCoversSkeleton } from './ListCovers';
import { ListIconBadge, ListIconBadgeSkeleton } from './ListIconBadge';
import { getListTypeName, ListTypeIcon } from './listKinds';

const MAX_SHOWN_COUNT = 99;

type UserListCardProps = {
  list: UserList;
  href?: AppHref;
  onPress?: () => void;
  onLongPress?: () => void;
  /** Without it, the more button calls `onLongPress`. */
  onMorePress?: () => void;
};

/** The row of the listener's lists. */
export const UserListCard = memo(function UserListCard({
  list,
  href,
  onPress,
  onLongPress,
  onMorePress = onLongPress,
}: UserListCardProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { Name, Type, Icon, Count, Covers } = list;
  const typeName = getListTypeName(t, Type);
  return (
    <View style={styles.row}>
      <CardZoomPressable
        {...offerMoreActions(onLongPress, t)}
        accessibilityLabel={joinFacts(Name, typeName, String(Count))}
        containerStyle={rowStyles.place}
        href={href}
        onPress={onPress}
        style={({ pressed }) => [rowStyles.card, styles.card, pressed && styles.pressed]}
      >
        <View style={styles.badge}>
          <ListIconBadge icon={Icon} size="card" type={Type} />
        </View>
        <View style={styles.texts}>
          <AppText numberOfLines={2} style={styles.name}>
            {Name}
          </AppText>
          <View style={styles.facts}>
            <View style={styles.kind}>
              <ListTypeIcon color={colors.muted} size={12} type={Type} />
              <AppText color="muted" style={styles.fact} variant="caption">
                {typeName}
              </AppText>
            </View>
            <AppText color="muted" style={[styles.fact, styles.count]} variant="caption">
              {Count > MAX_SHOWN_COUNT ? `${MAX_SHOWN_COUNT}+` : Count}
            </AppText>
            <View style={styles.covers}>
              <ListCovers borderColor={colors.background} covers={Covers} size="card" />
            </View>
          </View>
        </View>
      </CardZoomPressable>
      {onMorePress && <MoreButton onPress={onMorePress} style={rowStyles.more} title={Name} />}
    </View>
  );
});

export function UserListCardSkeleton({ more }: { more: boolean }) {
  return (
    <View style={styles.row}>
      <View style={[rowStyles.card, styles.card]}>
        <View style={styles.badge}>
          <ListIconBadgeSkeleton />
        </View>
        <View style={styles.texts}>
          <SkeletonTextLine style={styles.name} width="72%" />
          <View style={styles.facts}>
            <View style={styles.kind}>
              <SkeletonTextLine style={styles.fact} variant="caption" width={72} />
            </View>
            <SkeletonTextLine style={styles.fact} variant="caption" width={14} />
            <View style={styles.covers}>
              <ListCoversSkeleton />
            </View>
          </View>
        </View>
      </View>
      {more && <MoreButtonSkeleton style={rowStyles.more} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  card: { paddingVertical: 10 },
  pressed: { opacity: 0.68 },
  badge: { marginTop: 2 },
  texts: { flex: 1, minWidth: 0 },
  name: { fontFamily: typography.semibold, fontSize: 17, lineHeight: 26 },
  facts: {
    alignItems: 'center',
    columnGap: spacing.xs,
    flexDirection: 'row',
    flexWrap: 'wrap',
    minHeight: 24,
    pointerEvents: 'none',
  },
  kind: { alignItems: 'center', flexDirection: 'row', flexGrow: 1, gap: spacing.xxs },
  fact: { fontFamily: typography.body, fontSize: 12, lineHeight: 18 },
  count: { fontVariant: ['tabular-nums'], textAlign: 'right' },
  covers: { alignItems: 'flex-end', width: 60 },
});
