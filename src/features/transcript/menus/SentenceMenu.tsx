import { setStringAsync } from 'expo-clipboard';
import CopyIcon from 'lucide-react-native/icons/copy';
import PlayIcon from 'lucide-react-native/icons/play';
import ScissorsIcon from 'lucide-react-native/icons/scissors';
import ShareIcon from 'lucide-react-native/icons/share';
import XIcon from 'lucide-react-native/icons/x';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import type { TranscriptSentence } from '@/core/content/transcriptItems';
import { useTranslation } from '@/locales/useTranslation';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { useDismissKeys } from '@/ui/keyboard/useDismissKeys';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useCopiedToast } from '@/ui/toast/ToastProvider';
import { useReaderPage, useReaderState } from '../reader/ReaderContext';
import type { TranscriptSelection } from '../reader/readerState';
import { CompactActionButton, type CompactActionButtonProps } from './CompactButtons';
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
  useDismissKeys(reader.dismissMenus, isOpen);
  if (!selection) return null;
  const { anchor, kind, itemIndex } = selection;
  return (
    <TranscriptSelectionMenu
      {...(anchor ?? { anchorX: width / 2, anchorY: topLimit + BELOW_TOOLS })}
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

/** Where the menu stands after a press without a place. */
const BELOW_TOOLS = 96;

type SelectionActionsProps = Pick<SentenceMenuProps, 'onCreateClip' | 'onShare'> & { selection: TranscriptSelection };

function SelectionActions({ selection, onCreateClip, onShare }: SelectionActionsProps) {
  const { t } = useTranslation();
  const { reader, onPlay } = useReaderPage();
  const toPlayingTime = useReaderState((state) => state.toPlayingTime);
  const showCopied = useCopiedToast();
  const sentence = selection.kind === 'sentence' ? selection.sentence : null;
  const playingSeconds = selection.kind === 'sentence' ? toPlayingTime(selection.sentence.seconds) : selection.seconds;
  const time = formatPlaybackTime(playingSeconds);

  const close = () => reader.deselect(selection);
  const closeAnd = (act: () => void) => () => {
    close();
    act();
  };
  const copy = async (text: string) => {
    await setStringAsync(text);
    close();
    showCopied(t('episode.transcriptCopied'));
  };

  const actions: (CompactActionButtonProps | false | undefined)[] = [
    onPlay && {
      accessibilityLabel: sentence ? t('episode.playSelectedSentence') : t('episode.playDynamicContent', { time }),
      icon: PlayIcon,
      label: time,
      onPress: closeAnd(() => onPlay(playingSeconds)),
      showLabel: true,
    },
    sentence !== null && {
      icon: CopyIcon,
      label: t('common.copy'),
      onPress: () => void copy(sentence.content).catch(() => {}),
    },
    sentence !== null &&
      onCreateClip && {
        icon: ScissorsIcon,
        label: t('episode.createClipFromSentence'),
        onPress: closeAnd(() => onCreateClip(sentence)),
      },
    sentence !== null &&
      onShare && {
        icon: ShareIcon,
        label: t('episode.shareSelectedSentence'),
        onPress: closeAnd(() => onShare(sentence, sentence.originalSeconds)),
      },
    { icon: XIcon, label: t('common.close'), onPress: close },
  ];
  return actions
    .filter((action) => action !== false && action !== undefined)
    .map((action, index) => (
      <Fragment key={action.label}>
        {index > 0 && <Divider />}
        <CompactActionButton {...action} />
      </Fragment>
    ));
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
