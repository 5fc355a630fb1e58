import { useIsFocused } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { memo, useEffect, useEffectEvent, useId, useMemo, useState, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { parseMindmapEntries } from '@/core/content/mindmap';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { useDismissKeys } from '@/ui/keyboard/useDismissKeys';
import { elevations, pageLayers } from '@/ui/layers';
import { NO_INSETS, useWindowSafeAreaInsets } from '@/ui/layout/environment';
import { OverlayPortal } from '@/ui/overlay/OverlayHost';
import { useContentFontScale } from '@/ui/reading/EpisodeContentText';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { rotatePortraitInsetsForLandscape } from './graph/camera';
import { MindmapCanvas } from './graph/MindmapCanvas';
import { createMindmapCameraMemory } from './graph/mindmapCamera';
import { buildMindmapTree } from './graph/mindmapTree';
import type { MindmapOutline } from './useMindmapOutline';

type EpisodeMindmapGraphProps = {
  episodeTitle: string;
  /** Held by the page, which `onToggleFullscreen` asks to change it. */
  fullscreen: boolean;
  /** The page is too narrow for the graph, so it is shown only in full screen. */
  fullscreenOnly?: boolean;
  height: number;
  markdown: string;
  onLocate: (seconds: number) => void;
  onToggleFullscreen: () => void;
  outline: MindmapOutline;
  /** Shows the full screen a quarter turn clockwise, for phones held upright. */
  rotateFullscreen?: boolean;
  topLeftControl?: ReactNode;
  translationMarkdown?: string | null;
};

/** The mind map as a graph, in its page or over everything. */
export const EpisodeMindmapGraph = memo(function EpisodeMindmapGraph({
  episodeTitle,
  fullscreen,
  fullscreenOnly = false,
  height,
  markdown,
  onLocate,
  onToggleFullscreen,
  outline,
  rotateFullscreen = false,
  topLeftControl,
  translationMarkdown = null,
}: EpisodeMindmapGraphProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const fontScale = useContentFontScale();
  const window = useWindowDimensions();
  const windowInsets = useWindowSafeAreaInsets() ?? NO_INSETS;
  const [cameraMemory] = useState(createMindmapCameraMemory);
  const tree = useMemo(() => {
    const translated = translationMarkdown === null ? null : parseMindmapEntries(translationMarkdown);
    return buildMindmapTree(parseMindmapEntries(markdown), translated, episodeTitle);
  }, [episodeTitle, markdown, translationMarkdown]);
  useDismissKeys(onToggleFullscreen, fullscreen && tree !== null);

  useCloseWithPage(fullscreen, onToggleFullscreen);

  if (fullscreenOnly && (!fullscreen || !tree)) return null;
  if (!tree) {
    return (
      <View style={styles.empty}>
        {topLeftControl}
        <AppText color="muted">{t('episode.emptyMindmap')}</AppText>
      </View>
    );
  }

  const rotated = fullscreen && rotateFullscreen;
  const canvas = (
    <MindmapCanvas
      cameraMemory={cameraMemory}
      episodeTitle={episodeTitle}
      fontScale={fontScale}
      fullscreen={fullscreen}
      height={height}
      markdownKey={`${markdown.length}:${translationMarkdown?.length ?? 0}:${fontScale}`}
      onLocate={(seconds) => {
        if (fullscreen) onToggleFullscreen();
        onLocate(seconds);
      }}
      onToggleFullscreen={onToggleFullscreen}
      outline={outline}
      portraitWidth={window.width}
      rotatedViewport={rotated ? { width: window.height, height: window.width } : null}
      safeInsets={fullscreen ? (rotated ? rotatePortraitInsetsForLandscape(windowInsets) : windowInsets) : null}
      showFullscreenTitle={!fullscreenOnly}
      topLeftControl={topLeftControl}
      tree={tree}
    />
  );
  if (!fullscreen) return canvas;
  return (
    <>
      {!fullscreenOnly && (
        <View
          style={[styles.placeholder, { backgroundColor: colors.cardSecondary, borderColor: colors.border, height }]}
          testID="episode-mindmap-fullscreen-placeholder"
        />
      )}
      <FullscreenOverlay hidesStatusBar={rotated}>{canvas}</FullscreenOverlay>
    </>
  );
});

/** Lies over the whole app. */
function FullscreenOverlay({ hidesStatusBar, children }: { hidesStatusBar: boolean; children: ReactNode }) {
  const { colors } = useAppTheme();
  return (
    <OverlayPortal name={`episode-mindmap-fullscreen-${useId()}`}>
      <View
        aria-modal
        style={[styles.overlay, { backgroundColor: colors.background }]}
        testID="episode-mindmap-fullscreen-overlay"
      >
        {hidesStatusBar && <StatusBar hidden />}
        {children}
      </View>
    </OverlayPortal>
  );
}

/** Closes the full screen when another page opens, for example by a link. */
function useCloseWithPage(isOpen: boolean, close: () => void): void {
  const isFocused = useIsFocused();
  const closeOpen = useEffectEvent(() => {
    if (isOpen) close();
  });
  useEffect(() => {
    if (!isFocused) closeOpen();
  }, [isFocused]);
}

const styles = StyleSheet.create({
  empty: { gap: spacing.sm },
  overlay: { ...StyleSheet.absoluteFill, elevation: elevations.wholePage, zIndex: pageLayers.wholePage },
  placeholder: { borderRadius: radii.md, borderWidth: 1, width: '100%' },
});
