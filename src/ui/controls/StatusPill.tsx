import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { AppText, useLineHeight } from '../AppText';
import { Skeleton } from '../skeleton/Skeleton';
import { radii, typography } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import { getStatusPillColors, type StatusPillTone } from './statusPillColors';

type StatusPillProps = {
  label: string;
  tone?: StatusPillTone;
  showDot?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

export function StatusPill({ label, tone = 'neutral', showDot = false, style, testID }: StatusPillProps) {
  const { colors, isDark } = useAppTheme();
  const look = getStatusPillColors(tone, isDark, colors);
  return (
    <View style={[styles.pill, { backgroundColor: look.background }, style]} testID={testID}>
      {showDot && <View style={[styles.dot, { backgroundColor: look.dot }]} />}
      <AppText style={[styles.label, { color: look.text }]} variant="caption">
        {label}
      </AppText>
    </View>
  );
}

export const StatusPillSkeleton = ({ width }: { width: number }) => (
  <Skeleton style={{ borderRadius: radii.pill, height: useLineHeight(labelLook) + 2 * PADDING, width }} />
);

const PADDING = 3;

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderRadius: radii.pill,
    flexDirection: 'row',
    gap: 5,
    maxWidth: '100%',
    paddingHorizontal: 9,
    paddingVertical: PADDING,
  },
  dot: { borderRadius: 3, height: 6, width: 6 },
  label: { flexShrink: 1, fontFamily: typography.semibold, fontSize: 12, lineHeight: 16 },
});

const labelLook = { style: styles.label, variant: 'caption' } as const;
