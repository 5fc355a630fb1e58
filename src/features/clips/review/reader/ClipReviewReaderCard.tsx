import { memo, useContext } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Clip } from '@/core/client/records/clips';
import { BottomSheetNativeScrollContext } from '@/ui/sheet/sheetContext';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { PlaybackError } from './PlaybackError';
import { ReaderBody } from './ReaderBody';
import { getReaderContent, type ReaderTab } from './readerContent';
import { ReaderHeader } from './ReaderHeader';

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
  const { clip, clipReviewError, preferredTab, sharesDrag } = props;
  const { colors } = useAppTheme();
  const registerScroll = useContext(BottomSheetNativeScrollContext);
  const content = getReaderContent(clip, preferredTab);
  return (
    <View
      style={[styles.card, { backgroundColor: colors.cardSecondary, borderColor: colors.border }]}
      testID="clip-review-reader"
    >
      <ReaderHeader content={content} onLocate={props.onLocate} onTabChange={props.onTabChange} point={props.point} />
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
        <ReaderBody
          content={content}
          detailError={props.detailError}
          detailLoading={props.detailLoading}
          onRetryDetail={props.onRetryDetail}
        />
      </ScrollView>
    </View>
  );
});

const styles = StyleSheet.create({
  body: { flexGrow: 1, padding: spacing.md },
  card: { borderRadius: 18, borderWidth: StyleSheet.hairlineWidth, flex: 1, minHeight: 120, overflow: 'hidden' },
  fill: { flex: 1 },
});
