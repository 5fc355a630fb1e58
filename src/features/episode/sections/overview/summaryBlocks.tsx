import { View } from 'react-native';
import type { EpisodeSummary } from '@/core/content/episodeSummary';
import type { SpeakerNameMap } from '@/core/content/speakers';
import { useTranslation } from '@/locales/useTranslation';
import { EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { episodeSectionSharedStyles as shared } from '@/ui/reading/episodeSectionStyles';
import { SectionKicker } from '@/ui/reading/SectionKicker';
import { TranslatedText } from '@/ui/reading/TranslatedText';
import { SectionDivider } from '../SectionDivider';
import { EpisodeQaAccordion } from './EpisodeQaAccordion';
import { EpisodeTakeawaysList } from './EpisodeTakeawaysList';

// What the overview and the summary of the classic tabs have in common.

type BlockProps = { content: EpisodeSummary; translation: EpisodeSummary | null };

export function SummaryBlock({ content, isAtTop, translation }: BlockProps & { isAtTop: boolean }) {
  const { t } = useTranslation();
  return (
    <View style={shared.tabLeadBlock}>
      <View style={isAtTop && shared.tabTopHeader}>
        <SectionKicker title={t('episode.overview.brief')} />
      </View>
      <View style={shared.bilingualBlock}>
        <EpisodeContentText>{content.summary}</EpisodeContentText>
        <TranslatedText>{translation?.summary}</TranslatedText>
      </View>
    </View>
  );
}

export function TakeawaysBlock({ content: { takeaways }, translation }: BlockProps) {
  const { t } = useTranslation();
  if (takeaways.length === 0) return null;
  return (
    <>
      <SectionDivider />
      <View style={shared.block}>
        <SectionKicker
          hint={t('episode.overview.takeawayCount', { count: takeaways.length })}
          title={t('episode.takeaways')}
        />
        <EpisodeTakeawaysList takeaways={takeaways} translationTakeaways={translation?.takeaways} />
      </View>
    </>
  );
}

export function QuestionsBlock({ content, speakerNames, translation }: BlockProps & { speakerNames?: SpeakerNameMap }) {
  const { t } = useTranslation();
  if (content.qas.length === 0) return null;
  return (
    <>
      <SectionDivider />
      <View style={shared.block}>
        <SectionKicker title={t('episode.questionsAndAnswers')} />
        <EpisodeQaAccordion content={content} speakerNames={speakerNames} translation={translation} />
      </View>
    </>
  );
}
