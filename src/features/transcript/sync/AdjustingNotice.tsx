import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, type SharedValue } from 'react-native-reanimated';
import { useTranslation } from '@/locales/useTranslation';
import { elevations, pageLayers } from '@/ui/layers';
import { FLOATING_CONTENT_TOOLS_HEIGHT } from '@/ui/layout/contentTools';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useReaderPage } from '../reader/ReaderContext';
import { SYNC_NOTICE_MARGIN, SyncNoticeCard, useSyncText } from './SyncNotice';

type AdjustingNoticeProps = {
  left: number;
  right: number;
  /** Distance between the list's header and `line`. */
  gap: number;
  /** Where the floating tools stood. */
  line: SharedValue<number>;
  /** The notice's upper limit. */
  highest: SharedValue<number>;
};

/**
 * Says how to adjust the timing. It covers the notice in the list's header, or takes the place of the floating tools: the
 * text that the listener is about to tap must not move.
 */
export function AdjustingNotice({ left, right, gap, line, highest }: AdjustingNoticeProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { reader } = useReaderPage();
  const height = useSharedValue(0);
  const bottom = useSyncText() === null ? FLOATING_CONTENT_TOOLS_HEIGHT : -gap - SYNC_NOTICE_MARGIN;
  const style = useAnimatedStyle(() => ({
    opacity: height.get() > 0 ? 1 : 0,
    transform: [{ translateY: Math.max(highest.get(), line.get() + bottom - height.get()) }],
  }));
  return (
    <Animated.View
      onLayout={({ nativeEvent }) => height.set(nativeEvent.layout.height)}
      style={[styles.layer, { backgroundColor: colors.cardSecondary, left, right }, style]}
      testID="episode-transcript-adjusting"
    >
      <SyncNoticeCard onClose={reader.stopAdjusting} text={t('episode.adjustTranscriptInstruction')} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  layer: {
    borderRadius: radii.sm,
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.12)',
    elevation: elevations.tools,
    position: 'absolute',
    top: 0,
    zIndex: pageLayers.tools,
  },
});
