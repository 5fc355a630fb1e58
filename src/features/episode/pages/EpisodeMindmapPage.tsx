import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSharedValue, type SharedValue } from 'react-native-reanimated';
import { EpisodeMindmapGraph } from '@/features/transcript/mindmap/EpisodeMindmapGraph';
import { EpisodeMindmapSection } from '@/features/transcript/mindmap/EpisodeMindmapSection';
import { EpisodeMindmapTools } from '@/features/transcript/mindmap/EpisodeMindmapTools';
import { MindmapViewSwitch } from '@/features/transcript/mindmap/MindmapViewSwitch';
import { useMindmapOutline } from '@/features/transcript/mindmap/useMindmapOutline';
import {
  FLOATING_CONTENT_TOOLS_HEIGHT,
  FLOATING_CONTENT_TOOLS_SECTION_LIFT,
  getContentToolsReserve,
} from '@/ui/layout/contentTools';
import { useVerticalBarEdge } from '@/ui/layout/environment';
import type { MindmapViewMode } from '@/ui/layout/mindmapView';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import type { MindmapView } from '../view/useMindmapView';
import { EpisodeScrollPage, type EpisodePageFrame } from './EpisodeScrollPage';

export type MindmapContent = {
  episodeTitle: string;
  graphHeight: number;
  mindmapView: MindmapView;
  /** A phone that stays upright shows the full-screen graph lying. */
  rotateFullscreen: boolean;
};

type EpisodeMindmapPageProps = MindmapContent & {
  frame: EpisodePageFrame & { contentInset: number; floatingTopInset: SharedValue<number> };
  isSelected: boolean;
  /** Null where the page has none; the footer then says why. */
  markdown: string | null;
  translationMarkdown: string | null;
  onLocate: (seconds: number) => void;
  toolsHost: string | null;
  header: ReactNode;
  footer: ReactNode;
};

/** The mind map: a graph where the window has room, else a tree whose graph opens over the whole screen. */
export function EpisodeMindmapPage(props: EpisodeMindmapPageProps) {
  const { episodeTitle, frame, graphHeight, markdown, mindmapView, onLocate, translationMarkdown } = props;
  const { isGraphAvailable, pickView, view } = mindmapView;
  const verticalBarEdge = useVerticalBarEdge();
  const insets = useInsetsOrNone();
  const tree = useMindmapOutline(markdown ?? '', 'tree');
  const graph = useMindmapOutline(markdown ?? '', 'mindmap');
  const [isFullscreen, setFullscreen] = useState(false);
  const toggleFullscreen = () => setFullscreen((isOpen) => !isOpen);
  const anchorY = useSharedValue(0);
  const toolsReady = useSharedValue(0);

  const hasText = Boolean(markdown);
  const isGraphInPage = isGraphAvailable && view === 'mindmap' && hasText;
  const hasTools = !isGraphInPage && markdown !== null && tree.hasBranches;
  const reserve = hasTools ? getContentToolsReserve(verticalBarEdge !== null) : 0;
  const contentInset = isGraphInPage ? spacing.md : frame.contentInset;

  const viewSwitch = (
    <MindmapViewSwitch
      compact={!isGraphAvailable}
      onChange={isGraphAvailable ? pickView : (next: MindmapViewMode) => setFullscreen(next === 'mindmap')}
      value={isFullscreen && !isGraphAvailable ? 'mindmap' : view}
    />
  );
  const graphProps = {
    episodeTitle,
    fullscreen: isFullscreen,
    height: graphHeight,
    markdown: markdown ?? '',
    onLocate,
    onToggleFullscreen: toggleFullscreen,
    outline: graph,
    translationMarkdown,
  };
  return (
    <EpisodeScrollPage
      active={props.isSelected}
      binding={frame.binding}
      contentInset={contentInset}
      minContentHeight={frame.minContentHeight}
      name="mindmap"
      renderOverlay={
        hasTools
          ? (offset) => (
              <EpisodeMindmapTools
                anchorY={anchorY}
                contentRight={contentInset + insets.right}
                floatingTopInset={frame.floatingTopInset}
                hostName={props.toolsHost}
                insets={insets}
                outline={tree}
                ready={toolsReady}
                scrollOffset={offset}
                verticalBarEdge={verticalBarEdge}
              />
            )
          : undefined
      }
      snapOffsets={frame.snapOffsets}
    >
      {props.header}
      {markdown !== null && (
        <View
          onLayout={({ nativeEvent }) => {
            anchorY.set(nativeEvent.layout.y);
            toolsReady.set(1);
          }}
          style={[(hasText || reserve > 0) && styles.lifted, !hasText && { paddingTop: reserve }]}
          testID="episode-mindmap-content"
        >
          {isGraphInPage ? (
            <EpisodeMindmapGraph {...graphProps} topLeftControl={viewSwitch} />
          ) : (
            <>
              {hasText && <View style={styles.switchRow}>{viewSwitch}</View>}
              <EpisodeMindmapSection onLocate={onLocate} outline={tree} translationMarkdown={translationMarkdown} />
              {hasText && !isGraphAvailable && (
                <EpisodeMindmapGraph {...graphProps} fullscreenOnly rotateFullscreen={props.rotateFullscreen} />
              )}
            </>
          )}
        </View>
      )}
      {props.footer}
    </EpisodeScrollPage>
  );
}

const styles = StyleSheet.create({
  lifted: { marginTop: -FLOATING_CONTENT_TOOLS_SECTION_LIFT },
  switchRow: { alignItems: 'flex-start', marginBottom: spacing.sm, minHeight: FLOATING_CONTENT_TOOLS_HEIGHT },
});
