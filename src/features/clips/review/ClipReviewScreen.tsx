import { useRouter } from 'expo-router';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { usePlayerTint } from '@/features/player/shell/tint/usePlayerTint';
import { useContentNavigation } from '@/navigation/contentNavigation';
import { leaveModalPage } from '@/navigation/leaveModalPage';
import type { AppHref } from '@/navigation/routes';
import { getCurrentClipId } from '@/playback/clipReviewSession';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import { clipReviewSplits, isWideSheet } from '@/ui/layout/sheetSize';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { useBottomSheetLifecycle } from '@/ui/sheet/useBottomSheetLifecycle';
import { spacing } from '@/ui/theme';
import { ThemeColorsOverride, ThemeColorsReset } from '@/ui/ThemeProvider';
import { ClipReviewBody } from './body/ClipReviewBody';
import { ClipReviewSheets, type ReviewSheet } from './ClipReviewSheets';
import { ClipReviewTintBackground } from './ClipReviewTintBackground';
import { ClipReviewTopBar } from './ClipReviewTopBar';
import { describeReviewedClip, findMetadata } from './reviewedClip';
import { useReviewedDetail } from './useReviewedDetail';
import { useReviewPlayer, type ReviewPlayer } from './useReviewPlayer';

/** The running clip review. The player owns it; this sheet follows and commands it. */
export function ClipReviewScreen() {
  const { t } = useTranslation();
  const router = useRouter();
  const { openContent } = useContentNavigation();
  const { width } = useWindowDimensions();
  const [opened, setOpened] = useState<ReviewSheet | null>(null);
  const [hasOpened, setHasOpened] = useState(false);
  if (opened && !hasOpened) setHasOpened(true);
  const [ended, setEnded] = useState<ReviewPlayer | null>(null);
  const { endClipReview } = usePlayerCommands();
  const live = useReviewPlayer();
  const review = ended ?? live;
  const { session } = review;

  const clipId = getCurrentClipId(session);
  const detail = useReviewedDetail(session);
  const metadata = findMetadata(review.metadata, clipId);
  const { item } = review;
  const clip = useMemo(
    () => describeReviewedClip({ detail: detail.clip, item, metadata }),
    [detail.clip, item, metadata],
  );
  const tint = usePlayerTint(clip.tintCover);

  const sheet = useBottomSheetLifecycle(() => leaveModalPage(router));
  const openFromReview = (target: AppHref) =>
    sheet.dismiss(() => {
      if (!router.canGoBack()) return router.replace(target);
      router.back();
      requestAnimationFrame(() => openContent(target));
    });
  const openEpisode = (locate: number | null) => {
    if (clip.episodeSeq === null) return;
    openFromReview({
      pathname: '/episodes/[id]',
      params: { id: clip.episodeSeq, ...(locate === null ? {} : { locate }) },
    });
  };

  /** The player forgets the review at once. The sheet shows it until the episode from before is back. */
  const end = async () => {
    setEnded({ ...review, busy: true });
    try {
      await endClipReview();
      sheet.dismiss();
    } catch {
      setEnded(null); // the review is over: the sheet says so and can be closed
    }
  };

  const hasQueue = session !== null && session.clipIds.length > 1;
  const split = clipReviewSplits(width, hasQueue);
  return (
    <BottomSheetModal
      background={<ClipReviewTintBackground tint={tint} />}
      bottomSafeArea={false}
      fullHeight
      onClose={sheet.dismiss}
      onClosed={sheet.handleClosed}
      testID="clip-review-sheet"
      visible={sheet.visible}
      wideWidth={split ? 'xlarge' : hasQueue ? 'large' : 'medium'}
    >
      <ThemeColorsOverride colors={tint.colors}>
        <ClipReviewTopBar
          currentIndex={session?.currentIndex ?? 0}
          hasQueue={hasQueue}
          onClose={sheet.dismiss}
          onOpenMore={session ? () => setOpened({ kind: 'menu' }) : undefined}
          sourceName={session?.source.name}
          totalCount={session?.clipIds.length ?? 0}
          wide={isWideSheet(width)}
        />
        {session ? (
          <ClipReviewBody
            clip={clip}
            detail={detail}
            onExport={() => detail.clip && setOpened({ kind: 'export', clip: detail.clip })}
            onLocate={() => openEpisode(clip.point)}
            onOpenEpisode={() => openEpisode(null)}
            onSelectRate={() => setOpened({ kind: 'speed' })}
            onShare={() => detail.clip && setOpened({ kind: 'share', clip: detail.clip })}
            review={review}
            session={session}
            split={split}
          />
        ) : (
          <View style={styles.empty} testID="clip-review-empty">
            <QueryFeedback message={t('clipReview.empty')} />
          </View>
        )}
        <ThemeColorsReset>
          {hasOpened && (
            <ClipReviewSheets
              clipId={clipId}
              episode={clip}
              onChange={setOpened}
              onEnd={() => void end()}
              onOpenDetails={(id) => openFromReview({ pathname: '/clips/[id]', params: { id } })}
              onOpenEpisode={() => openEpisode(clip.point)}
              onSharedChange={detail.readAgain}
              opened={opened}
              review={review}
            />
          )}
        </ThemeColorsReset>
      </ThemeColorsOverride>
    </BottomSheetModal>
  );
}

const styles = StyleSheet.create({
  empty: { flex: 1, justifyContent: 'center', padding: spacing.md },
});
