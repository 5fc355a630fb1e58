/*
 * Shows a floating pill with the current chapter's number and title, and renders the sheet that
 * lists the chapters. Both take the current index from the reader's state, so they agree. Pressing
 * the pill asks the reader to open its "chapters" panel; the pill keeps no open state of its own.
 */
import ChevronDownIcon from 'lucide-react-native/icons/chevron-down';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { type AnimatedStyle } from 'react-native-reanimated';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { elevations, pageLayers } from '@/ui/layers';
import { FLOATING_CONTENT_TOOLS_HEIGHT, getFloatingContentToolsWidth } from '@/ui/layout/contentTools';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useFloatingSurfaceColor } from '../floating/useFloatingSurfaceColor';
import { useReaderPage, useReaderState } from '../reader/ReaderContext';
import { getCurrentChapter } from '../reader/readerState';
import { ChapterSheet, type ChapterSheetProps } from './ChapterSheet';

/**
 * `currentIndex` is left out because the component derives it from the reader; the sheet's other
 * props are passed through.
 */
type ChapterNavigationProps = Omit<ChapterSheetProps, 'currentIndex'> & {
  left: number;
  right: number;
  style: StyleProp<AnimatedStyle<ViewStyle>>;
  toolsInVerticalBar: boolean;
};

/** Names the chapter that is heard, or read, and leads to the others. */
export function ChapterNavigation({ left, right, style, toolsInVerticalBar, ...sheet }: ChapterNavigationProps) {
  const { chapters } = sheet;
  // If the index points to no chapter, as with an empty list, the pill is left out while the sheet
  // is still rendered.
  const currentIndex = useReaderState(getCurrentChapter);
  const hasLeft = useReaderState(({ isFollowing, isInPlayer }) => isInPlayer && !isFollowing);
  // Keeps the pill clear of the tools on its right: room for two, or three once the listener has
  // left the followed position in the player. The gap is added only with the tools; in a vertical
  // bar they take no width here, so a `right` of 16 stays 16.
  const toolsWidth = toolsInVerticalBar ? 0 : getFloatingContentToolsWidth(hasLeft ? 3 : 2) + spacing.xs;
  return (
    <>
      <Animated.View style={[styles.layer, { left, right: right + toolsWidth }, style]}>
        {chapters[currentIndex] && (
          <ChapterPill count={chapters.length} index={currentIndex} title={chapters[currentIndex].title} />
        )}
      </Animated.View>
      <ChapterSheet {...sheet} currentIndex={currentIndex} />
    </>
  );
}

/**
 * The pill has a fixed height, so its text may grow by a fifth at most: a system font scale of 1.5
 * is drawn at 1.2.
 */
const LARGEST_FONT_SCALE = 1.2;

/**
 * `index` counts from zero and is shown from one: index 2 of 12 chapters reads "3/12".
 */
function ChapterPill({ count, index, title }: { count: number; index: number; title: string | undefined }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const surface = useFloatingSurfaceColor();
  const { reader } = useReaderPage();
  // `||` also catches a title of nothing but spaces, which `trim` turns into an empty string.
  const name = title?.trim() || t('episode.untitledChapter');
  return (
    <AppPressable
      accessibilityHint={t('episode.jumpToChapterHint')}
      accessibilityLabel={t('episode.currentChapterButton', { current: index + 1, title: name, total: count })}
      onPress={() => reader.openPanel('chapters')}
      style={({ pressed }) => [
        styles.pill,
        { backgroundColor: surface, borderColor: colors.border },
        pressed && styles.pressed,
      ]}
      testID="episode-transcript-chapter-pill"
    >
      <View style={[styles.badge, { backgroundColor: colors.cardSecondary }]}>
        <AppText color="muted" maxFontSizeMultiplier={LARGEST_FONT_SCALE} style={styles.number}>
          {`${index + 1}/${count}`}
        </AppText>
      </View>
      <AppText maxFontSizeMultiplier={LARGEST_FONT_SCALE} numberOfLines={1} style={styles.title} variant="caption">
        {name}
      </AppText>
      <ChevronDownIcon color={colors.muted} size={14} />
    </AppPressable>
  );
}

/**
 * `box-none` lets touches beside the pill reach the transcript beneath the layer. The pill is as
 * wide as its content up to the layer's width; beyond that the title shrinks and is cut to one
 * line, leaving badge and arrow visible.
 */
const styles = StyleSheet.create({
  badge: { borderRadius: radii.pill, paddingHorizontal: 6, paddingVertical: 2 },
  layer: { pointerEvents: 'box-none', position: 'absolute', top: 0, zIndex: pageLayers.tools },
  number: { fontFamily: typography.bold, fontSize: 10.5, fontVariant: ['tabular-nums'], lineHeight: 14 },
  pill: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderRadius: radii.pill,
    borderWidth: 1,
    elevation: elevations.tools,
    flexDirection: 'row',
    gap: 6,
    height: FLOATING_CONTENT_TOOLS_HEIGHT,
    maxWidth: '100%',
    paddingLeft: spacing.xs,
    paddingRight: spacing.sm,
  },
  pressed: { opacity: 0.65 },
  title: { flexShrink: 1, fontFamily: typography.semibold },
});
