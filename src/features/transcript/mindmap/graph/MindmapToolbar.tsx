import ArrowLeftIcon from 'lucide-react-native/icons/arrow-left';
import CollapseAllIcon from 'lucide-react-native/icons/list-chevrons-down-up';
import ExpandAllIcon from 'lucide-react-native/icons/list-chevrons-up-down';
import MaximizeIcon from 'lucide-react-native/icons/maximize-2';
import MinimizeIcon from 'lucide-react-native/icons/minimize-2';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { EdgeInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { growth } from '@/ui/textSize';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { FloatingToolButton } from '../../floating/FloatingToolButton';
import type { MindmapOutline } from '../useMindmapOutline';
import { CanvasPill } from './CanvasPill';

export type MindmapToolbarProps = {
  /** How far the tools stand from the edges of the stage. */
  corners: EdgeInsets;
  episodeTitle: string;
  fullscreen: boolean;
  onCollapseAll: () => void;
  onExpandAll: () => void;
  onToggleFullscreen: () => void;
  outline: MindmapOutline;
  /** In full screen: true shows the episode's title, false a back button. */
  showFullscreenTitle: boolean;
  topLeftControl?: ReactNode;
};

/** The controls in the upper corners of the graph. */
export function MindmapToolbar({
  corners: { top, left, right },
  episodeTitle,
  fullscreen,
  onCollapseAll,
  onExpandAll,
  onToggleFullscreen,
  outline,
  showFullscreenTitle,
  topLeftControl,
}: MindmapToolbarProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const hasToggle = !fullscreen || showFullscreenTitle;
  return (
    <>
      {!fullscreen && topLeftControl ? <View style={[styles.corner, { left, top }]}>{topLeftControl}</View> : null}
      {fullscreen && showFullscreenTitle && (
        <CanvasPill style={[styles.title, { left, top }]} testID="episode-mindmap-fullscreen-title">
          <AppText maxFontSizeMultiplier={growth.little} numberOfLines={1} style={styles.titleText} variant="label">
            {episodeTitle}
          </AppText>
        </CanvasPill>
      )}
      {fullscreen && !showFullscreenTitle && (
        <CanvasPill style={{ left, top }} testID="episode-mindmap-fullscreen-back">
          <FloatingToolButton
            icon={ArrowLeftIcon}
            label={t('episode.mindmapTools.exitFullscreen')}
            onPress={onToggleFullscreen}
          />
        </CanvasPill>
      )}
      {(outline.hasBranches || hasToggle) && (
        <CanvasPill style={{ right, top }} testID="episode-mindmap-graph-tools">
          {outline.hasBranches && (
            <>
              <FloatingToolButton
                disabled={!outline.canExpandAll}
                icon={ExpandAllIcon}
                label={t('episode.expandAllMindmap')}
                onPress={onExpandAll}
              />
              <FloatingToolButton
                disabled={!outline.canCollapseAll}
                icon={CollapseAllIcon}
                label={t('episode.collapseAllMindmap')}
                onPress={onCollapseAll}
              />
              {hasToggle && <View style={[styles.divider, { backgroundColor: colors.border }]} />}
            </>
          )}
          {hasToggle && (
            <FloatingToolButton
              icon={fullscreen ? MinimizeIcon : MaximizeIcon}
              label={t(fullscreen ? 'episode.mindmapTools.exitFullscreen' : 'episode.mindmapTools.enterFullscreen')}
              onPress={onToggleFullscreen}
            />
          )}
        </CanvasPill>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  corner: { position: 'absolute' },
  divider: { height: 18, width: StyleSheet.hairlineWidth },
  title: { maxWidth: 360, paddingHorizontal: spacing.md, pointerEvents: 'none' },
  titleText: { fontFamily: typography.semibold, fontSize: 13.5, lineHeight: 18 },
});
