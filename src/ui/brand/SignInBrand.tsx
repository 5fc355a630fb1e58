/*
 * Stacks the round mark, the wordmark and the slogan in the middle of a column. The wordmark is
 * tinted with the theme's foreground, so it stays readable on light and dark, while the mark keeps
 * its own colours.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '../AppText';
import { spacing } from '../theme';
import { useAppTheme } from '../ThemeProvider';

/** The logo, the name and the slogan. */
export function SignInBrand() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  // `accessible` joins the parts into one element, so a screen reader reads the one label and not
  // each piece.
  return (
    <View accessibilityLabel={t('auth.brand')} accessibilityRole="image" accessible style={styles.brand}>
      <View style={styles.halo}>
        <View style={[styles.ring, { borderColor: colors.accentBorder }]} />
        <Image source={require('../../../assets/sonivex-mark.png')} style={styles.mark} />
      </View>
      <Image
        contentFit="contain"
        source={require('../../../assets/sonivex-wordmark.svg')}
        style={styles.wordmark}
        tintColor={colors.foreground}
      />
      <AppText color="muted" style={styles.slogan}>
        {t('auth.slogan')}
      </AppText>
    </View>
  );
}

/**
 * The halo is a circle because its radius of 38 is half its side of 76. The mark of 64 leaves 6
 * free on every side, and the ring lies on the halo's edge without taking up room.
 */
const styles = StyleSheet.create({
  brand: { alignItems: 'center', gap: spacing.sm },
  halo: {
    alignItems: 'center',
    borderRadius: 38,
    boxShadow: '0 10px 28px rgba(114, 87, 232, 0.22)',
    height: 76,
    justifyContent: 'center',
    width: 76,
  },
  ring: {
    borderRadius: 38,
    borderWidth: 1,
    bottom: 0,
    left: 0,
    opacity: 0.45,
    position: 'absolute',
    right: 0,
    top: 0,
  },
  mark: { borderRadius: 32, height: 64, width: 64 },
  wordmark: { height: 30, width: 160 },
  slogan: { maxWidth: 300, textAlign: 'center' },
});
