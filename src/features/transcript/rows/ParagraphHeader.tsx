import PlayIcon from 'lucide-react-native/icons/play';
import { StyleSheet, View } from 'react-native';
import type { TranscriptParagraphItem } from '@/core/content/transcriptItems';
import { SpeakerAvatar } from '@/features/cards/speakers/SpeakerAvatar';
import { useSpeakerBackdropColor } from '@/features/cards/speakers/SpeakerColorsProvider';
import { useTranslation } from '@/locales/useTranslation';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useReaderState } from '../reader/ReaderContext';

type ParagraphHeaderProps = {
  block: TranscriptParagraphItem;
  speaker: string | undefined;
  onPlay?: (playingSeconds: number) => void;
};

/** Says who speaks and from when; a tap plays from there. */
export function ParagraphHeader({ block, speaker, onPlay }: ParagraphHeaderProps) {
  const { t } = useTranslation();
  const speakerColor = useSpeakerBackdropColor(speaker || t('episode.unknownSpeaker'));
  const playingSeconds = useReaderState((state) => state.toPlayingTime)(block.seconds);
  const time = formatPlaybackTime(playingSeconds);
  const shape = !speaker ? 'plain' : block.newSpeaker ? 'turn' : 'continuation';

  return (
    <AppPressable
      accessibilityLabel={onPlay ? t('episode.playFrom', { time }) : time}
      accessibilityRole={onPlay ? 'button' : 'text'}
      disabled={!onPlay}
      hitSlop={{ plain: 8, turn: 0, continuation: 6 }[shape]}
      onPress={() => onPlay?.(playingSeconds)}
      style={({ pressed }) => [styles.header, styles[shape], pressed && styles.pressed]}
    >
      {shape === 'turn' && (
        <View style={styles.avatar}>
          <SpeakerAvatar name={speaker!} size={40} />
        </View>
      )}
      {shape === 'continuation' && <View style={[styles.pill, { backgroundColor: speakerColor }]} />}
      {shape === 'turn' ? (
        <View style={styles.column}>
          <View style={styles.besideAvatar}>
            <TimeLine canPlay={onPlay !== undefined} time={time} />
          </View>
          <View style={[styles.band, { backgroundColor: speakerColor }]}>
            <AppText numberOfLines={1} variant="label">
              {speaker}
            </AppText>
          </View>
        </View>
      ) : (
        <TimeLine canPlay={onPlay !== undefined} time={time} />
      )}
    </AppPressable>
  );
}

function TimeLine({ canPlay, time }: { canPlay: boolean; time: string }) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.time}>
      {canPlay && <PlayIcon color={colors.muted} size={12} />}
      <AppText color="muted" style={styles.digits} variant="caption">
        {time}
      </AppText>
    </View>
  );
}

const OVERLAP = 24;

const styles = StyleSheet.create({
  avatar: { marginRight: -OVERLAP, zIndex: 1 },
  band: {
    borderBottomRightRadius: 6,
    borderTopRightRadius: 6,
    justifyContent: 'center',
    minHeight: 24,
    paddingLeft: OVERLAP,
    paddingRight: spacing.xs,
  },
  besideAvatar: { marginLeft: OVERLAP },
  column: { alignItems: 'flex-start', flexShrink: 1, gap: 2 },
  continuation: { alignItems: 'center', minHeight: 28 },
  digits: { fontVariant: ['tabular-nums'] },
  header: { flexDirection: 'row', flexShrink: 1 },
  pill: { borderRadius: 2, height: 24, marginLeft: 22, marginRight: 22, width: 4 },
  plain: { alignItems: 'center' },
  pressed: { opacity: 0.65 },
  time: { alignItems: 'center', flexDirection: 'row', gap: spacing.xxs },
  turn: { alignItems: 'flex-end' },
});
