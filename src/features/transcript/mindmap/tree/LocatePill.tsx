import CrosshairIcon from 'lucide-react-native/icons/crosshair';
import { StyleSheet } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { growth } from '@/ui/textSize';
import { radii, spacing, typography } from '@/ui/theme';
import type { MindmapBranchColors } from '../mindmapPalette';

type LocatePillProps = {
  branch: MindmapBranchColors;
  /** On the transcript's clock. */
  time: number;
  title: string;
  onLocate: (seconds: number) => void;
};

/** Leads to where the transcript speaks of it. */
export function LocatePill({ branch, time, title, onLocate }: LocatePillProps) {
  const { t } = useTranslation();
  return (
    <AppPressable
      accessibilityLabel={t('episode.locateMindmapNode', { title })}
      hitSlop={8}
      onPress={() => onLocate(time)}
      style={({ pressed }) => [styles.pill, { backgroundColor: branch.locate }, pressed && styles.pressed]}
    >
      <CrosshairIcon color={branch.locateText} size={13} />
      <AppText maxFontSizeMultiplier={growth.half} style={[styles.time, { color: branch.locateText }]}>
        {formatPlaybackTime(time)}
      </AppText>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    borderRadius: radii.pill,
    flexDirection: 'row',
    gap: spacing.xxs,
    minHeight: 32,
    paddingHorizontal: spacing.xs,
  },
  pressed: { opacity: 0.65 },
  time: { fontFamily: typography.medium, fontSize: 11, fontVariant: ['tabular-nums'], lineHeight: 14 },
});
