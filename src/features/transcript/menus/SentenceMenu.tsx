import { setStringAsync } from 'expo-clipboard';
import CopyIcon from 'lucide-react-native/icons/copy';
import PlayIcon from 'lucide-react-native/icons/play';
import ScissorsIcon from 'lucide-react-native/icons/scissors';
import ShareIcon from 'lucide-react-native/icons/share';
import XIcon from 'lucide-react-native/icons/x';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { TranscriptSentence } from '@/core/content/transcriptItems';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { useDismissKeys } from '@/ui/keyboard/useDismissKeys';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useCopiedToast } from '@/ui/toast/ToastProvider';
import { useReaderPage, useReaderState } from '../reader/ReaderContext';
import type { TranscriptSelection } from '../reader/readerState';
import { CompactActionButton } from './CompactButtons';
import { TranscriptSelectionMenu } from './TranscriptSelectionMenu';

type SentenceMenuProps = {
  topLimit: number;
  bottomLimit: number;
  width: number;
  onCreateClip?: (sentence: TranscriptSentence) => void;
  onShare?: (sentence: TranscriptSentence, seconds: number) => void;
};

/** What can be done with the tapped sentence or ad. */
export function SentenceMenu({ topLimit, bottomLimit, width, ...actions }: SentenceMenuProps) {
  const { colors } = useAppTheme();
  const { reader } = useReaderPage();
  const { selection, isOpen } = useReaderState(({ selection, panel }) => ({
    selection,
    isOpen: selection !== null || panel === 'menu',
  }));
  useDismissKeys(isOpen, reader.dismissMenus);
  if (!selection) return null;
  const { anchorX, anchorY, kind, itemIndex } = selection;
  return (
    <TranscriptSelectionMenu
      anchorX={anchorX}
      anchorY={anchorY}
      bottomLimit={bottomLimit}
      key={[kind, itemIndex, kind === 'sentence' ? selection.sentence.originalIndex : -1].join()}
      surfaceColor={colors.card}
      topLimit={topLimit}
      windowWidth={width}
    >
      <SelectionActions {...actions} selection={selection} />
    </TranscriptSelectionMenu>
  );
}

type SelectionActionsProps = Pick<SentenceMenuProps, 'onCreateClip' | 'onShare'> & { selection: TranscriptSelection };

function SelectionActions({ selection, onCreateClip, onShare }: SelectionActionsProps) {
  const { t } = useTranslation();
  const { reader, onPlay } = useReaderPage();
  const toPlayingTime = useReaderState((state) => state.toPlayingTime);
  const showCopied = useCopiedToast();
  const close = () => reader.deselect(selection);
  const sentence = selection.kind === 'sentence' ? selection.sentence : null;
  const playingSeconds = selection.kind === 'sentence' ? toPlayingTime(selection.sentence.seconds) : selection.seconds;
  const time = formatPlaybackTime(playingSeconds);

  const copy = async (text: string) => {
    await setStringAsync(text);
    close();
    showCopied(t('episode.transcriptCopied'));
  };

  return (
    <>
      {onPlay && (
        <>
          <CompactActionButton
            accessibilityLabel={
              sentence ? t('episode.playSelectedSentence') : t('episode.playDynamicContent', { time })
            }
            icon={PlayIcon}
            label={time}
            onPress={() => {
              close();
              onPlay(playingSeconds);
            }}
            showLabel
          />
          <Divider />
        </>
      )}
      {sentence && (
        <>
          <CompactActionButton
            icon={CopyIcon}
            label={t('common.copy')}
            onPress={() => void copy(sentence.content).catch(() => {})}
          />
          {onCreateClip && (
            <>
              <Divider />
              <CompactActionButton
                icon={ScissorsIcon}
                label={t('episode.createClipFromSentence')}
                onPress={() => {
                  close();
                  onCreateClip(sentence);
                }}
              />
            </>
          )}
          {onShare && (
            <>
              <Divider />
              <CompactActionButton
                icon={ShareIcon}
                label={t('episode.shareSelectedSentence')}
                onPress={() => {
                  close();
                  onShare(sentence, sentence.originalSeconds);
                }}
              />
            </>
          )}
          <Divider />
        </>
      )}
      <CompactActionButton icon={XIcon} label={t('common.close')} onPress={close} />
    </>
  );
}

function Divider() {
  const { colors } = useAppTheme();
  return (
    <View
      style={[styles.divider, { backgroundColor: colors.border }]}
      testID="episode-transcript-sentence-menu-divider"
    />
  );
}

const styles = StyleSheet.create({ divider: { height: 24, width: StyleSheet.hairlineWidth } });
