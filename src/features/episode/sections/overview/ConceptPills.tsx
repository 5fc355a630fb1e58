import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import XIcon from 'lucide-react-native/icons/x';
import type { SummaryKeyword } from '@/core/content/episodeSummary';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { episodeSectionSharedStyles as shared } from '@/ui/reading/episodeSectionStyles';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useUnfold } from '../useUnfold';
import { KeywordVocabularyCard } from './KeywordVocabularyCard';

type ConceptPillsProps = { keywords: SummaryKeyword[]; translationKeywords: SummaryKeyword[] | null };

/** The key concepts in a row; one at a time opens for a closer look. */
export function ConceptPills({ keywords, translationKeywords }: ConceptPillsProps) {
  const { colors } = useAppTheme();
  const [openIndex, setOpenIndex] = useState<number | null>(null);
  const unfold = useUnfold();
  const open = openIndex === null ? undefined : keywords[openIndex];
  const toggle = (index: number) => setOpenIndex(index === openIndex ? null : index);
  return (
    <View style={styles.block}>
      <View style={styles.rail}>
        {keywords.map((keyword, index) => (
          <ConceptPill
            index={index}
            isOpen={index === openIndex}
            key={index}
            label={keyword.key?.trim() ?? ''}
            onPress={toggle}
          />
        ))}
      </View>
      {open && openIndex !== null && (
        <Animated.View entering={unfold} testID="episode-concept-drawer">
          <KeywordVocabularyCard
            borderColor={colors.accentBorder}
            keyword={open}
            trailing={<CloseButton onPress={() => setOpenIndex(null)} />}
            translation={translationKeywords?.[openIndex]}
          />
        </Animated.View>
      )}
    </View>
  );
}

type ConceptPillProps = { index: number; isOpen: boolean; label: string; onPress: (index: number) => void };

const ConceptPill = memo(function ConceptPill({ index, isOpen, label, onPress }: ConceptPillProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityState={{ expanded: isOpen, selected: isOpen }}
      hitSlop={5}
      onPress={() => onPress(index)}
      style={({ pressed }) => [
        styles.pill,
        isOpen
          ? { backgroundColor: colors.cardSecondary, borderColor: colors.accent }
          : { backgroundColor: colors.card, borderColor: colors.border },
        pressed && shared.pressed,
      ]}
      testID={`episode-concept-chip-${index}`}
    >
      <View
        style={[
          styles.dot,
          isOpen ? { backgroundColor: colors.accent } : [styles.faint, { backgroundColor: colors.muted }],
        ]}
      />
      <AppText
        color={isOpen ? 'default' : 'muted'}
        maxFontSizeMultiplier={1.3}
        style={[styles.label, isOpen && styles.openLabel]}
        variant="caption"
      >
        {label || t('episode.keyword')}
      </AppText>
    </AppPressable>
  );
});

function CloseButton({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={t('common.close')}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [styles.close, pressed && shared.pressed]}
    >
      <XIcon color={colors.muted} size={16} />
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  block: { gap: spacing.sm },
  close: { alignItems: 'center', borderRadius: 14, height: 28, justifyContent: 'center', width: 28 },
  dot: { borderRadius: 3, height: 6, width: 6 },
  faint: { opacity: 0.48 },
  label: { flexShrink: 1, fontFamily: typography.medium },
  openLabel: { fontFamily: typography.semibold },
  pill: {
    alignItems: 'center',
    borderRadius: radii.pill,
    borderWidth: 1,
    flexDirection: 'row',
    gap: 7,
    maxWidth: '100%',
    minHeight: 34,
    paddingHorizontal: spacing.sm,
    paddingVertical: 6,
  },
  rail: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xs },
});
