import ArrowUpRightIcon from 'lucide-react-native/icons/arrow-up-right';
import AlertIcon from 'lucide-react-native/icons/circle-alert';
import { memo, useContext, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Clip } from '@/core/client/records/clips';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { BottomSheetNativeScrollContext } from '@/ui/sheet/sheetContext';
import { SkeletonGroup, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ReaderTabButton } from './ReaderTabButton';
import { getReaderContent, type ReaderTab } from './readerContent';
import { ContentQuote, TakeawayList } from './ReaderTexts';

type ClipReviewReaderCardProps = {
  /** Null until its record has been read. */
  clip: Clip | null;
  /** Why the clip doesn't play, in the listener's language. */
  clipReviewError: string | null;
  detailError: boolean;
  detailLoading: boolean;
  onLocate: (() => void) | null;
  onRetryDetail: () => void;
  onRetryPlayback: () => void;
  onTabChange: (tab: ReaderTab) => void;
  /** Seconds into the episode. */
  point: number | null;
  preferredTab: ReaderTab;
  /** A drag down from the top of the text moves the sheet. */
  sharesDrag: boolean;
};

/** What the clip says, to read while it plays. */
export const ClipReviewReaderCard = memo(function ClipReviewReaderCard(props: ClipReviewReaderCardProps) {
  const { clip, clipReviewError, point, preferredTab, sharesDrag } = props;
  const { colors } = useAppTheme();
  const registerScroll = useContext(BottomSheetNativeScrollContext);
  const content = getReaderContent(clip, preferredTab);
  return (
    <View
      style={[styles.card, { backgroundColor: colors.cardSecondary, borderColor: colors.border }]}
      testID="clip-review-reader"
    >
      <View style={[styles.header, { borderColor: colors.border }]}>
        <ReaderHeading content={content} onTabChange={props.onTabChange} />
        {point !== null && <LocateChip onPress={props.onLocate} point={point} />}
      </View>
      {clipReviewError !== null && <PlaybackError message={clipReviewError} onRetry={props.onRetryPlayback} />}
      <ScrollView
        contentContainerStyle={styles.body}
        // Another clip, or its other text, begins at the top.
        key={`${clip?.id} ${content.tab}`}
        nestedScrollEnabled
        ref={sharesDrag ? registerScroll : undefined}
        showsVerticalScrollIndicator={false}
        style={styles.fill}
      >
        <ReaderBody {...props} content={content} />
      </ScrollView>
    </View>
  );
});

type Content = ReturnType<typeof getReaderContent>;

function ReaderHeading({ content, onTabChange }: { content: Content; onTabChange: (tab: ReaderTab) => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  if (!content.hasBoth) {
    return (
      <AppText color="muted" numberOfLines={1} style={styles.caption} variant="caption">
        {t(`clips.detail.${content.tab}`)}
      </AppText>
    );
  }
  return (
    <View accessibilityRole="tablist" style={[styles.tabs, { backgroundColor: colors.hoverSurfaceStrong }]}>
      {(['summary', 'content'] as const).map((tab) => (
        <ReaderTabButton
          active={content.tab === tab}
          key={tab}
          label={t(`clips.detail.${tab}`)}
          onPress={() => onTabChange(tab)}
          testID={`clip-review-tab-${tab}`}
        />
      ))}
    </View>
  );
}

function LocateChip({ onPress, point }: { onPress: (() => void) | null; point: number }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const time = formatPlaybackTime(point);
  const pill = [styles.chip, { backgroundColor: colors.hoverSurfaceStrong }];
  const text = (
    <AppText maxFontSizeMultiplier={1.5} style={styles.time} variant="caption">
      {time}
    </AppText>
  );
  if (!onPress) return <View style={pill}>{text}</View>;
  return (
    <AppPressable
      accessibilityHint={t('clips.detail.locate')}
      accessibilityLabel={`${t('clips.detail.locate')} ${time}`}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [pill, pressed && styles.pressed]}
      testID="clip-review-locate"
    >
      {text}
      <ArrowUpRightIcon color={colors.foreground} size={12} />
    </AppPressable>
  );
}

function PlaybackError({ message, onRetry }: { message: string; onRetry: () => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={`${message} ${t('common.retry')}`}
      accessibilityLiveRegion="polite"
      onPress={onRetry}
      style={({ pressed }) => [styles.error, { borderColor: colors.border }, pressed && styles.pressed]}
      testID="clip-review-error"
    >
      <AlertIcon color={colors.danger} size={16} />
      <AppText color="danger" numberOfLines={2} style={styles.errorText} variant="caption">
        {message}
      </AppText>
      <AppText style={styles.retry} variant="caption">
        {t('common.retry')}
      </AppText>
    </AppPressable>
  );
}

function ReaderBody({
  content,
  detailError,
  detailLoading,
  onRetryDetail,
}: ClipReviewReaderCardProps & { content: Content }): ReactNode {
  const { t } = useTranslation();
  if (detailLoading) return <LoadingText />;
  if (content.isEmpty) {
    return (
      <View style={styles.notice}>
        <AppText color="muted" style={styles.noticeText} variant="caption">
          {t(detailError ? 'common.loadError' : 'clipReview.noDetails')}
        </AppText>
        {detailError && (
          <AppPressable
            hitSlop={12}
            onPress={onRetryDetail}
            style={({ pressed }) => pressed && styles.pressed}
            testID="clip-review-retry-detail"
          >
            <AppText style={styles.retry} variant="caption">
              {t('common.retry')}
            </AppText>
          </AppPressable>
        )}
      </View>
    );
  }
  return content.tab === 'summary' ? (
    <TakeawayList takeaways={content.takeaways} />
  ) : (
    <ContentQuote paragraphs={content.paragraphs} />
  );
}

const BARS = ['94%', '100%', '78%', '96%', '52%'] as const;

function LoadingText() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <SkeletonGroup accessibilityLabel={t('common.loading')} accessibilityRole="progressbar" accessible aria-busy>
      {BARS.map((width) => (
        <SkeletonTextLine color={colors.hoverSurfaceStrong} height={24} key={width} width={width} />
      ))}
    </SkeletonGroup>
  );
}

const styles = StyleSheet.create({
  body: { flexGrow: 1, padding: spacing.md },
  caption: { flexShrink: 1, paddingLeft: spacing.xxs },
  card: { borderRadius: 18, borderWidth: StyleSheet.hairlineWidth, flex: 1, minHeight: 120, overflow: 'hidden' },
  chip: {
    alignItems: 'center',
    borderRadius: radii.pill,
    flexDirection: 'row',
    flexShrink: 0,
    gap: spacing.xxs,
    marginLeft: 'auto',
    paddingHorizontal: 10,
    paddingVertical: 5,
  },
  error: {
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: spacing.xs,
    minHeight: 44,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.xs,
  },
  errorText: { flex: 1 },
  fill: { flex: 1 },
  header: {
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: spacing.xs,
    justifyContent: 'space-between',
    minHeight: 46,
    paddingHorizontal: spacing.sm,
    paddingVertical: 6,
  },
  notice: { alignItems: 'center', flex: 1, gap: spacing.sm, justifyContent: 'center' },
  noticeText: { textAlign: 'center' },
  pressed: { opacity: 0.64 },
  retry: { fontFamily: typography.semibold },
  tabs: { borderRadius: radii.sm, flexDirection: 'row', flexShrink: 1, padding: 3 },
  time: { fontFamily: typography.semibold, fontSize: 12, fontVariant: ['tabular-nums'], lineHeight: 16 },
});
