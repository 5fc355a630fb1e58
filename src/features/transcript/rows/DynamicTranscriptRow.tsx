import EyeOffIcon from 'lucide-react-native/icons/eye-off';
import { StyleSheet, View, type GestureResponderEvent } from 'react-native';
import type { DAIAlignment } from '@/core/content/timeMapping';
import type { TranscriptDynamicItem } from '@/core/content/transcriptItems';
import { useTranslation } from '@/locales/useTranslation';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { getDynamicSpan } from './dynamicSpan';

type DynamicTranscriptRowProps = {
  item: TranscriptDynamicItem;
  alignment: DAIAlignment | null;
  /** The listener's own shift of the transcript, in seconds. */
  manualOffset: number;
  active: boolean;
  located: boolean;
  selected: boolean;
  onChoose: (playingSeconds: number, event: GestureResponderEvent) => void;
};

/** An ad that was inserted into the audio after it was transcribed. */
export function DynamicTranscriptRow(props: DynamicTranscriptRowProps) {
  const { active, located, selected, onChoose } = props;
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { start, end } = getDynamicSpan(props.item, props.alignment, props.manualOffset);
  const time = formatPlaybackTime(start);
  const borderColor = active || selected ? colors.accent : located ? colors.foreground : colors.border;
  return (
    <AppPressable
      accessibilityLabel={t('episode.dynamicContentActions', { time })}
      accessibilityState={{ selected }}
      onPress={(event) => onChoose(start, event)}
      style={({ pressed }) => [
        styles.row,
        { backgroundColor: active ? colors.accentSoft : colors.cardSecondary, borderColor },
        pressed && styles.pressed,
      ]}
      testID={`transcript-dynamic-${props.item.alignmentIndex}`}
    >
      <View style={styles.title}>
        <EyeOffIcon color={colors.muted} size={18} />
        <AppText style={styles.fill} variant="label">
          {t('episode.dynamicContent')}
        </AppText>
      </View>
      <AppText color="muted" style={styles.detail} variant="caption">
        {t('episode.dynamicContentTranscriptUnavailable')}
      </AppText>
      <AppText color="muted" style={styles.detail} variant="caption">
        {`${time}–${formatPlaybackTime(end)}`}
      </AppText>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  detail: { fontVariant: ['tabular-nums'], marginLeft: 30 },
  fill: { flex: 1 },
  pressed: { opacity: 0.65 },
  row: { borderRadius: radii.md, borderStyle: 'dashed', borderWidth: 1, gap: spacing.xxs, padding: spacing.md },
  title: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm },
});
