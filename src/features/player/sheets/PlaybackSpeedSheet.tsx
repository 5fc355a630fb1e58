import { useState } from 'react';
import { StyleSheet, View, type AccessibilityActionEvent } from 'react-native';
import MinusIcon from 'lucide-react-native/icons/minus';
import PlusIcon from 'lucide-react-native/icons/plus';
import { useTranslation } from '@/locales/useTranslation';
import type { PlaybackMediaType } from '@/playback/playbackItem';
import { effectivePlaybackRate, formatPlaybackRate, playbackRateMax, stepPlaybackRate } from '@/playback/playbackRates';
import { AppText } from '@/ui/AppText';
import { BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { spacing } from '@/ui/theme';
import { RepeatButton } from './speed/RepeatButton';
import { SpeedPresets } from './speed/SpeedPresets';
import { SpeedRuler } from './speed/SpeedRuler';

type SpeedProps = {
  mediaType?: PlaybackMediaType;
  /** The rate that the player stores. A YouTube episode may use a lower one. */
  rate: number;
  onChange: (rate: number) => void;
};

export function PlaybackSpeedSheet({
  visible,
  onClose,
  ...speed
}: SpeedProps & { visible: boolean; onClose: () => void }) {
  const { t } = useTranslation();
  return (
    <BottomSheetModal onClose={onClose} testID="playback-speed-sheet" visible={visible}>
      <BottomSheetScaffold onClose={onClose} title={t('player.playbackSpeed')}>
        <BottomSheetScrollView contentContainerStyle={styles.body} showsVerticalScrollIndicator={false}>
          <SpeedControls {...speed} />
        </BottomSheetScrollView>
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}

function SpeedControls({ mediaType, rate, onChange }: SpeedProps) {
  const { t } = useTranslation();
  const [scrubRate, setScrubRate] = useState<number | null>(null);
  const max = playbackRateMax(mediaType);
  const current = effectivePlaybackRate(rate, mediaType);
  const shown = scrubRate ?? current;

  const change = (next: number) => {
    if (next !== current) onChange(next);
  };
  const step = (direction: 1 | -1) => change(stepPlaybackRate(current, direction, max));

  return (
    <>
      <View style={styles.stepper}>
        <RepeatButton direction={-1} icon={MinusIcon} label={t('player.speedDecrease')} onStep={step} />
        <View
          accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
          accessibilityLabel={t('player.playbackSpeed')}
          accessibilityRole="adjustable"
          accessibilityValue={{ text: t('player.speedValue', { rate: shown }) }}
          accessible
          onAccessibilityAction={({ nativeEvent: { actionName } }: AccessibilityActionEvent) =>
            step(actionName === 'increment' ? 1 : -1)
          }
          style={styles.value}
          testID="playback-speed-value"
        >
          <AppText style={styles.valueText} variant="display">
            {formatPlaybackRate(shown)}
          </AppText>
        </View>
        <RepeatButton direction={1} icon={PlusIcon} label={t('player.speedIncrease')} onStep={step} />
      </View>
      <SpeedRuler max={max} onCommit={onChange} onScrub={setScrubRate} value={current} />
      <SpeedPresets max={max} onSelect={change} shownRate={shown} />
      {mediaType === 'youtube' && (
        <AppText color="muted" style={styles.note} variant="caption">
          {t('player.speedYoutubeLimit')}
        </AppText>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  body: { gap: spacing.md, paddingBottom: spacing.lg, paddingHorizontal: spacing.md },
  stepper: { alignItems: 'center', flexDirection: 'row', gap: spacing.lg, justifyContent: 'center' },
  value: { alignItems: 'center', minWidth: 112 },
  valueText: { fontVariant: ['tabular-nums'] },
  note: { textAlign: 'center' },
});
