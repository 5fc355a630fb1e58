import type { SharedValue } from 'react-native-reanimated';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import type { BlurTarget } from '@/ui/glass/PlayerGlass';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import { EpisodeHeader } from './EpisodeHeader';
import { EpisodeTabs } from './EpisodeTabs';
import type { EpisodeActionGroups, EpisodeDetailViewProps } from './episodeViewProps';
import { HeaderSlotsContext, type HeaderSlots } from './headerSlots';
import type { EpisodeHeaderState } from './useEpisodeHeader';
import type { EpisodeLayoutMode } from './useEpisodeLayoutMode';
import type { EpisodeSectionsState } from './useEpisodeSections';

type FilledHeaderProps = {
  blurTarget: BlurTarget;
  header: EpisodeHeaderState;
  isTranscriptAvailable: boolean;
  layout: EpisodeLayoutMode;
  onShowDescription?: () => void;
  position: SharedValue<number>;
  sections: EpisodeSectionsState;
  tabLayoutAction: ActionSheetAction;
  view: EpisodeDetailViewProps;
};

/** Brings what the caller gives to its places in the header. */
export function FilledHeader({ sections, tabLayoutAction, view, ...place }: FilledHeaderProps) {
  const { headerActions, headerSlots, reading, source, textAvailable = true } = view;
  const { moreActionGroups } = headerSlots;
  const slots: HeaderSlots = {
    ...headerSlots,
    moreActionGroups: textAvailable ? addToFirstGroup(moreActionGroups, tabLayoutAction) : moreActionGroups,
    tabs: (
      <EpisodeTabs
        clipsCount={view.clipsCount}
        current={sections.current}
        header={place.header}
        isTranscriptAvailable={place.isTranscriptAvailable}
        layout={place.layout}
        onSelect={sections.selectSection}
        pages={sections.pages}
        position={place.position}
      />
    ),
  };
  return (
    <HeaderSlotsContext value={slots}>
      <EpisodeHeader
        actions={useSameFunctions({ ...headerActions, language: reading.language, source })}
        blurTarget={place.blurTarget}
        episode={view.episode}
        header={place.header}
        onShowDescription={place.onShowDescription}
      />
    </HeaderSlotsContext>
  );
}

function addToFirstGroup([first = [], ...others]: EpisodeActionGroups, entry: ActionSheetAction): EpisodeActionGroups {
  return [[...first, entry], ...others];
}
