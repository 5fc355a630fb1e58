import { useRouter } from 'expo-router';
import { useMemo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { usePlayerTint } from '@/features/player/shell/tint/usePlayerTint';
import { useTranslation } from '@/locales/useTranslation';
import { useContentNavigation } from '@/navigation/contentNavigation';
import type { AppHref } from '@/navigation/routes';
import { useRoutedBottomSheet } from '@/navigation/useRoutedBottomSheet';
import { getCurrentClipId } from '@/playback/clipReviewSession';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import { clipReviewSplits, isWideSheet } from '@/ui/layout/sheetSize';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { spacing } from '@/ui/theme';
import { ThemeColorsOverride, ThemeColorsReset } from '@/ui/ThemeProvider';
import { ClipReviewBody } from './body/ClipReviewBody';
import { ClipReviewSheets, type ReviewSheet } from './ClipReviewSheets';
import { ClipReviewTintBackground } from './ClipReviewTintBackground';
import { ClipReviewTopBar } from './ClipReviewTopBar';
import { describeReviewedClip, findMetadata, type ReviewedClip } from './reviewedClip';
import { useReviewedDetail } from './useReviewedDetail';
import { useReviewPlayer, type ReviewPlayer } from './useReviewPlayer';

/** The running clip review. The player owns it; this sheet follows and commands it. */
export function ClipReviewScreen() {
  const { width } = useWindowDimensions();
  const { openFromReview, ...sheet } = useReviewSheet();
  const [opened, setOpened] = useState<ReviewSheet | null>(null);
  const { end, review } = useEndingReview(sheet.dismiss);
  const { item, session } = review;

  const clipId = getCurrentClipId(session);
  const detail = useReviewedDetail(session);
  const metadata = findMetadata(review.metadata, clipId);
  const clip = useMemo(
    () => describeReviewedClip({ detail: detail.clip, item, metadata }),
    [detail.clip, item, metadata],
  );
  const tint = usePlayerTint(clip.tintCover);
  const openEpisode = (locate: number | null) => openFromReview(getEpisodePage(clip, locate));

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
          <NoReview />
        )}
        <ThemeColorsReset>
          <ClipReviewSheets
            clipId={clipId}
            episode={clip}
            onChange={setOpened}
            onEnd={end}
            onOpenDetails={(id) => openFromReview({ pathname: '/clips/[id]', params: { id } })}
            onOpenEpisode={() => openEpisode(clip.point)}
            onSharedChange={detail.readAgain}
            opened={opened}
            review={review}
          />
        </ThemeColorsReset>
      </ThemeColorsOverride>
    </BottomSheetModal>
  );
}

/** The sheet has a route of its own, which goes when it has closed. `openFromReview` then leads on to another page. */
function useReviewSheet() {
  const router = useRouter();
  const { openContent } = useContentNavigation();
  const sheet = useRoutedBottomSheet();
  const openFromReview = (page: AppHref | null) => {
    if (page === null) return;
    sheet.dismiss(() => {
      if (!router.canGoBack()) return router.replace(page);
      router.back();
      requestAnimationFrame(() => openContent(page));
    });
  };
  return { ...sheet, openFromReview };
}

/** At the given second. Null while the clip's episode is not known. */
const getEpisodePage = ({ episodeSeq: id }: ReviewedClip, locate: number | null): AppHref | null =>
  id === null ? null : { pathname: '/episodes/[id]', params: locate === null ? { id } : { id, locate } };

function NoReview() {
  const { t } = useTranslation();
  return (
    <View style={styles.empty} testID="clip-review-empty">
      <QueryFeedback message={t('clipReview.empty')} />
    </View>
  );
}

/**
 * The review as the sheet shows it. The player forgets an ended review at once; the sheet keeps it until the episode
 * from before is back, and then closes.
 */
function useEndingReview(closeSheet: () => void) {
  const { endClipReview } = usePlayerCommands();
  const live = useReviewPlayer();
  const [ended, setEnded] = useState<ReviewPlayer | null>(null);
  const end = async () => {
    setEnded({ ...live, busy: true });
    try {
      await endClipReview();
      closeSheet();
    } catch {
      setEnded(null); // the review is over: the sheet says so and can be closed
    }
  };
  return { end: () => void end(), review: ended ?? live };
}

const styles = StyleSheet.create({
  empty: { flex: 1, justifyContent: 'center', padding: spacing.md },
});
