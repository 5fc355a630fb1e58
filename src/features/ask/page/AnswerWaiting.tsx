/*
 * Draws the page shown while an answer is awaited: a banner with a pulsing dot above placeholders
 * for the sources and the text. It keeps no state about the request; the parent passes `isLong` to
 * add a second line to the banner. The placeholders stand under the same kind of headings in a
 * fixed order, sources first and then the answer.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle } from 'react-native-reanimated';
import { useTranslation } from '@/locales/useTranslation';
import { AppText, useLineHeight } from '@/ui/AppText';
import { FadingRail } from '@/ui/drawing/FadingRail';
import { Block } from '@/ui/skeleton/placeholderParts';
import { SkeletonGroup } from '@/ui/skeleton/Skeleton';
import { TextContentSkeleton } from '@/ui/skeleton/TextContentSkeleton';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useLoop } from '@/ui/useLoop';
import { SectionHeading } from '../answer/SectionHeading';

/** Shown while the service answers: what happens, and the shape of the answer to come. */
export function AnswerWaiting({ isLong }: { isLong: boolean }) {
  const { t } = useTranslation();
  return (
    <View style={styles.page}>
      <WaitingBanner isLong={isLong} />
      <View style={styles.section}>
        <SectionHeading title={t('ask.sources')} />
        <SkeletonGroup>
          <FadingRail gap={10} isProbablyLong scrollEnabled={false}>
            <SourcePlaceholder />
            <SourcePlaceholder />
            <SourcePlaceholder />
          </FadingRail>
        </SkeletonGroup>
      </View>
      <View style={styles.section}>
        <SectionHeading title={t('ask.answer')} />
        <TextContentSkeleton lines={6} />
      </View>
    </View>
  );
}

/**
 * The second text is mounted only when `isLong` is true. It is a polite live region, so a screen
 * reader that supports these can announce it without interrupting.
 */
function WaitingBanner({ isLong }: { isLong: boolean }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  // Measured with the same style and variant as the status text below. The dot is centred in a box
  // of this height, so it stays beside the first line even when the text wraps or the second text
  // appears. If the status text gets another style or variant, change it here too.
  const firstLineHeight = useLineHeight({ style: styles.status, variant: 'label' });
  const fading = useLoop(PULSE, 'back');
  // Opacity is 1 when `fading` is 0 and 0.38 when it is 1, so the dot dims but does not vanish.
  // The value is read inside the animated style, so the pulse needs no new render.
  const pulse = useAnimatedStyle(() => ({ opacity: 1 - 0.62 * fading.get() }));
  return (
    <View style={[styles.banner, { backgroundColor: colors.accentSoft }]}>
      <View style={[styles.dotPlace, { height: firstLineHeight }]}>
        <Animated.View aria-hidden style={[styles.dot, { backgroundColor: colors.accent }, pulse]} />
      </View>
      <View style={styles.bannerTexts}>
        <AppText style={styles.status} variant="label">
          {t('ask.waiting')}
        </AppText>
        {isLong && (
          <AppText accessibilityLiveRegion="polite" color="muted" variant="caption">
            {t('ask.waitingTooLong')}
          </AppText>
        )}
      </View>
    </View>
  );
}

/**
 * One card in the shape of a source. At 232 wide with gaps of 10, three of them take 716, more
 * than a phone held upright shows, so the row runs past the edge. The rail above has scrolling
 * turned off.
 */
function SourcePlaceholder() {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border }]}>
      <Block height={44} radius={9} width={44} />
      <View style={styles.lines}>
        <Block height={12} width="92%" />
        <Block height={12} width="62%" />
        <Block height={10} width="40%" />
      </View>
    </View>
  );
}

/**
 * Stands outside the component so that each render passes the same object to `useLoop`. It is read
 * only on rendering, when the module has finished loading, so it may stand below its use.
 */
const PULSE = { duration: 750, easing: Easing.inOut(Easing.ease) };

/**
 * `status` is used twice, for the text and for measuring its line. `dotPlace` has no height of its
 * own, because that is known only on rendering.
 */
const styles = StyleSheet.create({
  banner: {
    borderRadius: radii.md,
    flexDirection: 'row',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: 14,
  },
  bannerTexts: { flex: 1, gap: spacing.xxs },
  card: {
    borderRadius: radii.md,
    borderWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: 10,
    minHeight: 102,
    padding: spacing.sm,
    width: 232,
  },
  dot: { borderRadius: 5, height: 10, width: 10 },
  dotPlace: { justifyContent: 'center' },
  lines: { flex: 1, gap: spacing.sm, paddingTop: 3 },
  page: { gap: spacing.lg },
  section: { gap: spacing.xs },
  status: { fontSize: 14.5 },
});
