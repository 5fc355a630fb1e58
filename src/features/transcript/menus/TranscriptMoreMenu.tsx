import { setStringAsync } from 'expo-clipboard';
import ClockIcon from 'lucide-react-native/icons/clock';
import CopyIcon from 'lucide-react-native/icons/copy';
import SlidersIcon from 'lucide-react-native/icons/sliders-horizontal';
import { StyleSheet, View } from 'react-native';
import type { TranscriptItem } from '@/core/content/transcriptItems';
import { useTranslation } from '@/locales/useTranslation';
import { elevations } from '@/ui/layers';
import { FLOATING_CONTENT_TOOLS_HEIGHT } from '@/ui/layout/contentTools';
import { RAIL_TAB_BAR_WIDTH } from '@/ui/layout/shellBars';
import type { VerticalBarEdge } from '@/ui/layout/windowClass';
import { growth, useTextScale } from '@/ui/textSize';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useCopiedToast } from '@/ui/toast/ToastProvider';
import { useFloatingSurfaceColor } from '../floating/useFloatingSurfaceColor';
import { useReaderPage, useReaderState } from '../reader/ReaderContext';
import { CompactMenuItem, MENU_ITEM_HEIGHT } from './CompactButtons';

type TranscriptMoreMenuProps = {
  /** There is no room below the tools. Without a vertical bar only. */
  isAbove: boolean;
  verticalBarEdge: VerticalBarEdge;
};

/** Opens beside the tools, away from the edge that they stand at. */
export function TranscriptMoreMenu({ isAbove, verticalBarEdge }: TranscriptMoreMenuProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const surface = useFloatingSurfaceColor();
  const { reader, onPlay } = useReaderPage();
  const isInPlayer = useReaderState((state) => state.isInPlayer);
  const showCopied = useCopiedToast();
  const fontScale = useTextScale(growth.half);

  const copyAll = async () => {
    await setStringAsync(getTranscriptAsText(reader.getFacts().text.items));
    reader.dismissMenus();
    showCopied(t('episode.transcriptCopied'));
  };

  return (
    <View
      accessibilityRole="menu"
      style={[
        styles.menu,
        { backgroundColor: colors.background, borderColor: colors.border, width: MENU_WIDTH * fontScale },
        verticalBarEdge ? styles[verticalBarEdge] : isAbove ? styles.above : styles.below,
      ]}
      testID="episode-transcript-more-menu"
    >
      {/* The surface of all that floats here. Alone, it would let large letters shine through the entries. */}
      <View style={[styles.surface, { backgroundColor: surface }]} />
      <CompactMenuItem
        icon={CopyIcon}
        label={t('episode.copyTranscript')}
        onPress={() => void copyAll().catch(() => {})}
      />
      <CompactMenuItem icon={ClockIcon} label={t('episode.jumpToTime')} onPress={() => reader.openPanel('jump')} />
      {onPlay && (
        <>
          <View style={[styles.divider, { backgroundColor: colors.border }]} />
          <CompactMenuItem
            disabled={!isInPlayer}
            icon={SlidersIcon}
            label={t('episode.adjustTranscriptSync')}
            onPress={reader.startAdjusting}
          />
        </>
      )}
    </View>
  );
}

/** The whole transcript for the clipboard: each paragraph, and the speaker's name where it changes. */
function getTranscriptAsText(items: TranscriptItem[]): string {
  return items
    .flatMap((item) => {
      if (item.kind !== 'transcript') return [];
      const text = item.sentences.map(({ content }) => content).join(' ');
      return item.newSpeaker && item.speaker ? `${item.speaker}:\n${text}` : text;
    })
    .join('\n\n');
}

const MENU_WIDTH = 196;
/** With its distance from the tools. */
export const TRANSCRIPT_MENU_HEIGHT = 3 * MENU_ITEM_HEIGHT + 4 * spacing.xxs;
const BESIDE = RAIL_TAB_BAR_WIDTH + spacing.xs;

const styles = StyleSheet.create({
  above: { bottom: FLOATING_CONTENT_TOOLS_HEIGHT + spacing.xxs, right: -1 },
  below: { right: -1, top: FLOATING_CONTENT_TOOLS_HEIGHT + spacing.xxs },
  divider: { height: StyleSheet.hairlineWidth, marginHorizontal: spacing.xs },
  left: { bottom: 0, left: BESIDE },
  menu: {
    borderRadius: radii.md,
    borderWidth: 1,
    elevation: elevations.menu,
    padding: spacing.xxs,
    position: 'absolute',
  },
  right: { bottom: 0, right: BESIDE },
  surface: { ...StyleSheet.absoluteFill, borderRadius: radii.md - 1 },
});
