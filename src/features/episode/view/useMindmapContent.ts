import { useState } from 'react';
import { Dimensions, Platform, useWindowDimensions } from 'react-native';
import { shouldRotateMindmapFullscreen } from '@/ui/layout/mindmapView';
import { useSameWhileEqual } from '@/ui/rendering/useSameWhileEqual';
import { useContentOverlayBottom, useInsetsOrNone } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import type { MindmapContent } from '../pages/EpisodeMindmapPage';
import { useMindmapView } from './useMindmapView';

const LEAST_GRAPH_HEIGHT = 440;
const LARGEST_GRAPH_HEIGHT = 720;

/** What the mind map's page needs besides its text. */
export function useMindmapContent(episodeTitle: string, compactHeaderHeight: number): MindmapContent {
  const { height } = useWindowDimensions();
  const { bottom } = useInsetsOrNone();
  const overlayBottom = useContentOverlayBottom();
  const mindmapView = useMindmapView();
  const [rotateFullscreen] = useState(() => shouldRotateMindmapFullscreen(Platform.OS, Dimensions.get('screen')));
  // As high as what stays free below the small header.
  const free = Math.round(height - compactHeaderHeight - bottom - overlayBottom - spacing.xl);
  const graphHeight = Math.min(LARGEST_GRAPH_HEIGHT, Math.max(LEAST_GRAPH_HEIGHT, free));
  return useSameWhileEqual({ episodeTitle, graphHeight, mindmapView, rotateFullscreen });
}
