import { useLayoutEffect, useMemo, useState, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { type AnimatedStyle } from 'react-native-reanimated';
import type { EdgeInsets } from 'react-native-safe-area-context';
import { FLOATING_CONTENT_TOOLS_HEIGHT } from '@/ui/layout/contentTools';
import { NO_INSETS } from '@/ui/layout/environment';
import type { Size } from '@/ui/layout/length';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import { useSameWhileEqual } from '@/ui/rendering/useSameWhileEqual';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { MindmapOutline } from '../useMindmapOutline';
import type { MindmapCamera, MindmapCameraMemory } from './mindmapCamera';
import { MindmapDotGrid, MindmapEdgesLayer } from './MindmapDrawings';
import { MindmapGraphNode, type MindmapGraphNodeProps } from './MindmapGraphNode';
import { computeMindmapLayout, type MindmapLayout } from './mindmapLayout';
import { MindmapToolbar, type MindmapToolbarProps } from './MindmapToolbar';
import type { MindmapTreeNode } from './mindmapTree';
import { MindmapZoomControls } from './MindmapZoomControls';
import { useCameraView } from './useCameraView';
import { useEdgeReveal } from './useEdgeReveal';
import { useMeasuredSizes } from './useMeasuredSizes';

type MindmapCanvasProps = Pick<
  MindmapToolbarProps,
  'episodeTitle' | 'fullscreen' | 'onToggleFullscreen' | 'showFullscreenTitle' | 'topLeftControl'
> & {
  cameraMemory: MindmapCameraMemory;
  fontScale: number;
  /** Height of the frame, unless in full screen. */
  height: number;
  /** Changes with the text and its size. Measured card sizes and the zoom belong to one key. */
  markdownKey: string;
  onLocate: (seconds: number) => void;
  outline: MindmapOutline;
  portraitWidth: number;
  /** The size of a stage turned a quarter clockwise; null for an upright one. */
  rotatedViewport: Size | null;
  /** Null unless in full screen. On a rotated stage, these are rotated too. */
  safeInsets: EdgeInsets | null;
  tree: MindmapTreeNode;
};

/** The graph under a camera, in a frame of its page or over the whole screen. */
export function MindmapCanvas({
  cameraMemory,
  fontScale,
  height,
  markdownKey,
  onLocate,
  outline,
  portraitWidth,
  rotatedViewport,
  safeInsets,
  tree,
  ...toolbar
}: MindmapCanvasProps) {
  const { colors } = useAppTheme();
  const [frame, setFrame] = useState<Size>({ width: 0, height: 0 });
  const rotated = rotatedViewport !== null;
  const viewport = useSameWhileEqual(rotatedViewport ?? frame);
  const corners = useSameWhileEqual(growInsets(safeInsets ?? NO_INSETS, spacing.sm, spacing.sm));
  const { camera, gesture, style } = useCameraView(cameraMemory, { rotated, portraitWidth });
  const { sizes, measure } = useMeasuredSizes(markdownKey);
  const { collapsedIndexes } = outline;
  const layout = useMemo(
    () => computeMindmapLayout(tree, collapsedIndexes, sizes, { fontScale }),
    [tree, collapsedIndexes, sizes, fontScale],
  );
  useLayoutEffect(() => {
    // The tools stand above and below the graph; a turned phone has no height to spare for that.
    const toolsRoom = rotated ? spacing.xs : FLOATING_CONTENT_TOOLS_HEIGHT + spacing.sm;
    const insets = growInsets(corners, toolsRoom, spacing.xs);
    camera.show({ contentKey: markdownKey, insets, layout, viewport });
  }, [camera, corners, layout, markdownKey, rotated, viewport]);

  const edges = useEdgeReveal(sizes);
  const callbacks = useSameFunctions({
    locate: (seconds: number) => {
      if (!camera.isMoving()) onLocate(seconds);
    },
    toggle: (outlineIndex: number, nodeId: string) => {
      if (camera.isMoving()) return;
      camera.hold(nodeId);
      edges.show();
      outline.toggle(outlineIndex);
    },
  });

  const graph = (
    <GraphLayer
      areEdgesShown={edges.isShown}
      camera={camera}
      fontScale={fontScale}
      layout={layout}
      onLocate={callbacks.locate}
      onMeasure={measure}
      onToggle={callbacks.toggle}
      style={style}
    />
  );
  const overlays = (
    <>
      <MindmapToolbar
        {...toolbar}
        corners={corners}
        onCollapseAll={() => {
          camera.holdRoot();
          edges.show();
          outline.collapseAll();
        }}
        onExpandAll={() => {
          camera.holdRoot();
          edges.hideDuring(outline.expandAll);
        }}
        outline={outline}
      />
      <MindmapZoomControls bottom={corners.bottom} camera={camera} right={corners.right} />
    </>
  );

  return (
    <View
      onLayout={({ nativeEvent: { layout: size } }) => {
        const next = { width: Math.round(size.width), height: Math.round(size.height) };
        const isSame = next.width === frame.width && next.height === frame.height;
        if (next.width > 0 && next.height > 0 && !isSame) setFrame(next);
      }}
      style={[
        styles.frame,
        { backgroundColor: colors.background, borderColor: colors.border },
        toolbar.fullscreen ? styles.fill : [styles.inline, { height }],
      ]}
      testID={toolbar.fullscreen ? 'episode-mindmap-graph-fullscreen' : 'episode-mindmap-graph'}
    >
      <MindmapDotGrid />
      <GestureDetector gesture={gesture}>
        <View collapsable={false} style={styles.stage} testID="episode-mindmap-gesture-stage">
          {rotatedViewport ? (
            <TurnedStage size={rotatedViewport} testID="episode-mindmap-rotated-stage">
              {graph}
            </TurnedStage>
          ) : (
            graph
          )}
        </View>
      </GestureDetector>
      {rotatedViewport ? <TurnedStage size={rotatedViewport}>{overlays}</TurnedStage> : overlays}
    </View>
  );
}

const growInsets = ({ top, right, bottom, left }: EdgeInsets, vertical: number, horizontal: number): EdgeInsets => ({
  top: top + vertical,
  right: right + horizontal,
  bottom: bottom + vertical,
  left: left + horizontal,
});

type GraphLayerProps = Pick<MindmapGraphNodeProps, 'fontScale' | 'onLocate' | 'onMeasure' | 'onToggle'> & {
  areEdgesShown: boolean;
  camera: MindmapCamera;
  layout: MindmapLayout;
  style: StyleProp<AnimatedStyle<ViewStyle>>;
};

/** The cards and their lines, moved and scaled by the camera. */
function GraphLayer({ areEdgesShown, camera, layout: { bounds, edges, nodes }, style, ...node }: GraphLayerProps) {
  return (
    <Animated.View style={[styles.camera, { height: bounds.height, width: bounds.width }, style]}>
      {areEdgesShown && <MindmapEdgesLayer camera={camera} edges={edges} />}
      {nodes.map(({ width, height, ...place }) => (
        <MindmapGraphNode {...node} {...place} key={place.node.id} />
      ))}
    </Animated.View>
  );
}

/** A wide stage on an upright phone: a quarter turn clockwise, in the middle of the screen. */
function TurnedStage({ size, testID, children }: { size: Size; testID?: string; children: ReactNode }) {
  return (
    <View style={styles.turner} testID={testID}>
      <View style={[styles.turned, size]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  camera: { left: 0, position: 'absolute', top: 0, transformOrigin: 'top left' },
  fill: { flex: 1 },
  frame: { overflow: 'hidden' },
  inline: { borderRadius: radii.md, borderWidth: 1, width: '100%' },
  stage: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  turned: { flexShrink: 0, pointerEvents: 'box-none', transform: [{ rotate: '90deg' }] },
  turner: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
});
