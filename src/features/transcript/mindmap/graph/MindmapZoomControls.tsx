import MinusIcon from 'lucide-react-native/icons/minus';
import PlusIcon from 'lucide-react-native/icons/plus';
import { StyleSheet } from 'react-native';
import { useStore } from 'zustand';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { FLOATING_CONTENT_TOOLS_HEIGHT } from '@/ui/layout/contentTools';
import { growth } from '@/ui/textSize';
import { radii, spacing, typography } from '@/ui/theme';
import { FloatingToolButton } from '../../floating/FloatingToolButton';
import { MINDMAP_MAX_SCALE, MINDMAP_MIN_SCALE, MINDMAP_ZOOM_STEP } from './camera';
import { CanvasPill } from './CanvasPill';
import type { MindmapCamera } from './mindmapCamera';

type MindmapZoomControlsProps = { camera: MindmapCamera; bottom: number; right: number };

/** Zooms out and in. A tap on the percentage between the buttons shows the whole graph. */
export function MindmapZoomControls({ camera, bottom, right }: MindmapZoomControlsProps) {
  const { t } = useTranslation();
  const percent = useStore(camera.zoom, (zoom) => zoom.percent);
  return (
    <CanvasPill style={{ bottom, right }} testID="episode-mindmap-zoom-controls">
      <FloatingToolButton
        disabled={percent <= Math.round(MINDMAP_MIN_SCALE * 100)}
        icon={MinusIcon}
        label={t('episode.mindmapTools.zoomOut')}
        onPress={() => camera.zoomBy(1 / MINDMAP_ZOOM_STEP)}
      />
      <AppPressable
        accessibilityLabel={t('episode.mindmapTools.fitToView')}
        hitSlop={4}
        onPress={camera.fit}
        style={({ pressed }) => [styles.percent, pressed && styles.pressed]}
        testID="episode-mindmap-fit-button"
      >
        <AppText maxFontSizeMultiplier={growth.little} style={styles.number}>
          {`${percent}%`}
        </AppText>
      </AppPressable>
      <FloatingToolButton
        disabled={percent >= MINDMAP_MAX_SCALE * 100}
        icon={PlusIcon}
        label={t('episode.mindmapTools.zoomIn')}
        onPress={() => camera.zoomBy(MINDMAP_ZOOM_STEP)}
      />
    </CanvasPill>
  );
}

const styles = StyleSheet.create({
  number: { fontFamily: typography.semibold, fontSize: 12, fontVariant: ['tabular-nums'], lineHeight: 16 },
  percent: {
    alignItems: 'center',
    borderRadius: radii.pill,
    height: FLOATING_CONTENT_TOOLS_HEIGHT - 8,
    justifyContent: 'center',
    minWidth: 48,
    paddingHorizontal: spacing.xs,
  },
  pressed: { opacity: 0.65 },
});
