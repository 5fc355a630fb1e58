import { FlashList } from '@shopify/flash-list';
import { useContext, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import type { ClipReviewSession } from '@/playback/clipReviewSession';
import { AppText } from '@/ui/AppText';
import { SwitchArea } from '@/ui/controls/SwitchRow';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { BottomSheetNativeScrollContext, useBottomSheetSideInsets } from '@/ui/sheet/sheetContext';
import { growth } from '@/ui/textSize';
import { spacing, typography } from '@/ui/theme';
import type { ReviewPlayer } from '../useReviewPlayer';
import { ClipReviewQueueItem } from './ClipReviewQueueItem';

type ClipReviewQueuePanelProps = {
  onSelectItem: (index: number) => void;
  onToggleAutoplay: (autoplay: boolean) => void;
  review: ReviewPlayer;
  session: ClipReviewSession;
  split: boolean;
};

/** All clips of the review in their order. */
export function ClipReviewQueuePanel(props: ClipReviewQueuePanelProps) {
  const { onSelectItem, onToggleAutoplay, review, session, split } = props;
  const { autoplayNext, clipIds, currentIndex, skippedIds } = session;
  const { busy, look, metadata } = review;
  const registerScroll = useContext(BottomSheetNativeScrollContext);
  const { bottom } = useInsetsOrNone();
  const insets = useBottomSheetSideInsets();
  const left = split ? 0 : insets.left;
  const metadataById = useMemo(() => new Map(metadata.map((entry) => [entry.id, entry])), [metadata]);
  const side = split ? spacing.sm : spacing.md;
  return (
    <View style={styles.fill}>
      <QueueHeader
        autoplayNext={autoplayNext}
        count={clipIds.length}
        current={currentIndex + 1}
        onToggleAutoplay={onToggleAutoplay}
        padding={{ paddingLeft: spacing.md + left, paddingRight: spacing.md + insets.right }}
      />
      <View style={styles.fill}>
        <FlashList
          ItemSeparatorComponent={QueueSeparator}
          contentContainerStyle={{
            paddingBottom: bottom + spacing.md,
            paddingLeft: side + left,
            paddingRight: side + insets.right,
          }}
          data={clipIds}
          extraData={review}
          initialScrollIndex={currentIndex}
          keyExtractor={String}
          ref={registerScroll}
          renderItem={({ item: clipId, index }) => (
            <ClipReviewQueueItem
              disabled={busy}
              look={index === currentIndex ? look : null}
              metadata={metadataById.get(clipId)}
              onPress={() => onSelectItem(index)}
              skipped={skippedIds.includes(clipId)}
            />
          )}
          showsVerticalScrollIndicator={false}
          testID="clip-review-queue"
        />
      </View>
    </View>
  );
}

const QueueSeparator = () => <View style={styles.separator} />;

type QueueHeaderProps = {
  autoplayNext: boolean;
  count: number;
  current: number;
  onToggleAutoplay: (autoplay: boolean) => void;
  padding: { paddingLeft: number; paddingRight: number };
};

function QueueHeader({ autoplayNext, count, current, onToggleAutoplay, padding }: QueueHeaderProps) {
  const { t } = useTranslation();
  return (
    <View style={[styles.header, padding]} testID="clip-review-queue-header">
      <AppText
        accessibilityRole="header"
        maxFontSizeMultiplier={growth.little}
        fits={1}
        style={styles.title}
        variant="label"
      >
        {t('clipReview.queuePosition', { count, current })}
      </AppText>
      <SwitchArea
        accessibilityLabel={t('clipReview.autoplayNext')}
        onValueChange={onToggleAutoplay}
        style={styles.autoplay}
        testID="clip-review-autoplay"
        value={autoplayNext}
      >
        <AppText color="muted" maxFontSizeMultiplier={growth.little} variant="caption">
          {t('clipReview.autoplay')}
        </AppText>
      </SwitchArea>
    </View>
  );
}

const styles = StyleSheet.create({
  autoplay: { gap: spacing.xs },
  fill: { flex: 1 },
  header: { alignItems: 'center', flexDirection: 'row', gap: spacing.xs, minHeight: 52 },
  separator: { height: 4 },
  title: { flex: 1, fontVariant: ['tabular-nums'], fontFamily: typography.semibold },
});
