import { StyleSheet, View } from 'react-native';
import LightbulbIcon from 'lucide-react-native/icons/lightbulb';
import ListChecksIcon from 'lucide-react-native/icons/list-checks';
import ScaleIcon from 'lucide-react-native/icons/scale';
import SparklesIcon from 'lucide-react-native/icons/sparkles';
import ClockIcon from 'lucide-react-native/icons/clock';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import type { AppIcon } from '@/ui/icon';
import { useTextScale } from '@/ui/textSize';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

const STARTERS = [
  { key: 'moments', icon: ClockIcon },
  { key: 'debates', icon: ScaleIcon },
  { key: 'actions', icon: ListChecksIcon },
  { key: 'explain', icon: LightbulbIcon },
] as const;

const HINT_WIDTH = 340;

type ChatEmptyStateProps = {
  /** Two cards in a row. */
  isWide: boolean;
  onSelectPrompt: (prompt: string) => void;
};

/** Suggested questions, shown until the first one is asked. */
export function ChatEmptyState({ isWide, onSelectPrompt }: ChatEmptyStateProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const fontScale = useTextScale();
  return (
    <View style={styles.page}>
      <View style={styles.welcome}>
        <View style={[styles.tile, { backgroundColor: colors.accentSoft }]}>
          <SparklesIcon aria-hidden color={colors.accent} size={22} />
        </View>
        <AppText accessibilityRole="header" style={styles.centred} variant="title">
          {t('chat.emptyTitle')}
        </AppText>
        <AppText color="muted" style={[styles.centred, { maxWidth: HINT_WIDTH * fontScale }]}>
          {t('chat.emptyHint')}
        </AppText>
      </View>
      <AppText accessibilityRole="header" color="muted" style={styles.heading} variant="caption">
        {t('chat.suggestedTitle')}
      </AppText>
      <View style={[styles.starters, isWide && styles.wide]}>
        {STARTERS.map(({ key, icon }) => (
          <StarterCard
            icon={icon}
            isWide={isWide}
            key={key}
            onPress={() => onSelectPrompt(t(`chat.starters.${key}.prompt`))}
            subtitle={t(`chat.starters.${key}.subtitle`)}
            title={t(`chat.starters.${key}.title`)}
          />
        ))}
      </View>
    </View>
  );
}

type StarterCardProps = { icon: AppIcon; isWide: boolean; onPress: () => void; subtitle: string; title: string };

function StarterCard({ icon: Icon, isWide, onPress, subtitle, title }: StarterCardProps) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      onPress={onPress}
      style={({ pressed }) => [
        styles.card,
        isWide && styles.half,
        { backgroundColor: pressed ? colors.cardHover : colors.background, borderColor: colors.border },
      ]}
    >
      <View style={[styles.icon, { backgroundColor: colors.accentSoft }]}>
        <Icon color={colors.accent} size={18} />
      </View>
      <View style={styles.texts}>
        <AppText variant="label">{title}</AppText>
        <AppText color="muted" variant="caption">
          {subtitle}
        </AppText>
      </View>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    borderRadius: radii.md,
    borderWidth: 1,
    flexDirection: 'row',
    gap: spacing.sm,
    padding: spacing.sm,
  },
  centred: { textAlign: 'center' },
  half: { flexBasis: '45%', flexGrow: 1 },
  heading: { letterSpacing: 0.6, textTransform: 'uppercase' },
  icon: { alignItems: 'center', borderRadius: radii.sm, height: 36, justifyContent: 'center', width: 36 },
  page: { gap: spacing.sm, paddingTop: spacing.md },
  starters: { gap: spacing.xs },
  texts: { flex: 1, gap: 2 },
  tile: { alignItems: 'center', borderRadius: radii.md, height: 48, justifyContent: 'center', width: 48 },
  welcome: { alignItems: 'center', gap: spacing.xs, marginBottom: spacing.md },
  wide: { flexDirection: 'row', flexWrap: 'wrap' },
});
