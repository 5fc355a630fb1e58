import LightbulbIcon from 'lucide-react-native/icons/lightbulb';
import RocketIcon from 'lucide-react-native/icons/rocket';
import TargetIcon from 'lucide-react-native/icons/target';
import UserIcon from 'lucide-react-native/icons/user-round';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { useActionsStacked } from '@/ui/layout/useActionsStacked';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

const rows = [
  [
    { id: 'learn', icon: LightbulbIcon, tag: 'ask.suggestionTagOne', question: 'ask.suggestionOne' },
    { id: 'guests', icon: UserIcon, tag: 'ask.suggestionTagThree', question: 'ask.suggestionThree' },
  ],
  [
    { id: 'stories', icon: RocketIcon, tag: 'ask.suggestionTagTwo', question: 'ask.suggestionTwo' },
    { id: 'habits', icon: TargetIcon, tag: 'ask.suggestionTagFour', question: 'ask.suggestionFour' },
  ],
] as const;

/** Questions to begin with. A tap sends one. */
export function StarterQuestions({ onAsk }: { onAsk: (question: string) => void }) {
  const { t } = useTranslation();
  const isStacked = useActionsStacked();
  return (
    <View style={styles.section}>
      <AppText accessibilityRole="header" color="muted" variant="caption">
        {t('ask.tryQuestions')}
      </AppText>
      {rows.map((row) => (
        <View key={row[0].id} style={isStacked ? styles.stack : styles.row}>
          {row.map((starter) => (
            <StarterCard key={starter.id} onAsk={onAsk} starter={starter} style={!isStacked && styles.half} />
          ))}
        </View>
      ))}
    </View>
  );
}

type StarterCardProps = {
  starter: (typeof rows)[number][number];
  onAsk: (question: string) => void;
  style: StyleProp<ViewStyle>;
};

function StarterCard({ starter: { icon: Icon, question, tag }, onAsk, style }: StarterCardProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <AppPressable
      onPress={() => onAsk(t(question))}
      style={({ pressed }) => [
        styles.card,
        { backgroundColor: colors.cardSecondary },
        style,
        pressed && styles.pressed,
      ]}
    >
      <View style={styles.top}>
        <AppText color="muted" style={styles.tag} variant="caption">
          {t(tag)}
        </AppText>
        <Icon color={colors.muted} size={15} />
      </View>
      <AppText style={styles.question} variant="label">
        {t(question)}
      </AppText>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 14, gap: 6, minHeight: 88, padding: 14 },
  half: { flex: 1 },
  pressed: { opacity: 0.68 },
  question: { fontSize: 14 },
  row: { flexDirection: 'row', gap: spacing.sm },
  section: { gap: spacing.sm },
  stack: { gap: spacing.sm },
  tag: { flex: 1 },
  top: { alignItems: 'center', flexDirection: 'row', gap: spacing.xs },
});
