import { useRouter, useSegments } from 'expo-router';
import BotIcon from 'lucide-react-native/icons/bot-message-square';
import HomeIcon from 'lucide-react-native/icons/house';
import LibraryIcon from 'lucide-react-native/icons/library';
import LogInIcon from 'lucide-react-native/icons/log-in';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/session/AuthProvider';
import { AttentionDot } from '@/ui/AttentionDot';
import { PlayerGlass, usePlayerGlassShadow, type BlurTarget } from '@/ui/glass/PlayerGlass';
import {
  FLOATING_PLAYER_GAP,
  FLOATING_TAB_BAR_PADDING,
  getRailTabBarBottom,
  getRailTabBarOffset,
  MINI_PLAYER_HEIGHT,
  MINI_PLAYER_HORIZONTAL_INSET,
  RAIL_TAB_BAR_WIDTH,
} from '@/ui/layout/shellBars';
import { getMainTabFromSegments } from '@/ui/layout/shellRoutes';
import type { VerticalBarEdge } from '@/ui/layout/windowClass';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { radii } from '@/ui/theme';
import { UserTabIcon } from '@/ui/UserTabIcon';
import { FLOATING_TAB_ICON_SIZE as ICON, FloatingTabItem } from './FloatingTabItem';
import { useOpenMainTab } from '@/navigation/mainTabs';
import { useLibraryAttention } from './useLibraryAttention';

type FloatingTabBarProps = {
  blurTarget?: BlurTarget;
  /** The side of the window that has a vertical system bar. The tabs then stand beside it in a column, as icons. */
  verticalBarEdge?: VerticalBarEdge;
};

/** The main navigation of windows that are too wide for a bar along their bottom edge. */
export function FloatingTabBar({ blurTarget, verticalBarEdge = null }: FloatingTabBarProps) {
  const { t } = useTranslation();
  const { user } = useAuth();
  const router = useRouter();
  const openMainTab = useOpenMainTab();
  const activeTab = useActiveMainTab();
  const attention = useLibraryAttention();
  const shadow = usePlayerGlassShadow();
  const place = useBarPlace(verticalBarEdge);
  const rail = verticalBarEdge !== null;

  return (
    <View
      accessibilityRole="tablist"
      style={[styles.bar, rail ? styles.rail : styles.floating, place, shadow]}
      testID={rail ? 'rail-tab-bar' : 'floating-tab-bar'}
    >
      <PlayerGlass blurTarget={blurTarget} borderRadius={radii.pill} />
      <FloatingTabItem
        active={activeTab === 'home'}
        icon={(color) => <HomeIcon color={color} size={ICON} />}
        label={t('tabs.home')}
        onPress={() => openMainTab('home')}
        rail={rail}
        testID="floating-tab-home"
      />
      <FloatingTabItem
        active={activeTab === 'ask'}
        icon={(color) => <BotIcon color={color} size={ICON} />}
        label={t('tabs.ask')}
        onPress={() => openMainTab('ask')}
        rail={rail}
        testID="floating-tab-ask"
      />
      <FloatingTabItem
        active={activeTab === 'library'}
        icon={(color) => (
          <AttentionDot visible={attention.isNeeded}>
            <LibraryIcon color={color} size={ICON} />
          </AttentionDot>
        )}
        label={attention.isNeeded ? attention.label : t('tabs.library')}
        onPress={() => openMainTab('library')}
        rail={rail}
        testID="floating-tab-library"
      />
      <FloatingTabItem
        active={false}
        icon={(color) =>
          user ? (
            <UserTabIcon active={false} color={color} size={ICON} testID="floating-tab-you-avatar" user={user} />
          ) : (
            <LogInIcon color={color} size={ICON} />
          )
        }
        label={user ? t('tabs.you') : t('common.signIn')}
        onPress={() => router.push(user ? '/you' : '/sign-in')}
        rail={rail}
        testID={user ? 'floating-tab-you' : 'floating-tab-sign-in'}
      />
    </View>
  );
}

/** The tab in front, or the one from which the page in front was opened. */
function useActiveMainTab() {
  const current = getMainTabFromSegments(useSegments());
  const [remembered, setRemembered] = useState(current);
  if (current && current !== remembered) setRemembered(current);
  return current ?? remembered;
}

function useBarPlace(edge: VerticalBarEdge) {
  const insets = useInsetsOrNone();
  if (edge === null) {
    return { bottom: insets.bottom + FLOATING_PLAYER_GAP, left: insets.left + MINI_PLAYER_HORIZONTAL_INSET };
  }
  return { bottom: getRailTabBarBottom(insets.bottom), [edge]: getRailTabBarOffset(insets[edge]) };
}

const styles = StyleSheet.create({
  bar: { borderRadius: radii.pill, position: 'absolute', zIndex: 98 },
  floating: { flexDirection: 'row', height: MINI_PLAYER_HEIGHT, paddingHorizontal: FLOATING_TAB_BAR_PADDING },
  rail: { paddingVertical: FLOATING_TAB_BAR_PADDING, width: RAIL_TAB_BAR_WIDTH },
});
