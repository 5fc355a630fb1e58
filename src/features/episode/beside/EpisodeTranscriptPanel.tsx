import { HeaderShownContext } from 'expo-router/react-navigation';
import { useIsFocused } from 'expo-router';
import { useCallback, useEffect, useMemo, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { EpisodeTranscriptSection } from '@/features/transcript/EpisodeTranscriptSection';
import { useTranslation } from '@/locales/useTranslation';
import type { PlayerDockRect } from '@/navigation/PlayerDockProvider';
import { AppText } from '@/ui/AppText';
import { NO_INSETS } from '@/ui/layout/environment';
import { getReadableContentInset } from '@/ui/layout/readableColumn';
import { useAppMotion } from '@/ui/MotionProvider';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { ContentOverlayInsetsProvider, useInsetsOrNone } from '@/ui/screenInsets';
import { TextContentSkeleton } from '@/ui/skeleton/TextContentSkeleton';
import { motion, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { RestrictedEnd } from '../pages/pageSlots';
import { getTranscriptTexts, type TranscriptContent } from '../pages/EpisodeTranscriptPage';
import type { EpisodeReading } from '../reading/useEpisodeReading';

const HEADER_HEIGHT = 44;

type EpisodeTranscriptPanelProps = {
  frame: PlayerDockRect;
  /** The pages are making room for it at this moment: the long list waits until they have. */
  opensLater: boolean;
  /** How much of the bottom the shell's bars cover. */
  overlayBottom: number;
  reading: EpisodeReading;
  transcript: TranscriptContent;
};

/** The transcript beside the pages, always in sight while they are read. */
export function EpisodeTranscriptPanel({
  frame,
  opensLater,
  overlayBottom,
  reading,
  transcript,
}: EpisodeTranscriptPanelProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { bottom } = useInsetsOrNone();
  const insets = useMemo(() => ({ ...NO_INSETS, bottom }), [bottom]);
  const { height, width, x, y } = frame;
  return (
    <View
      style={[styles.panel, { backgroundColor: colors.background, height, left: x, top: y, width }]}
      testID="episode-transcript-panel"
    >
      <View
        style={[styles.header, { borderBottomColor: colors.border, paddingHorizontal: getReadableContentInset(width) }]}
      >
        <AppText accessibilityRole="header" variant="label">
          {t('episode.sections.transcript')}
        </AppText>
      </View>
      <HeaderShownContext value={false}>
        <ContentOverlayInsetsProvider bottom={overlayBottom}>
          <SafeAreaInsetsContext value={insets}>
            <PanelBody
              height={height - HEADER_HEIGHT}
              opensLater={opensLater}
              reading={reading}
              transcript={transcript}
              width={width}
            />
          </SafeAreaInsetsContext>
        </ContentOverlayInsetsProvider>
      </HeaderShownContext>
    </View>
  );
}

type PanelBodyProps = Pick<EpisodeTranscriptPanelProps, 'opensLater' | 'reading' | 'transcript'> & {
  height: number;
  width: number;
};

function PanelBody({ height, opensLater, reading, transcript, width }: PanelBodyProps) {
  const isFocused = useIsFocused();
  const isOpen = useOpenLater(opensLater);
  const { contentError, onRetryContent } = reading;
  const error = useMemo(
    () => contentError && <QueryFeedback error onRetry={onRetryContent} />,
    [contentError, onRetryContent],
  );
  if (!isOpen) return null;
  if (reading.transcriptLines.length === 0) {
    const isLoading = reading.contentLoading || reading.transcriptLoading;
    return (
      <View style={styles.feedback}>
        {isLoading && <TextContentSkeleton lines={12} />}
        {error}
        {!isLoading && !contentError && <QueryFeedback />}
      </View>
    );
  }
  return (
    <TranscriptPanelReveal key={reading.language}>
      {(onReady) => (
        <EpisodeTranscriptSection
          {...transcript}
          {...getTranscriptTexts(reading)}
          footer={END}
          header={error}
          initialSize={{ height, width }}
          keyboardActive={isFocused}
          onInitialPositionReady={onReady}
        />
      )}
    </TranscriptPanelReveal>
  );
}

const END = <RestrictedEnd fade parentGap={0} />;

function useOpenLater(opensLater: boolean): boolean {
  const { reduceMotion } = useAppMotion();
  const [isOpen, setOpen] = useState(!opensLater || reduceMotion);
  useEffect(() => {
    const timer = setTimeout(() => setOpen(true), motion.standard);
    return () => clearTimeout(timer);
  }, []);
  return isOpen;
}

/** Keeps the transcript out of sight until it stands at its first place. */
function TranscriptPanelReveal({ children }: { children: (onReady: () => void) => ReactNode }) {
  const { reduceMotion } = useAppMotion();
  const opacity = useSharedValue(0);
  const reveal = useCallback(() => {
    opacity.set(withTiming(1, { duration: reduceMotion ? 0 : motion.fast }));
  }, [opacity, reduceMotion]);
  const fading = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  return <Animated.View style={[styles.fill, fading]}>{children(reveal)}</Animated.View>;
}

const styles = StyleSheet.create({
  feedback: { gap: spacing.md, padding: spacing.md },
  fill: { flex: 1 },
  header: { borderBottomWidth: StyleSheet.hairlineWidth, height: HEADER_HEIGHT, justifyContent: 'center' },
  panel: { overflow: 'hidden', position: 'absolute' },
});
