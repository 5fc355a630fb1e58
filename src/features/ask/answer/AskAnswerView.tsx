import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AskSource } from '@/core/client/records/ask';
import { useTranslation } from '@/locales/useTranslation';
import { spacing } from '@/ui/theme';
import type { AskAnswerContent } from '../model/storedAskAnswer';
import { AskAnswerText } from './AskAnswerText';
import { AskSources } from './AskSources';
import { AskSourceSheet } from './AskSourceSheet';
import { CopyAnswerButton } from './CopyAnswerButton';
import { RelatedQuestions } from './RelatedQuestions';
import { SectionHeading } from './SectionHeading';

/** An answer with its sources above and related questions below. */
export function AskAnswerView({ answer, relatedQuestions, sources }: AskAnswerContent) {
  const { t } = useTranslation();
  const [selected, setSelected] = useState<{ citationIndex: number; source: AskSource } | null>(null);
  const select = (citationIndex: number, source: AskSource) => setSelected({ citationIndex, source });
  return (
    <View style={styles.answer}>
      {sources.length > 0 && <AskSources onSelectSource={select} sources={sources} />}
      <View style={styles.text}>
        <SectionHeading action={<CopyAnswerButton answer={answer} />} title={t('ask.answer')} />
        <AskAnswerText
          answer={answer}
          onOpenCitation={(index) => select(index, sources[index - 1]!)}
          sourceCount={sources.length}
        />
      </View>
      {relatedQuestions.length > 0 && <RelatedQuestions questions={relatedQuestions} />}
      {selected && <AskSourceSheet {...selected} onClose={() => setSelected(null)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  answer: { gap: spacing.lg },
  text: { gap: spacing.xs },
});
