import type { ReactNode } from 'react';
import { StyleSheet, View, type DimensionValue } from 'react-native';
import { AppText } from '../AppText';
import { SkeletonTextLine } from '../skeleton/Skeleton';
import { useTextScale } from '../textSize';
import { spacing, typography } from '../theme';
import { SettingsGroup } from './SettingsGroup';

type SettingsSectionProps = {
  title: string;
  description?: string;
  /** At the end of the heading, such as an add button. */
  action?: ReactNode;
  /** For actions that cannot be undone. */
  destructive?: boolean;
  /** If false, the children have no common card and each draws its own. */
  framed?: boolean;
  children: ReactNode;
};

/** With less room beside the action, the heading's texts get the whole width, and the action stands below. */
const NARROWEST_TEXTS = 200;

/** A titled group of settings. */
export function SettingsSection({
  title,
  description,
  action,
  destructive = false,
  framed = true,
  children,
}: SettingsSectionProps) {
  const fontScale = useTextScale();
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <View style={[styles.texts, { flexBasis: NARROWEST_TEXTS * fontScale }]}>
          <AppText
            accessibilityRole="header"
            color={destructive ? 'danger' : 'muted'}
            style={styles.title}
            variant="caption"
          >
            {title}
          </AppText>
          {description !== undefined && (
            <AppText color="muted" style={styles.description} variant="caption">
              {description}
            </AppText>
          )}
        </View>
        {action}
      </View>
      {framed ? (
        <SettingsGroup destructive={destructive}>{children}</SettingsGroup>
      ) : (
        <View style={styles.column}>{children}</View>
      )}
    </View>
  );
}

type SettingsSectionSkeletonProps = Pick<SettingsSectionProps, 'children' | 'framed'> & {
  /** Of the description. */
  lines?: readonly DimensionValue[];
};

export const SettingsSectionSkeleton = ({ lines = [], framed = true, children }: SettingsSectionSkeletonProps) => (
  <View style={styles.section}>
    <View style={styles.heading}>
      <View style={styles.texts}>
        <SkeletonTextLine style={styles.title} variant="caption" width="28%" />
        {lines.length > 0 && (
          <View>
            {lines.map((width, index) => (
              <SkeletonTextLine key={index} style={styles.description} variant="caption" width={width} />
            ))}
          </View>
        )}
      </View>
    </View>
    {framed ? <SettingsGroup>{children}</SettingsGroup> : <View style={styles.column}>{children}</View>}
  </View>
);

const styles = StyleSheet.create({
  section: { gap: 10 },
  heading: {
    alignItems: 'flex-start',
    columnGap: spacing.sm,
    flexDirection: 'row',
    flexWrap: 'wrap',
    paddingHorizontal: spacing.xs,
    rowGap: spacing.xs,
  },
  texts: { flexGrow: 1, gap: 2, maxWidth: '100%' },
  title: {
    fontFamily: typography.semibold,
    fontSize: 12,
    letterSpacing: 0.5,
    lineHeight: 16,
    textTransform: 'uppercase',
  },
  description: { fontSize: 12.5, lineHeight: 18 },
  column: { gap: 14 },
});
