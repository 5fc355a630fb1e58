/*
 * Shows the queue in a full-height sheet and keeps the position within the queue's own pages in
 * local state. The work of opening is spread out: the sheet is rendered first without content, the
 * content follows in a deferred render, and the list is released once the sheet reports that it
 * has opened. After closing, both the list flag and the page are reset for the next time.
 */
import { startTransition, useDeferredValue, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { EpisodeQueueScreen } from '@/features/player/queue/EpisodeQueueScreen';
import { popQueueNavigation, QUEUE_HOME } from '@/features/player/queue/queueNavigation';
import { usePlayerOverlay, usePlayerSurface } from '@/navigation/PlayerOverlayProvider';
import { ConfirmDialogProvider } from '@/ui/dialogs/ConfirmDialogProvider';
import { getWideFullHeightSheetHeight, isWideSheet } from '@/ui/layout/sheetSize';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { useBottomSheetContentHeight } from '@/ui/sheet/sheetContext';
import { useContentNavigation } from '@/navigation/contentNavigation';

/** The up-next queue. It always opens on its first page. */
export function QueueSheet() {
  const { closePlayer, closeQueue } = usePlayerOverlay();
  const queueOpen = usePlayerSurface('queueOpen');
  const { openContent } = useContentNavigation();
  const [navigation, setNavigation] = useState(QUEUE_HOME);
  /** The list is slow to draw. It waits until the sheet has opened. */
  const [isListReady, setListReady] = useState(false);

  // The queue and the player lie above the app stack, so both have to close or they would cover
  // the episode's page.
  const openEpisode = (seq: number) => {
    closeQueue();
    closePlayer();
    openContent(`/episodes/${seq}`);
  };
  // On the queue's first page there is nothing to pop, so onBack stays undefined. On the others
  // the updater form pops from the latest navigation, even if several presses come before a
  // render.
  return (
    <BottomSheetModal
      bottomSafeArea={false}
      fullHeight
      isPrepared
      onBack={navigation.page === 'queue' ? undefined : () => setNavigation(popQueueNavigation)}
      onClose={closeQueue}
      onClosed={() => {
        // The reset belongs to onClosed and not to onClose. The content would otherwise change
        // while the sheet is still leaving the screen.
        setListReady(false);
        setNavigation(QUEUE_HOME);
      }}
      onOpened={() => startTransition(() => setListReady(true))}
      testID="episode-queue-sheet"
      visible={queueOpen}
    >
      <QueueSheetBody>
        {(height) => (
          <ConfirmDialogProvider>
            <EpisodeQueueScreen
              contentHeight={height}
              embedded
              listReady={isListReady}
              navigation={navigation}
              onClose={closeQueue}
              onNavigationChange={setNavigation}
              onOpenEpisode={openEpisode}
            />
          </ConfirmDialogProvider>
        )}
      </QueueSheetBody>
    </BottomSheetModal>
  );
}

/** Gives its children the height of the sheet's body, estimated until it is measured. */
function QueueSheetBody({ children }: { children: (height: number) => React.ReactNode }) {
  const window = useWindowDimensions();
  const insets = useInsetsOrNone();
  // In a narrow window the guess is 88% of the height, capped at 760: a height of 800 gives 704,
  // while 1000 would give 880 and so becomes 760.
  const guess = isWideSheet(window.width)
    ? getWideFullHeightSheetHeight(window.height, insets)
    : Math.min(760, 0.88 * window.height);
  const height = useBottomSheetContentHeight() ?? guess;
  // The sheet sets out at once. Its content is rendered in slices meanwhile.
  const isContentDue = useDeferredValue(true, false);
  // The view has its height even while it is empty, so the body does not change size when the
  // deferred content arrives.
  return <View style={[styles.body, { height }]}>{isContentDue && children(height)}</View>;
}

const styles = StyleSheet.create({ body: { width: '100%' } });
