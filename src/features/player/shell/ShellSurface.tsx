/*
 * Draws the moving box that holds the player, as a stack of layers behind its children. The shared
 * rect gives its place and size, while progress blends each layer from the row's look to the open
 * player's. These values are read inside animated styles, so a frame of the animation needs no
 * React render. The theme picks the material, and the frame's radius tells a card from a player
 * that fills the window.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { interpolateColor, useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import { supportsBoxShadow } from '@/ui/drawing/boxShadow';
import { GlassBlur, type BlurTarget } from '@/ui/glass/PlayerGlass';
import { glassHighlightInset, playerMaterial } from '@/ui/glass/playerMaterial';
import { appLayers, elevations } from '@/ui/layers';
import type { PlayerCardFrame } from '@/ui/layout/playerCardLayout';
import { useAppTheme } from '@/ui/ThemeProvider';
import { mix, partOf, type Rect } from './morph';
import { TintGradients } from './tint/TintGradients';
import type { Expansion } from './useExpansion';
import type { usePlayerTint } from './tint/usePlayerTint';

/**
 * Corner radius at progress 0. A window-filling player, with radius 0, has 7 left halfway.
 */
const ROW_RADIUS = 14;

type ShellSurfaceProps = {
  blurTarget?: BlurTarget;
  expansion: Expansion;
  /** The open player's. */
  frame: PlayerCardFrame;
  /** Where the surface is now. */
  rect: SharedValue<Rect>;
  tint: ReturnType<typeof usePlayerTint>;
  children: ReactNode;
};

/** The player's background: frosted glass for the row, the cover's colours for the open player. */
export function ShellSurface({ blurTarget, expansion, frame, rect, tint, children }: ShellSurfaceProps) {
  const { colors, isDark } = useAppTheme();
  const material = playerMaterial[isDark ? 'dark' : 'light'];
  const { press, progress } = expansion;
  const isCard = frame.radius > 0;

  // Moves before it scales, so the press effect does not shrink the distance moved. A full press
  // gives a scale of 0.985 and an opacity of 0.82. Elevation is only used where box shadows are
  // not supported, and is gone by progress 0.35.
  const place = useAnimatedStyle(() => {
    const { x, y, width, height } = rect.get();
    return {
      elevation: HAS_SHADOW ? 0 : mix(partOf(progress.get(), 0, 0.35), elevations.playerGlass, 0),
      height,
      opacity: 1 - 0.18 * press.get(),
      transform: [{ translateX: x }, { translateY: y }, { scale: 1 - 0.015 * press.get() }],
      width,
    };
  });
  const rounded = useAnimatedStyle(() => ({ borderRadius: mix(progress.get(), ROW_RADIUS, frame.radius) }));
  // A player that fills the window has no edge to draw.
  const edge = useAnimatedStyle(() => ({
    borderRadius: mix(progress.get(), ROW_RADIUS, frame.radius),
    opacity: isCard ? 1 : 1 - partOf(progress.get(), 0, 0.14),
  }));
  // Lies above the blur and lets it through by the material's tint opacity. It must reach 1 at the
  // end, because the blur below is hidden from then on.
  const base = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(progress.get(), [0, 1], [colors.card, colors.background]),
    opacity: mix(progress.get(), material.tintOpacity, 1),
  }));
  // The open player is opaque, so the blur behind it is switched off.
  const blur = useAnimatedStyle(() => ({ opacity: progress.get() >= 1 ? 0 : 1 }));

  // The shadow layer stays outside the surface, whose hidden overflow would cut it off. Inside,
  // later layers cover earlier ones: blur, base colour, tint, border, highlight, then the
  // children.
  return (
    <Animated.View style={[styles.shell, place]} testID="episode-player">
      <Animated.View style={[styles.fill, HAS_SHADOW && { boxShadow: material.boxShadow }, edge]} />
      <Animated.View style={[styles.surface, rounded]}>
        <Animated.View style={[styles.fill, blur]}>
          <GlassBlur blurTarget={blurTarget} />
        </Animated.View>
        <Animated.View style={[styles.fill, base]} />
        <TintGradients progress={progress} rect={rect} size={frame} tint={tint} />
        <Animated.View style={[styles.fill, styles.line, { borderColor: material.borderColor }, edge]} />
        <Animated.View
          style={[glassHighlightInset, styles.untouchable, { borderColor: material.highlightColor }, edge]}
        />
        {children}
      </Animated.View>
    </Animated.View>
  );
}

/**
 * Read only while rendering or animating, after the whole module has run, so it may stand below
 * the component.
 */
const HAS_SHADOW = supportsBoxShadow();

const styles = StyleSheet.create({
  fill: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  line: { borderWidth: StyleSheet.hairlineWidth },
  shell: { left: 0, pointerEvents: 'box-none', position: 'absolute', top: 0, zIndex: appLayers.openPlayer },
  surface: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'box-none' },
  untouchable: { pointerEvents: 'none' },
});
