/*
 * Draws the card of one service, with its icon, name, status and description, and below a line
 * whatever controls the caller passes as children. A skeleton with the same styles stands in while
 * the connections load. Neither keeps state, so the caller decides what counts as connected and
 * what the body holds.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { StatusPill, StatusPillSkeleton } from '@/ui/controls/StatusPill';
import { Skeleton, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type ConnectionCardProps = {
  name: string;
  /** Drawn in the tile beside the name. */
  icon: ReactNode;
  /**
   * Without it the tile takes the secondary card colour of the theme.
   */
  iconBackground?: string;
  description: string;
  /**
   * Replaces `statusLabel` with the common text for connected services, and gives the pill its dot
   * and success tone.
   */
  connected?: boolean;
  /** Shown while it is not connected. */
  statusLabel: string;
  testID?: string;
  /**
   * Without children the body is left out along with its top line, so the card ends after the
   * description.
   */
  children?: ReactNode;
};

/** One service that exports can go to. */
export function ConnectionCard({
  name,
  icon,
  iconBackground,
  description,
  connected = false,
  statusLabel,
  testID,
  children,
}: ConnectionCardProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  // The tile is hidden from screen readers, as the icon says nothing that the name beside it
  // doesn't.
  return (
    <View style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border }]} testID={testID}>
      <View style={styles.heading}>
        <View aria-hidden style={[styles.tile, { backgroundColor: iconBackground ?? colors.cardSecondary }]}>
          {icon}
        </View>
        <View style={styles.texts}>
          <View style={styles.nameRow}>
            <AppText numberOfLines={1} style={styles.name} variant="label">
              {name}
            </AppText>
            <StatusPill
              label={connected ? t('connections.connected') : statusLabel}
              showDot={connected}
              tone={connected ? 'success' : 'neutral'}
            />
          </View>
          <AppText color="muted" variant="caption">
            {description}
          </AppText>
        </View>
      </View>
      {children && <View style={[styles.body, { borderColor: colors.border }]}>{children}</View>}
    </View>
  );
}

/** `children` is what the card says below the service's name. */
export function ConnectionCardSkeleton({ children }: { children?: ReactNode }) {
  // Takes children by the same rule as the real card: a body with its line appears just when there
  // is something to put in it.
  const { colors } = useAppTheme();
  return (
    <View style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border }]}>
      <View style={styles.heading}>
        <Skeleton style={styles.tile} />
        <View style={styles.texts}>
          <View style={styles.nameRow}>
            <SkeletonTextLine variant="label" width={64} />
            <StatusPillSkeleton width={82} />
          </View>
          <SkeletonTextLine variant="caption" width="54%" />
        </View>
      </View>
      {children && <View style={[styles.body, { borderColor: colors.border }]}>{children}</View>}
    </View>
  );
}

/**
 * Used by the card and its skeleton alike, so a change here keeps the two in step. In `nameRow`
 * the name may shrink to one cut line, and the pill wraps below it when both don't fit; `rowGap`
 * is the space between them then.
 */
const styles = StyleSheet.create({
  card: { borderRadius: radii.lg, borderWidth: StyleSheet.hairlineWidth, gap: spacing.md, padding: spacing.md },
  heading: { flexDirection: 'row', gap: spacing.sm },
  tile: { alignItems: 'center', borderRadius: 12, height: 40, justifyContent: 'center', width: 40 },
  texts: { flex: 1, gap: 2, minWidth: 0 },
  nameRow: { alignItems: 'center', columnGap: spacing.xs, flexDirection: 'row', flexWrap: 'wrap', rowGap: 2 },
  name: { flexShrink: 1 },
  body: { borderTopWidth: StyleSheet.hairlineWidth, gap: 14, paddingTop: spacing.md },
});
