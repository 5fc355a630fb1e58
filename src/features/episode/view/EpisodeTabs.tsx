import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import FileTextIcon from 'lucide-react-native/icons/file-text';
import InfoIcon from 'lucide-react-native/icons/info';
import LightbulbIcon from 'lucide-react-native/icons/lightbulb';
import ListIcon from 'lucide-react-native/icons/list';
import NetworkIcon from 'lucide-react-native/icons/network';
import QuoteIcon from 'lucide-react-native/icons/quote';
import ScissorsIcon from 'lucide-react-native/icons/scissors';
import SparklesIcon from 'lucide-react-native/icons/sparkles';
import { useTranslation } from '@/locales/useTranslation';
import type { AppIcon } from '@/ui/icon';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { EpisodeLayoutSwitch } from '../actions/EpisodeLayoutSwitch';
import { ScrollableTabs } from '../tabs/ScrollableTabs';
import { useTabsFadeStyle } from './EpisodeHeader';
import type { EpisodeSection } from './episodeSections';
import type { EpisodeHeaderState } from './useEpisodeHeader';
import type { EpisodeLayoutMode } from './useEpisodeLayoutMode';

const icons: Record<EpisodeSection, AppIcon> = {
  overview: SparklesIcon,
  summary: SparklesIcon,
  chapters: ListIcon,
  keywords: LightbulbIcon,
  highlights: QuoteIcon,
  mindmap: NetworkIcon,
  transcript: FileTextIcon,
  clips: ScissorsIcon,
  shownotes: InfoIcon,
};

type EpisodeTabsProps = {
  clipsCount?: number;
  current: EpisodeSection;
  header: EpisodeHeaderState;
  isTranscriptAvailable: boolean;
  layout: EpisodeLayoutMode;
  onSelect: (section: EpisodeSection) => void;
  pages: readonly EpisodeSection[];
  position: SharedValue<number>;
};

/** The tabs of the pages, and on a wide window what may stand beside them. */
export function EpisodeTabs({
  clipsCount,
  current,
  header,
  isTranscriptAvailable,
  layout,
  onSelect,
  pages,
  position,
}: EpisodeTabsProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const fadeStyle = useTabsFadeStyle(header);
  const { left, right } = header.sideInsets;
  const options = useMemo(
    () =>
      pages.map((value) => ({
        value,
        label: t(`episode.sections.${value}`),
        icon: icons[value],
        badge: value === 'clips' ? clipsCount : undefined,
      })),
    [clipsCount, pages, t],
  );
  return (
    <View style={styles.row}>
      <ScrollableTabs
        containerStyle={styles.tabs}
        contentInsets={{ left, right: layout.isSwitchAvailable ? 0 : right }}
        edgeFadeStyle={fadeStyle}
        onChange={onSelect}
        options={options}
        position={position}
        value={current}
      />
      {layout.isSwitchAvailable && (
        <View style={[styles.switch, { borderBottomColor: colors.border, paddingRight: spacing.md + right }]}>
          <EpisodeLayoutSwitch
            onChange={layout.setEpisodeLayout}
            transcriptAvailable={isTranscriptAvailable}
            value={layout.mode}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  switch: { borderBottomWidth: StyleSheet.hairlineWidth, justifyContent: 'center', paddingLeft: spacing.xs },
  tabs: { flex: 1, minWidth: 0 },
});
