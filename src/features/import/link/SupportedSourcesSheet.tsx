import ExternalLinkIcon from 'lucide-react-native/icons/external-link';
import { Linking, StyleSheet, View } from 'react-native';
import { PROCESSING_DOCS_URL } from '@/core/links/siteLinks';
import { useTranslation } from '@/locales/useTranslation';
import { openBrowserAsync } from '@/platform/webBrowser';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { useAct } from '@/ui/tasks/useAct';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { SOURCE_TILE, sources, type Source } from './sources';

type SupportedSourcesSheetProps = { visible: boolean; onClose: () => void };

export function SupportedSourcesSheet({ visible, onClose }: SupportedSourcesSheetProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { act } = useAct();
  const openDocs = () => openBrowserAsync(PROCESSING_DOCS_URL).catch(() => Linking.openURL(PROCESSING_DOCS_URL));
  return (
    <BottomSheetModal onClose={onClose} testID="import-supported-sources-sheet" visible={visible}>
      <BottomSheetScaffold onClose={onClose} title={t('import.supportedSources.title')}>
        <BottomSheetScrollView contentContainerStyle={styles.content}>
          <View style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border }]}>
            {sources.map((source, index) => (
              <SourceRow hasDivider={index > 0} key={source.key} source={source} />
            ))}
          </View>
          <AppButton
            icon={ExternalLinkIcon}
            label={t('import.supportedSources.docsAction')}
            onPress={() => act('docs', openDocs)}
            testID="import-supported-sources-docs"
            variant="secondary"
          />
        </BottomSheetScrollView>
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}

function SourceRow({ source, hasDivider }: { source: Source; hasDivider: boolean }) {
  const { t } = useTranslation();
  const { colors, isDark } = useAppTheme();
  const { title, description, example, icon, tile, framed = false } = source;
  return (
    <View style={styles.row}>
      <View
        style={[
          styles.tile,
          { backgroundColor: tile(isDark), borderColor: colors.border },
          framed && { borderWidth: StyleSheet.hairlineWidth },
        ]}
      >
        {icon(isDark)}
      </View>
      <View
        style={[styles.texts, hasDivider && { borderColor: colors.border, borderTopWidth: StyleSheet.hairlineWidth }]}
      >
        <AppText variant="label">{t(title)}</AppText>
        <AppText variant="caption">{t(description)}</AppText>
        <AppText color="muted" numberOfLines={1} style={styles.example} variant="caption">
          {example}
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: spacing.md, paddingBottom: spacing.md, paddingHorizontal: spacing.md },
  card: { borderRadius: radii.md, borderWidth: StyleSheet.hairlineWidth, paddingHorizontal: spacing.md },
  row: { flexDirection: 'row', gap: spacing.sm },
  tile: {
    alignItems: 'center',
    borderRadius: SOURCE_TILE.borderRadius,
    height: SOURCE_TILE.size,
    justifyContent: 'center',
    marginTop: 14,
    overflow: 'hidden',
    width: SOURCE_TILE.size,
  },
  texts: { flex: 1, gap: 1, paddingVertical: spacing.sm },
  example: { fontFamily: typography.mono, fontSize: 12 },
});
