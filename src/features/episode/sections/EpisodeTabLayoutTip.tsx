import { StyleSheet, View } from 'react-native';
import PanelTopIcon from 'lucide-react-native/icons/panel-top';
import XIcon from 'lucide-react-native/icons/x';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { episodeSectionSharedStyles as shared } from '@/ui/reading/episodeSectionStyles';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

const TILE = 28;

type EpisodeTabLayoutTipProps = { onDismiss: () => void; onSwitchToClassic: () => void };

/** Tells once that the tabs are new, and how to have the old ones back. */
export function EpisodeTabLayoutTip({ onDismiss, onSwitchToClassic }: EpisodeTabLayoutTipProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const raised = { backgroundColor: colors.card, borderColor: colors.border };
  return (
    <View
      style={[styles.card, { backgroundColor: colors.cardSecondary, borderColor: colors.border }]}
      testID="episode-tab-layout-tip"
    >
      <View style={styles.top}>
        <View style={[styles.tile, raised]}>
          <PanelTopIcon color={colors.accent} size={15} />
        </View>
        <View style={shared.flex}>
          <AppText style={styles.title}>{t('episode.tabLayoutTip.title')}</AppText>
          <AppText color="muted" style={styles.description} variant="caption">
            {t('episode.tabLayoutTip.description')}
          </AppText>
        </View>
        <AppPressable
          accessibilityLabel={t('common.close')}
          hitSlop={8}
          onPress={onDismiss}
          style={({ pressed }) => [styles.close, pressed && shared.pressed]}
          testID="episode-tab-layout-tip-dismiss"
        >
          <XIcon color={colors.muted} size={16} />
        </AppPressable>
      </View>
      <AppPressable
        hitSlop={5}
        onPress={onSwitchToClassic}
        style={({ pressed }) => [styles.switch, raised, pressed && shared.pressed]}
        testID="episode-tab-layout-tip-switch"
      >
        <AppText style={styles.switchLabel} variant="caption">
          {t('episode.tabLayoutTip.switchAction')}
        </AppText>
      </AppPressable>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: radii.md, borderWidth: 1, gap: spacing.sm, padding: spacing.sm },
  close: { alignItems: 'center', borderRadius: TILE / 2, height: TILE, justifyContent: 'center', width: TILE },
  description: { lineHeight: 19 },
  switch: {
    alignSelf: 'flex-start',
    borderRadius: radii.sm,
    borderWidth: 1,
    justifyContent: 'center',
    // In line with the title.
    marginLeft: TILE + spacing.sm,
    minHeight: 34,
    paddingHorizontal: spacing.sm,
    paddingVertical: 6,
  },
  switchLabel: { fontFamily: typography.semibold, textAlign: 'center' },
  tile: { alignItems: 'center', borderRadius: 8, borderWidth: 1, height: TILE, justifyContent: 'center', width: TILE },
  title: { fontFamily: typography.semibold, fontSize: 14, lineHeight: 20 },
  top: { flexDirection: 'row', gap: spacing.sm },
});
