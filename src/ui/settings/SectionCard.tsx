import ArrowUpRightIcon from 'lucide-react-native/icons/arrow-up-right';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import type { AppIcon } from '../icon';
import { LoadingIndicator } from '../LoadingIndicator';
import { Skeleton, SkeletonTextLine } from '../skeleton/Skeleton';
import { useTextScale } from '../textSize';
import { spacing } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import { getTone, type SectionCardTone } from './tones';

type SectionCardProps = {
  title: string;
  description?: string;
  icon: AppIcon;
  iconTone?: SectionCardTone;
  /** Without it, the row only shows information. */
  onPress?: () => void;
  /** The row leaves the modal and opens a screen, the browser or another app. */
  external?: boolean;
  loading?: boolean;
  /** A line below it. */
  divider?: boolean;
  accessibilityLabel?: string;
};

/** A row of a `SettingsSection` that opens something or shows information. */
export function SectionCard({ onPress, loading = false, accessibilityLabel, ...row }: SectionCardProps) {
  const { colors } = useAppTheme();
  const content = <RowContent {...row} isPressable={onPress !== undefined} loading={loading} />;
  if (!onPress) return content;
  return (
    <AppPressable
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ busy: loading }}
      disabled={loading}
      onPress={onPress}
      style={({ pressed }) => pressed && { backgroundColor: colors.cardSecondary }}
    >
      {content}
    </AppPressable>
  );
}

/** With larger text, or on a narrow phone, a description takes as many as it needs. */
const DESCRIPTION_LINES = 2;
const NARROW = 400;

type RowContentProps = Pick<
  SectionCardProps,
  'description' | 'divider' | 'external' | 'icon' | 'iconTone' | 'loading' | 'title'
> & { isPressable: boolean };

function RowContent({
  title,
  description,
  icon: Icon,
  iconTone = 'slate',
  isPressable,
  external = false,
  loading,
  divider = true,
}: RowContentProps) {
  const { colors, isDark } = useAppTheme();
  const isNarrow = useWindowDimensions().width < NARROW;
  const needsMoreLines = useTextScale() > 1 || isNarrow;
  const tone = getTone(iconTone, isDark, colors);
  const EndIcon = external ? ArrowUpRightIcon : ChevronRightIcon;
  return (
    <View style={styles.row}>
      <View aria-hidden style={[styles.tile, { backgroundColor: tone.tile }]}>
        <Icon color={tone.glyph} size={18} />
      </View>
      <View style={[styles.rest, divider && [styles.divider, { borderColor: colors.border }]]}>
        <View style={styles.texts}>
          <AppText variant="label">{title}</AppText>
          {!!description && (
            <AppText
              color="muted"
              numberOfLines={needsMoreLines ? undefined : DESCRIPTION_LINES}
              textBreakStrategy="balanced"
              variant="caption"
            >
              {description}
            </AppText>
          )}
        </View>
        {loading ? (
          <LoadingIndicator color={colors.muted} />
        ) : (
          isPressable && <EndIcon color={colors.muted} size={17} />
        )}
      </View>
    </View>
  );
}

export const SectionCardSkeleton = () => (
  <View style={styles.row}>
    <Skeleton style={styles.tile} />
    <View style={styles.rest}>
      <View style={styles.texts}>
        <SkeletonTextLine variant="label" width="58%" />
        <SkeletonTextLine variant="caption" width="78%" />
      </View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm, paddingLeft: spacing.md },
  tile: { alignItems: 'center', borderRadius: 12, height: 36, justifyContent: 'center', marginVertical: 12, width: 36 },
  /** The line below the row begins under the text. */
  rest: {
    alignItems: 'center',
    flex: 1,
    flexDirection: 'row',
    gap: spacing.sm,
    marginRight: spacing.md,
    minHeight: 60,
    paddingVertical: 12,
  },
  divider: { borderBottomWidth: StyleSheet.hairlineWidth },
  texts: { flex: 1, gap: 2 },
});
