import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import InfoIcon from 'lucide-react-native/icons/info';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { SectionDivider } from './SectionDivider';

/** What the podcast itself says of the episode. */
export const EpisodeShownotesSection = memo(function EpisodeShownotesSection({ content }: { content: string }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={styles.section}>
      <View style={styles.source}>
        <InfoIcon color={colors.muted} size={15} />
        <AppText color="muted" style={styles.sourceText} variant="caption">
          {t('episode.shownotesSourceNotice')}
        </AppText>
      </View>
      <SectionDivider />
      <EpisodeContentText selectable>{content || t('episode.noShownotes')}</EpisodeContentText>
    </View>
  );
});

const styles = StyleSheet.create({
  section: { gap: spacing.md },
  source: { alignItems: 'center', flexDirection: 'row', gap: spacing.xs, opacity: 0.72 },
  sourceText: { flexShrink: 1 },
});
