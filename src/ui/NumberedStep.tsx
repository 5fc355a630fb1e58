import { StyleSheet, View } from 'react-native';
import { AppText, useLineHeight } from './AppText';
import { growth } from './textSize';
import { radii, spacing, typography } from './theme';
import { useAppTheme } from './ThemeProvider';

const BADGE_SIZE = 26;

type NumberedStepProps = { number: number; text: string };

/** A step of an instruction. */
export function NumberedStep({ number, text }: NumberedStepProps) {
  // Keeps the number beside the middle of the first line.
  const marginTop = (useLineHeight({ style: styles.text }) - BADGE_SIZE) / 2;
  return (
    <View style={styles.step}>
      <View style={{ marginTop }}>
        <NumberBadge number={number} />
      </View>
      <AppText style={styles.text} textBreakStrategy="balanced">
        {text}
      </AppText>
    </View>
  );
}

export function NumberBadge({ number }: { number: number }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.badge, { backgroundColor: colors.accentSoft, borderColor: colors.accentBorder }]}>
      <AppText color="accent" maxFontSizeMultiplier={growth.little} style={styles.number} variant="caption">
        {number}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  step: { flexDirection: 'row', gap: spacing.sm },
  text: { flex: 1 },
  badge: {
    alignItems: 'center',
    borderRadius: radii.pill,
    borderWidth: StyleSheet.hairlineWidth,
    height: BADGE_SIZE,
    justifyContent: 'center',
    width: BADGE_SIZE,
  },
  number: { fontFamily: typography.semibold, fontVariant: ['tabular-nums'] },
});
