import { memo, useMemo } from 'react';
import { View } from 'react-native';
import { getEpisodeChapterGroups } from '@/core/content/chapters';
import type { EpisodeSummary } from '@/core/content/episodeSummary';
import type { SpeakerNameMap } from '@/core/content/speakers';
import { useTranslation } from '@/locales/useTranslation';
import { episodeSectionSharedStyles as shared } from '@/ui/reading/episodeSectionStyles';
import { SectionKicker } from '@/ui/reading/SectionKicker';
import { ChapterTimelineGroups } from './chapters/ChapterTimelineGroups';
import { QuestionsBlock, SummaryBlock, TakeawaysBlock } from './overview/summaryBlocks';
import type { SectionActions } from './sectionActions';
import { SectionDivider } from './SectionDivider';

type EpisodeClassicSummarySectionProps = Omit<SectionActions, 'onShare'> & {
  content: EpisodeSummary;
  speakerNames?: SpeakerNameMap;
  translation?: EpisodeSummary | null;
};

/** The first of the classic tabs: the overview with its chapters; quotes have a tab of their own there. */
export const EpisodeClassicSummarySection = memo(function EpisodeClassicSummarySection({
  content,
  speakerNames,
  translation = null,
  ...actions
}: EpisodeClassicSummarySectionProps) {
  const { t } = useTranslation();
  const { chapterParts, chapters } = content;
  const groups = useMemo(() => getEpisodeChapterGroups(chapters, chapterParts), [chapterParts, chapters]);
  return (
    <View style={shared.section}>
      <SummaryBlock content={content} isAtTop translation={translation} />
      <TakeawaysBlock content={content} translation={translation} />
      {chapters.length > 0 && (
        <>
          <SectionDivider />
          <View style={shared.block}>
            <SectionKicker title={t('episode.chapters.heading', { count: chapters.length })} />
            <ChapterTimelineGroups {...actions} groups={groups} translation={translation} />
          </View>
        </>
      )}
      <QuestionsBlock content={content} speakerNames={speakerNames} translation={translation} />
    </View>
  );
});
