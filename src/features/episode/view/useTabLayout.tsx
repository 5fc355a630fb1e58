import { useMemo } from 'react';
import PanelTopIcon from 'lucide-react-native/icons/panel-top';
import { useTranslation } from '@/locales/useTranslation';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import type { EpisodeTabLayout } from '@/ui/reading/readingPreferences';
import { useEpisodeTabLayoutPreference } from '@/ui/reading/ReadingPreferencesProvider';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import { useToast } from '@/ui/toast/ToastProvider';
import { EpisodeTabLayoutTip } from '../sections/EpisodeTabLayoutTip';

const TOASTS = {
  classic: 'episode.tabLayoutSwitchedClassic',
  default: 'episode.tabLayoutSwitchedDefault',
} as const;

/** The choice between the new tabs and the classic ones: the menu's entry for it, and the tip that tells of it once. */
export function useTabLayout() {
  const { t } = useTranslation();
  const toast = useToast();
  const preference = useEpisodeTabLayoutPreference();
  const { dismissEpisodeTabLayoutTip, episodeTabLayout, episodeTabLayoutLoaded: isLoaded } = preference;
  const { switchTo } = useSameFunctions({
    switchTo: (layout: EpisodeTabLayout) => {
      // A choice that can't be stored is taken back, and the tabs show it.
      preference.setEpisodeTabLayout(layout).then(
        () => toast(t(TOASTS[layout])),
        () => {},
      );
    },
  });

  const other = episodeTabLayout === 'default' ? 'classic' : 'default';
  const action: ActionSheetAction = {
    disabled: !isLoaded,
    icon: PanelTopIcon,
    label: t(other === 'classic' ? 'episode.switchToClassicTabs' : 'episode.switchToDefaultTabs'),
    onPress: () => switchTo(other),
  };
  const isTipDue = isLoaded && episodeTabLayout === 'default' && !preference.episodeTabLayoutTipDismissed;
  const tip = useMemo(
    () =>
      isTipDue ? (
        <EpisodeTabLayoutTip onDismiss={dismissEpisodeTabLayoutTip} onSwitchToClassic={() => switchTo('classic')} />
      ) : undefined,
    [dismissEpisodeTabLayoutTip, isTipDue, switchTo],
  );
  return { action, tabLayout: episodeTabLayout, tip };
}
