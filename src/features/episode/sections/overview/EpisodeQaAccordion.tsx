import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { EpisodeSummary } from '@/core/content/episodeSummary';
import { resolveSpeakerName, type SpeakerNameMap } from '@/core/content/speakers';
import { useTranslation } from '@/locales/useTranslation';
import { spacing } from '@/ui/theme';
import { QaAccordionItem } from './QaAccordionItem';

type EpisodeQaAccordionProps = {
  content: EpisodeSummary;
  speakerNames?: SpeakerNameMap;
  translation: EpisodeSummary | null;
};

const NO_NAMES: SpeakerNameMap = {};

/** Questions, each opening to its answer. The first one is open. */
export function EpisodeQaAccordion({
  content: { qas },
  speakerNames = NO_NAMES,
  translation,
}: EpisodeQaAccordionProps) {
  const { t } = useTranslation();
  const [expanded, setExpanded] = useState<ReadonlySet<number>>(() => new Set([0]));
  const toggle = useCallback(
    (index: number) =>
      setExpanded((open) => {
        const next = new Set(open);
        if (!next.delete(index)) next.add(index);
        return next;
      }),
    [],
  );

  // One known speaker is enough to show who speaks on every card.
  const hasSpeakers = qas.some((qa) => qa.questionSpeaker?.trim() || qa.answerSpeaker?.trim());
  const nameOf = (label: string | undefined) =>
    hasSpeakers ? (resolveSpeakerName(label?.trim() || null, speakerNames) ?? t('episode.unknownSpeaker')) : null;
  return (
    <View style={styles.list}>
      {qas.map((qa, index) => (
        <QaAccordionItem
          answerSpeaker={nameOf(qa.answerSpeaker)}
          expanded={expanded.has(index)}
          index={index}
          key={index}
          onToggle={toggle}
          qa={qa}
          questionSpeaker={nameOf(qa.questionSpeaker)}
          translation={translation?.qas[index]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ list: { gap: spacing.sm } });
