import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DetailSheet } from '@/features/cards/detail/DetailSheet';
import { useTranslation } from '@/locales/useTranslation';
import { AppButton } from '@/ui/Button';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useReaderPage, useReaderState } from '../reader/ReaderContext';
import { getLastHour, toJumpSeconds, toJumpTime, type JumpTime } from './jumpTime';
import { TimePickerColumn } from './TimePickerColumn';

/** Leads to what is said at a time of the player. */
export function JumpToTimeSheet() {
  const { t } = useTranslation();
  const { reader } = useReaderPage();
  const isOpen = useReaderState((state) => state.panel === 'jump');
  return (
    <DetailSheet onClose={reader.closePanel} open={isOpen} title={t('episode.jumpToTime')}>
      <JumpForm />
    </DetailSheet>
  );
}

const countTo = (last: number) => Array.from({ length: last + 1 }, (_, value) => value);
const SIXTY = countTo(59);

/** Made anew for each opening, it begins at what is heard. */
function JumpForm() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { reader } = useReaderPage();
  const toPlayingTime = useReaderState((state) => state.toPlayingTime);
  const { currentPlayingSeconds, text } = reader.getFacts();
  const lastHour = useMemo(() => getLastHour(text.items, toPlayingTime), [text, toPlayingTime]);
  const [time, setTime] = useState(() => toJumpTime(currentPlayingSeconds, lastHour));
  const change = (part: keyof JumpTime) => (value: number) => setTime((chosen) => ({ ...chosen, [part]: value }));
  return (
    <View style={styles.form}>
      <View style={[styles.wheels, { backgroundColor: colors.cardSecondary, borderColor: colors.border }]}>
        <TimePickerColumn
          label={t('episode.jumpHours')}
          onChange={change('hours')}
          value={time.hours}
          values={countTo(lastHour)}
        />
        <TimePickerColumn
          label={t('episode.jumpMinutes')}
          onChange={change('minutes')}
          value={time.minutes}
          values={SIXTY}
        />
        <TimePickerColumn
          label={t('episode.jumpSeconds')}
          onChange={change('seconds')}
          value={time.seconds}
          values={SIXTY}
        />
      </View>
      <AppButton label={t('common.go')} onPress={() => reader.goToTime(toJumpSeconds(time))} />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: spacing.md },
  wheels: { borderRadius: radii.md, borderWidth: 1, flexDirection: 'row', gap: spacing.sm, padding: spacing.sm },
});
