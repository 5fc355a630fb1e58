import { useState, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { ClipReviewSession } from '@/playback/clipReviewSession';
import { useDismissKeys } from '@/ui/keyboard/useDismissKeys';
import { isWideSheet } from '@/ui/layout/sheetSize';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { useBottomSheetSideInsets } from '@/ui/sheet/sheetContext';
import { FontScaleLimitContext, growth } from '@/ui/textSize';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ClipReviewQueuePanel } from '../queue/ClipReviewQueuePanel';
import { ClipReviewReaderCard } from '../reader/ClipReviewReaderCard';
import type { ReaderTab } from '../reader/readerContent';
import type { ReviewedClip } from '../reviewedClip';
import type { ReviewedDetail } from '../useReviewedDetail';
import type { ReviewPlayer } from '../useReviewPlayer';
import { ClipReviewControls } from './ClipReviewControls';
import { ClipReviewHero } from './ClipReviewHero';
import { ClipReviewMiniNow } from './ClipReviewMiniNow';
import { ClipReviewSeek } from './ClipReviewSeek';
import { ClipReviewUpNext } from './ClipReviewUpNext';
import { ReviewedClipActions, ReviewedClipIcons } from './ReviewedClipActions';
import { useReviewCommands } from './useReviewCommands';

type ClipReviewBodyProps = {
  clip: ReviewedClip;
  detail: ReviewedDetail;
  onExport: () => void;
  onLocate: () => void;
  onOpenEpisode: () => void;
  onSelectRate: () => void;
  onShare: () => void;
  review: ReviewPlayer;
  session: ClipReviewSession;
  /** The queue has a column of its own. */
  split: boolean;
};

/** The current clip with its controls, and the queue: beside the clip, or in its place. */
export function ClipReviewBody(props: ClipReviewBodyProps) {
  const { clip, review, session, split } = props;
  // Both stay as they are when another clip starts.
  const [isQueueOpen, setQueueOpen] = useState(false);
  const [preferredTab, setPreferredTab] = useState<ReaderTab>('summary');
  const commands = useReviewCommands(review, session);
  const { isLow, largestFontScale } = useReviewRoom();
  const hasQueue = session.clipIds.length > 1;
  const hidesClip = !split && hasQueue && isQueueOpen;
  useDismissKeys(() => setQueueOpen(false), hidesClip);
  // The parts below render only when what they show changes, not with each state of the player.
  const on = useSameFunctions({
    export: props.onExport,
    locate: props.onLocate,
    openEpisode: props.onOpenEpisode,
    openQueue: () => setQueueOpen(true),
    readAgain: props.detail.readAgain,
    playAgain: () => commands.select(session.currentIndex),
    share: props.onShare,
  });

  const queue = hasQueue && (
    <ClipReviewQueuePanel
      onSelectItem={commands.select}
      onToggleAutoplay={commands.setAutoplay}
      review={review}
      session={session}
      split={split}
    />
  );
  if (hidesClip) {
    return (
      <View style={styles.fill} testID="screen-clip-review">
        <ClipReviewMiniNow
          clip={clip}
          look={review.look}
          onClose={() => setQueueOpen(false)}
          onToggle={commands.toggle}
        />
        {queue}
      </View>
    );
  }

  const actions = { isReady: clip.isReady, onExport: on.export, onShare: on.share };
  const column = (
    <ClipColumn split={split}>
      <ClipReviewHero clip={clip} isLow={isLow} onOpenEpisode={clip.episodeSeq === null ? null : on.openEpisode} />
      <FontScaleLimitContext value={Infinity}>
        <ClipReviewReaderCard
          clip={props.detail.clip}
          clipReviewError={review.error}
          detailError={props.detail.hasFailed}
          detailLoading={props.detail.isLoading}
          onLocate={clip.episodeSeq === null || clip.point === null ? null : on.locate}
          onRetryDetail={on.readAgain}
          onRetryPlayback={on.playAgain}
          onTabChange={setPreferredTab}
          point={clip.point}
          preferredTab={preferredTab}
          sharesDrag={!split}
        />
      </FontScaleLimitContext>
      <ClipReviewSeek clip={clip} review={review} />
      <ClipReviewControls commands={commands} onSelectRate={props.onSelectRate} review={review} session={session}>
        {isLow && <ReviewedClipIcons {...actions} />}
      </ClipReviewControls>
      {!isLow && <ReviewedClipActions {...actions} />}
      {hasQueue && !split && <ClipReviewUpNext metadata={review.metadata} onPress={on.openQueue} session={session} />}
    </ClipColumn>
  );
  return (
    <View style={[styles.fill, split && styles.columns]} testID="screen-clip-review">
      <FontScaleLimitContext value={largestFontScale}>{column}</FontScaleLimitContext>
      {split && <QueueColumn>{queue}</QueueColumn>}
    </View>
  );
}

function ClipColumn({ children, split }: { children: ReactNode; split: boolean }) {
  const { bottom } = useInsetsOrNone();
  const { left, right } = useBottomSheetSideInsets();
  const { isLow } = useReviewRoom();
  const side = isWideSheet(useWindowDimensions().width) ? spacing.lg : spacing.md;
  return (
    <View
      style={[
        styles.column,
        isLow && styles.lowColumn,
        {
          paddingBottom: bottom + (isLow ? spacing.sm : split ? spacing.lg : spacing.md),
          paddingLeft: side + left,
          paddingRight: side + (split ? 0 : right),
        },
      ]}
    >
      {children}
    </View>
  );
}

function QueueColumn({ children }: { children: ReactNode }) {
  const { colors } = useAppTheme();
  return <View style={[styles.queue, { borderColor: colors.border }]}>{children}</View>;
}

/** A lower window has no room for two rows of buttons: a phone in landscape, or a part of a divided screen. */
const LOW_HEIGHT = 560;
const ROOMY_HEIGHT = 700;

/** Everything but the clip's text must fit into the window. So only that text follows the largest font sizes. */
function useReviewRoom() {
  const { height } = useWindowDimensions();
  return { isLow: height < LOW_HEIGHT, largestFontScale: height < ROOMY_HEIGHT ? growth.little : growth.half };
}

const styles = StyleSheet.create({
  column: { flex: 1, gap: spacing.sm },
  columns: { flexDirection: 'row' },
  fill: { flex: 1 },
  lowColumn: { gap: spacing.xs },
  queue: { borderLeftWidth: StyleSheet.hairlineWidth, width: 340 },
});
