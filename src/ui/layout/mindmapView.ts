import { isPhoneScreen, type WindowClass } from './windowClass';
import type { Size } from './length';

export const mindmapViewModes = ['mindmap', 'tree'] as const;
export type MindmapViewMode = (typeof mindmapViewModes)[number];

/** A compact window is too small for the graph, so it shows the tree. */
export function mindmapGraphAvailable(windowClass: WindowClass): boolean {
  return windowClass !== 'compact';
}

export function getInitialMindmapView(preferred: MindmapViewMode, windowClass: WindowClass): MindmapViewMode {
  return mindmapGraphAvailable(windowClass) ? preferred : 'tree';
}

export function shouldRotateMindmapFullscreen(platform: string, screen: Size): boolean {
  return platform !== 'web' && isPhoneScreen(screen);
}
