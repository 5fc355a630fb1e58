import { memo, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import type { BlurTarget } from '@/ui/glass/PlayerGlass';
import { useAppTheme } from '@/ui/ThemeProvider';
import { BlurBackdrop } from '../glass/BlurBackdrop';
import { createDetailHeaderTint, type DetailHeaderTone } from '../tint/detailHeaderTint';
import { createListHeaderTint, type ListType } from '../tint/listHeaderTint';
import { useColorFade } from './useColorFade';

type CollapsibleHeaderGlassProps = {
  artworkColor?: string | null;
  blurTarget: BlurTarget;
  /** Colours the glass of list pages. */
  listKind?: ListType;
  tone: DetailHeaderTone | 'list';
};

/** Glass in the colour of a detail page; fills its parent. A toolbar pinned below the header shows the same. */
export const CollapsibleHeaderGlass = memo(function CollapsibleHeaderGlass({
  artworkColor = null,
  blurTarget,
  listKind = 'Episodes',
  tone,
}: CollapsibleHeaderGlassProps) {
  const { colors, isDark } = useAppTheme();
  const { glassTint } = useMemo(
    () =>
      tone === 'list'
        ? createListHeaderTint(listKind, isDark)
        : createDetailHeaderTint(artworkColor, colors, isDark, tone),
    [artworkColor, colors, isDark, listKind, tone],
  );
  const tintStyle = useColorFade(glassTint, `${isDark}:${tone}:${listKind}`);
  return (
    <>
      <BlurBackdrop isDark={isDark} target={blurTarget} />
      <Animated.View style={[StyleSheet.absoluteFill, tintStyle]} />
    </>
  );
});
