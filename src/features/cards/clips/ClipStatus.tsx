/*
 * Shows one line with an icon and a label that tells where a clip stands. `getClipStatusKey` turns
 * the clip's status and the state of its episode into one key, which selects the label, the colour
 * and the still icon. The spinner alone follows the raw `status`.
 */
import { StyleSheet, View } from 'react-native';
import CircleXIcon from 'lucide-react-native/icons/circle-x';
import ClockIcon from 'lucide-react-native/icons/clock';
import type { Clip } from '@/core/client/records/clips';
import { getClipStatusKey } from '@/core/processing/clipStatus';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { useAppTheme } from '@/ui/ThemeProvider';
import { SmallSpinner } from '../SmallSpinner';

type ClipStatusProps = { status: Clip['status']; clip: Pick<Clip, 'waitingForEpisode' | 'episodeProcessing'> };

/** Says why a clip is not ready yet. */
export function ClipStatus({ status, clip }: ClipStatusProps) {
  const { colors } = useAppTheme();
  const { t } = useTranslation();
  // The key can tell more than `status`: a clip still `waiting` for an episode whose processing
  // failed is shown in the danger colour.
  const key = getClipStatusKey(status, clip);
  const hasFailed = key === 'failed' || key === 'episodeProcessingFailed';
  const color = hasFailed ? 'danger' : 'accent';
  const Icon = hasFailed ? CircleXIcon : ClockIcon;
  return (
    <View style={styles.line}>
      {status === 'processing' ? <SmallSpinner color={colors[color]} /> : <Icon color={colors[color]} size={14} />}
      <AppText color={color} style={styles.label} variant="caption">
        {t(`clips.statusLabels.${key}`)}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  label: { flexShrink: 1 },
});
