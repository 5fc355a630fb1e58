/*
 * Shows one source of an answer in a bottom sheet and offers to play it or to open its episode.
 * Both ways take the moment from getAskSourceSeconds and dismiss the sheet first. Playing goes
 * through the function that usePlaySource returns: it seeks in the player if the episode is
 * already loaded there, and otherwise reads the episode from the service and starts it at that
 * moment. Opening hands the moment to the episode's route as a parameter. A source without a
 * moment can still be played and opened.
 */
import ArrowUpRightIcon from 'lucide-react-native/icons/arrow-up-right';
import PlayIcon from 'lucide-react-native/icons/play';
import { StyleSheet, View } from 'react-native';
import { apiClient } from '@/core/client/apiClient';
import type { AskSource } from '@/core/client/records/ask';
import { fromDetail, type LibraryEpisode } from '@/core/content/libraryEpisode';
import { transcribedTimeToPlayingTime } from '@/core/content/timeMapping';
import { useEpisodeActions } from '@/features/actions/useEpisodeActions';
import { EpisodeArtwork } from '@/features/cards/artwork/EpisodeArtwork';
import { useTranslation } from '@/locales/useTranslation';
import { useContentNavigation } from '@/navigation/contentNavigation';
import { isOnlineEpisode } from '@/playback/playbackItem';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import { AppButton } from '@/ui/Button';
import { EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { BottomSheetFooter, BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { useBottomSheetLifecycle } from '@/ui/sheet/useBottomSheetLifecycle';
import { useAct } from '@/ui/tasks/useAct';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { getAskSourceSeconds } from '../model/storedAskAnswer';
import { AskSourceTime } from './AskSourceTime';
import { CitationBadge } from './CitationBadge';

/**
 * Without `citationIndex` the sheet shows no badge; 3 is shown as "#3".
 */
type AskSourceSheetProps = { source: AskSource; citationIndex?: number; onClose: () => void };

/** What was said, and the ways to hear or read it. Mount it to open it. */
export function AskSourceSheet({ source, citationIndex, onClose }: AskSourceSheetProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { openContent } = useContentNavigation();
  const { act } = useAct();
  const playSource = usePlaySource();
  const sheet = useBottomSheetLifecycle(onClose);
  const { epImg, epSeq, podImg, podName, text, title } = source;
  // Null means that the source has no moment. Compare with null, not for truth: 0 is the start of
  // the episode and is a valid moment.
  const seconds = getAskSourceSeconds(source);

  // Closing and playing stand in the callback given to `dismiss`, with `onClose` before the
  // playback, so that the sheet's owner is told even if the playback fails later.
  const playNow = () =>
    sheet.dismiss(() => {
      onClose();
      act('play', () => playSource(source));
    });
  const viewEpisode = () => {
    // Once the sheet is no longer visible, another tap does nothing. Otherwise a double tap could
    // open the episode twice.
    if (!sheet.visible) return;
    sheet.dismiss();
    // The route takes text in whole seconds: 83.7 becomes "83", so the episode opens just before
    // the words and not after them. Without a moment the parameter stays undefined.
    const locate = seconds === null ? undefined : String(Math.floor(seconds));
    openContent({ pathname: '/episodes/[id]', params: { id: String(epSeq), locate } });
  };
  return (
    <BottomSheetModal
      onClose={sheet.dismiss}
      onClosed={sheet.handleClosed}
      testID="ask-source-sheet"
      visible={sheet.visible}
    >
      <BottomSheetScaffold
        description={podName || undefined}
        leading={<EpisodeArtwork episodeImageUrl={epImg} podcastImageUrl={podImg} style={styles.artwork} />}
        onClose={sheet.dismiss}
        title={title}
      >
        <BottomSheetScrollView contentContainerStyle={styles.body}>
          {(citationIndex !== undefined || seconds !== null) && (
            <View style={styles.facts}>
              {citationIndex !== undefined && <CitationBadge label={`#${citationIndex}`} />}
              {seconds !== null && <AskSourceTime seconds={seconds} />}
            </View>
          )}
          {Boolean(text) && (
            <View style={[styles.quote, { borderColor: colors.accent }]}>
              <EpisodeContentText numberOfLines={12} selectable style={styles.quoteText}>
                {text}
              </EpisodeContentText>
            </View>
          )}
        </BottomSheetScrollView>
        <BottomSheetFooter divider style={styles.actions}>
          <AppButton icon={PlayIcon} iconFilled label={t('ask.playNow')} onPress={playNow} style={styles.action} />
          <AppButton
            icon={ArrowUpRightIcon}
            label={t('ask.viewEpisode')}
            onPress={viewEpisode}
            style={styles.action}
            variant="outline"
          />
        </BottomSheetFooter>
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}

/** Plays an episode from the passage that the source quotes. Rejects if it can't be played. */
function usePlaySource(): (source: AskSource) => Promise<void> {
  const { beginChoice, current, daiAlignment, daiStatus, isLoaded, play, seekTo } = usePlayerCommands();
  const { play: playEpisode } = useEpisodeActions();
  return async (source) => {
    const seconds = getAskSourceSeconds(source);
    // The same episode is already in the player, so it is enough to move within it. Nothing is
    // requested from the service.
    if (isLoaded && isOnlineEpisode(current) && current.episodeSeq === source.epSeq) {
      // The alignment counts only once its status is 'done'. Until then null is passed, and the
      // time is mapped without one.
      const alignment = daiStatus === 'done' ? daiAlignment : null;
      // `play` waits for the seek, so that nothing is heard from the old position. Without a
      // moment the episode goes on from where it stands.
      if (seconds !== null) await seekTo(transcribedTimeToPlayingTime(seconds, alignment));
      play();
      return;
    }
    // `beginChoice` is called before the request starts, so the choice dates from the tap and not
    // from the arrival of the episode.
    const found = await beginChoice().wait(readPlayableEpisode(source.epSeq));
    // `||` also replaces an empty title with the one that the source carries. The spread makes a
    // copy and leaves `found` as it was read.
    const episode = { ...found.episode, Title: found.episode.Title || source.title };
    // `??` turns only null into undefined; a moment of 0 is passed on as 0.
    await playEpisode({ ...found, episode }, seconds ?? undefined);
  };
}

/** Reads an episode that is to be played now. Rejects if the service has nothing to play. */
async function readPlayableEpisode(seq: number): Promise<LibraryEpisode> {
  const params = { path: { episodeId: String(seq) } };
  const { data } = await apiClient.GET('/api/no-auth/episodes/{episodeId}/detail', { params });
  // An empty link counts as a missing one. Throwing here makes the promise reject before there is
  // an episode that could be handed to the player.
  if (!data.episode.Link) throw new Error('The episode has no audio');
  return fromDetail(data);
}

/**
 * The two buttons share a row and grow to fill it. Where there isn't room for twice 140 and the
 * gap, the second one wraps below the first.
 */
const styles = StyleSheet.create({
  action: { flexGrow: 1, minWidth: 140 },
  actions: { flexDirection: 'row', flexWrap: 'wrap' },
  artwork: { borderRadius: 10, height: 48, width: 48 },
  body: { gap: spacing.sm, paddingBottom: spacing.md, paddingHorizontal: spacing.md },
  facts: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm },
  quote: { borderLeftWidth: 3, paddingLeft: 14 },
  quoteText: { fontSize: 16, lineHeight: 25 },
});
