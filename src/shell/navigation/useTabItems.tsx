/*
 * Builds the four entries of the main navigation as plain data, so that a bar only has to draw
 * them and call `open`. Home, ask and library open through `useOpenMainTab`, while the last entry
 * pushes a route that depends on whether there is a user. The user, the translations and the
 * attention state come from hooks, so a change in them reaches a bar with its next render. Each
 * render returns a new array with new functions.
 */
import { useRouter } from 'expo-router';
import BotIcon from 'lucide-react-native/icons/bot-message-square';
import HomeIcon from 'lucide-react-native/icons/house';
import LibraryIcon from 'lucide-react-native/icons/library';
import LogInIcon from 'lucide-react-native/icons/log-in';
import type { ReactNode } from 'react';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { useClipsNeedAttention } from '@/media-services/clips/clipCaptureContext';
import { useOpenMainTab, type MainTab } from '@/navigation/mainTabs';
import { AttentionDot } from '@/ui/AttentionDot';
import { UserTabIcon } from '@/ui/avatar/UserTabIcon';

export interface TabItem {
  /** `you` is no real tab. It opens the account pages, or the sign-in, above the current tab. */
  name: MainTab | 'you';
  /**
   * The visible text. It stays the plain name of the tab even while clips need attention.
   */
  label: string;
  /**
   * Differs from `label` only for the library while a clip needs attention: the dot on the icon is
   * then put into words.
   */
  accessibilityLabel: string;
  /**
   * Starts with the caller's prefix, so the two bars can be told apart: `tab-home` and
   * `floating-tab-home`.
   */
  testID: string;
  /**
   * The bar passes in color and size, so an item doesn't know whether it is selected.
   */
  renderIcon: (color: string, size: number) => ReactNode;
  open: () => void;
}

/** The items of the main navigation in their order, for the bar at the bottom edge and for the floating one. */
export function useTabItems(testIdPrefix: 'tab' | 'floating-tab'): TabItem[] {
  const { t } = useTranslation();
  const { user } = useAuth();
  const router = useRouter();
  const openMainTab = useOpenMainTab();
  const isAttentionNeeded = useClipsNeedAttention();
  return [
    {
      name: 'home',
      label: t('tabs.home'),
      accessibilityLabel: t('tabs.home'),
      testID: `${testIdPrefix}-home`,
      renderIcon: (color, size) => <HomeIcon color={color} size={size} />,
      open: () => openMainTab('home'),
    },
    {
      name: 'ask',
      label: t('tabs.ask'),
      accessibilityLabel: t('tabs.ask'),
      testID: `${testIdPrefix}-ask`,
      renderIcon: (color, size) => <BotIcon color={color} size={size} />,
      open: () => openMainTab('ask'),
    },
    {
      name: 'library',
      label: t('tabs.library'),
      accessibilityLabel: isAttentionNeeded
        ? t('common.joined', { first: t('tabs.library'), second: t('clips.capture.attentionBadge') })
        : t('tabs.library'),
      testID: `${testIdPrefix}-library`,
      renderIcon: (color, size) => (
        <AttentionDot visible={isAttentionNeeded}>
          <LibraryIcon color={color} size={size} />
        </AttentionDot>
      ),
      open: () => openMainTab('library'),
    },
    user
      ? {
          name: 'you',
          label: t('tabs.you'),
          accessibilityLabel: t('tabs.you'),
          testID: `${testIdPrefix}-you`,
          // `active` is fixed, because this entry opens pages above a tab and is never the current
          // tab itself.
          renderIcon: (color, size) => (
            <UserTabIcon active={false} color={color} size={size} testID={`${testIdPrefix}-you-avatar`} user={user} />
          ),
          open: () => router.push('/you'),
        }
      : {
          name: 'you',
          label: t('common.signIn'),
          accessibilityLabel: t('common.signIn'),
          testID: `${testIdPrefix}-sign-in`,
          renderIcon: (color, size) => <LogInIcon color={color} size={size} />,
          open: () => router.push('/sign-in'),
        },
  ];
}
