import CollapseAllIcon from 'lucide-react-native/icons/list-chevrons-down-up';
import ExpandAllIcon from 'lucide-react-native/icons/list-chevrons-up-down';
import { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import { useTranslation } from '@/locales/useTranslation';
import { spacing } from '@/ui/theme';
import { FloatingContentTools, type FloatingToolsPlace } from '../floating/FloatingContentTools';
import { FloatingToolButton } from '../floating/FloatingToolButton';
import type { MindmapOutline } from './useMindmapOutline';

type EpisodeMindmapToolsProps = FloatingToolsPlace & {
  outline: MindmapOutline;
  /** The top of the mind map in the scrolling content. */
  anchorY: SharedValue<number>;
  scrollOffset: SharedValue<number>;
  /** 1 once the mind map has its place. */
  ready: SharedValue<number>;
  /** How high the tools may stand now; they follow the header above the page. */
  floatingTopInset?: SharedValue<number>;
};

/** Folds and unfolds the whole tree. The tools ride with its top, and stay below the header. */
export function EpisodeMindmapTools({
  outline,
  anchorY,
  scrollOffset,
  ready,
  floatingTopInset,
  ...place
}: EpisodeMindmapToolsProps) {
  const { t } = useTranslation();
  const isBesideRail = place.verticalBarEdge !== null;
  const style = useAnimatedStyle(() => {
    const riding = Math.max(floatingTopInset?.get() ?? spacing.sm, anchorY.get() - scrollOffset.get());
    return { opacity: ready.get(), transform: [{ translateY: isBesideRail ? 0 : riding }] };
  });
  return (
    <FloatingContentTools {...place} portalName="mindmap-tools" style={style} testID="episode-mindmap-tools">
      <FloatingToolButton
        disabled={!outline.canExpandAll}
        icon={ExpandAllIcon}
        label={t('episode.expandAllMindmap')}
        onPress={outline.expandAll}
      />
      <FloatingToolButton
        disabled={!outline.canCollapseAll}
        icon={CollapseAllIcon}
        label={t('episode.collapseAllMindmap')}
        onPress={outline.collapseAll}
      />
    </FloatingContentTools>
  );
}
