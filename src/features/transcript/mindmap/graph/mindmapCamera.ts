import type { EdgeInsets } from 'react-native-safe-area-context';
import { createStore } from 'zustand/vanilla';
import { hasElapsed } from '@/core/clock';
import type { Size } from '@/ui/layout/length';
import {
  clampMindmapScale,
  computeMindmapAnchorCompensation,
  computeMindmapCenterAtScale,
  computeMindmapFitTransform,
  computeMindmapZoomAtPoint,
  type MindmapTransform,
} from './camera';
import type { MindmapLayout } from './mindmapLayout';

/** Keeps the zoom while the graph moves between its page and the full screen. */
export type MindmapCameraMemory = ReturnType<typeof createMindmapCameraMemory>;

export function createMindmapCameraMemory() {
  let stored: { key: string; scale: number } | null = null;
  return {
    getScale: (key: string) => (stored?.key === key ? stored.scale : null),
    setScale: (key: string, scale: number) => {
      stored = { key, scale: clampMindmapScale(scale) };
    },
  };
}

/** The transform on the screen. Gestures change it on the UI thread. */
type CameraView = {
  read: () => MindmapTransform;
  write: (transform: MindmapTransform, options: { animated: boolean }) => void;
};

type Scene = { contentKey: string; layout: MindmapLayout; viewport: Size; insets: EdgeInsets };

const NOTHING = { x: 0, y: 0, width: 0, height: 0 };

/** Taps so soon after a gesture are ignored: they belong to it. */
const TAP_GUARD_MS = 180;
/** Less than this can't be seen. */
const TOLERANCE = 0.25;

export type MindmapCamera = ReturnType<typeof createMindmapCamera>;

/**
 * Shows the whole graph until the reader takes the camera. From then on it stays, and so does a card that was just
 * folded, while the graph around it is laid out anew.
 */
export function createMindmapCamera(view: CameraView, memory: MindmapCameraMemory, now: () => number = Date.now) {
  let scene: Scene | null = null;
  let isTaken = false;
  let isPlaced = false;
  /** What the camera has, or is moving to. */
  let target = { x: 0, y: 0 };
  let anchor: { nodeId: string; x: number; y: number } | null = null;
  let lastGesture = -Infinity;
  /** A store of its own, so that a zoom renders only what reads it. `area` is the visible part of the graph. */
  const zoom = createStore(() => ({ area: NOTHING, percent: 100 }));

  function aim({ scale, translateX, translateY }: MindmapTransform) {
    target = { x: translateX, y: translateY };
    const { width, height } = scene?.viewport ?? NOTHING;
    const area = { x: -translateX / scale, y: -translateY / scale, width: width / scale, height: height / scale };
    zoom.setState({ area });
  }
  function remember(transform: MindmapTransform) {
    aim(transform);
    if (scene) memory.setScale(scene.contentKey, transform.scale);
    zoom.setState({ percent: Math.round(transform.scale * 100) });
  }
  function apply(transform: MindmapTransform, options: { animated: boolean }) {
    remember(transform);
    view.write(transform, options);
  }

  function place({ layout, viewport, insets }: Scene) {
    if (!isTaken) apply(computeMindmapFitTransform(layout.bounds, viewport, insets), { animated: false });
    else if (!isPlaced) {
      apply(computeMindmapCenterAtScale(layout.bounds, viewport, view.read().scale, insets), { animated: false });
    }
    isPlaced = true;
  }

  function keepAnchor({ layout }: Scene) {
    const node = layout.nodes.find((item) => item.node.id === anchor?.nodeId);
    if (!anchor || !node) {
      anchor = null;
      return;
    }
    const { scale } = view.read();
    const { deltaX, deltaY } = computeMindmapAnchorCompensation(anchor, node, scale);
    if (Math.abs(deltaX) > TOLERANCE || Math.abs(deltaY) > TOLERANCE) {
      const moved = { scale, translateX: target.x + deltaX, translateY: target.y + deltaY };
      aim(moved);
      view.write(moved, { animated: false });
    }
    anchor = { nodeId: anchor.nodeId, x: node.x, y: node.y };
  }

  /** From now on the node stays where it is on the screen. */
  function hold(nodeId: string | undefined) {
    const node = scene?.layout.nodes.find((item) => item.node.id === nodeId);
    anchor = node ? { nodeId: node.node.id, x: node.x, y: node.y } : null;
    isTaken = true;
    isPlaced = true;
  }

  return {
    zoom,
    hold,
    holdRoot: () => hold(scene?.layout.nodes[0]?.node.id),

    /** To be called with every change of the graph or of the view. */
    show(next: Scene) {
      const before = scene;
      scene = next;
      if (before?.contentKey !== next.contentKey) {
        anchor = null;
        isPlaced = false;
        const scale = before ? null : memory.getScale(next.contentKey);
        isTaken = scale !== null;
        if (scale !== null) view.write({ scale, translateX: 0, translateY: 0 }, { animated: false });
      }
      if (next.viewport.width <= 0 || next.viewport.height <= 0) return;
      place(next);
      keepAnchor(next);
    },

    zoomBy(factor: number) {
      if (!scene || scene.viewport.width <= 0 || scene.viewport.height <= 0) return;
      const { width, height } = scene.viewport;
      const shown = view.read();
      hold(undefined);
      apply(computeMindmapZoomAtPoint(shown, shown.scale * factor, width / 2, height / 2), { animated: true });
    },

    /** Shows the whole graph again, also when it changes. */
    fit() {
      if (!scene || scene.viewport.width <= 0 || scene.viewport.height <= 0) return;
      anchor = null;
      isTaken = false;
      apply(computeMindmapFitTransform(scene.layout.bounds, scene.viewport, scene.insets), { animated: true });
    },

    handleGestureEnd(scale: number, translateX: number, translateY: number) {
      hold(undefined);
      lastGesture = now();
      remember({ scale, translateX, translateY });
    },
    isMoving: () => !hasElapsed(TAP_GUARD_MS, lastGesture, now()),
  };
}
