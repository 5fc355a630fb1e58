import ArrowUpRightIcon from 'lucide-react-native/icons/arrow-up-right';
import InfoIcon from 'lucide-react-native/icons/info';
import { StyleSheet, View } from 'react-native';
import { openNativeAppUrl } from '@/core/links/openNativeAppUrl';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import { radii, spacing, typography } from '../theme';
import { useAppTheme } from '../ThemeProvider';

const OBSIDIAN_MINDMAP_PLUGIN_URL = 'obsidian://show-plugin?id=obsidian-enhancing-mindmap';
const PLACEHOLDER = '{{plugin}}';

/** Says that Obsidian needs a community plugin to show mind maps, and links to it. */
export function ObsidianMindmapPluginNotice() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const plugin = t('episodeExport.obsidianMindmapPluginName');
  // The text keeps its placeholder. It is then split there, and the name is drawn as a link.
  const [before = '', after = ''] = t('episodeExport.obsidianMindmapPluginHint', { plugin: PLACEHOLDER }).split(
    PLACEHOLDER,
  );
  return (
    <AppPressable
      accessibilityLabel={t('episodeExport.obsidianMindmapPluginHint', { plugin })}
      accessibilityRole="link"
      onPress={() => void openNativeAppUrl(OBSIDIAN_MINDMAP_PLUGIN_URL)}
      style={({ pressed }) => [
        styles.notice,
        { backgroundColor: colors.cardSecondary, borderColor: colors.border },
        pressed && styles.pressed,
      ]}
      testID="obsidian-mindmap-plugin-notice"
    >
      <View style={styles.infoIcon}>
        <InfoIcon color={colors.accent} size={16} />
      </View>
      <AppText color="muted" style={styles.text} variant="caption">
        {before}
        <AppText color="accent" style={styles.link} variant="caption">
          {plugin}
        </AppText>
        {after}
      </AppText>
      <View style={styles.arrowIcon}>
        <ArrowUpRightIcon color={colors.muted} size={14} />
      </View>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  notice: {
    alignItems: 'flex-start',
    borderRadius: radii.sm + 2,
    borderWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: 9,
    marginTop: spacing.xxs,
    paddingHorizontal: 12,
    paddingVertical: 10,
  },
  pressed: { opacity: 0.68 },
  infoIcon: { marginTop: 1 },
  arrowIcon: { marginTop: 2 },
  text: { flex: 1, fontSize: 12.5, lineHeight: 18 },
  link: { fontFamily: typography.semibold, fontSize: 12.5, lineHeight: 18, textDecorationLine: 'underline' },
});
