import { Redirect, Tabs, useRouter } from 'expo-router';
import BotIcon from 'lucide-react-native/icons/bot-message-square';
import HomeIcon from 'lucide-react-native/icons/house';
import LibraryIcon from 'lucide-react-native/icons/library';
import LogInIcon from 'lucide-react-native/icons/log-in';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { useAuth } from '@/core/session/AuthProvider';
import { AttentionDot } from '@/ui/AttentionDot';
import { useMainNavigationPlacement } from '@/ui/layout/environment';
import { getTabBarHeight } from '@/ui/layout/shellBars';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { useAppTheme } from '@/ui/ThemeProvider';
import { BottomNavigationBackground, TabBarButton, TabBarIcon, TabBarLabel, TabBarUserIcon } from './TabBarItem';
import { useLibraryAttention } from './useLibraryAttention';

/** The main tabs, with their bar at the bottom edge of compact windows. */
export function TabsLayout() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { user } = useAuth();
  const { bottom } = useInsetsOrNone();
  const router = useRouter();
  const attention = useLibraryAttention();
  const hasOwnBar = useMainNavigationPlacement() === 'bottom';

  return (
    <Tabs
      backBehavior="history"
      screenOptions={{
        headerShown: false,
        sceneStyle: { backgroundColor: colors.background },
        tabBarActiveTintColor: colors.accent,
        tabBarBackground: () => <BottomNavigationBackground color={colors.cardSecondary} />,
        tabBarButton: (props) => <TabBarButton {...props} />,
        tabBarHideOnKeyboard: true,
        tabBarInactiveTintColor: colors.muted,
        tabBarLabel: ({ children, color }) => <TabBarLabel color={color}>{children}</TabBarLabel>,
        tabBarStyle: hasOwnBar
          ? [styles.bar, { height: getTabBarHeight(bottom), paddingBottom: bottom + 4 }]
          : styles.noBar,
      }}
    >
      <Tabs.Screen name="index" options={{ href: null }} />
      <Tabs.Screen
        name="home"
        options={{
          title: t('tabs.home'),
          tabBarButtonTestID: 'tab-home',
          tabBarIcon: (props) => <TabBarIcon {...props} icon={HomeIcon} />,
        }}
      />
      <Tabs.Screen
        name="ask"
        options={{
          title: t('tabs.ask'),
          tabBarButtonTestID: 'tab-ask',
          tabBarIcon: (props) => <TabBarIcon {...props} icon={BotIcon} />,
        }}
      />
      <Tabs.Screen
        name="library"
        options={{
          title: t('tabs.library'),
          tabBarAccessibilityLabel: attention.isNeeded ? attention.label : undefined,
          tabBarButtonTestID: 'tab-library',
          tabBarIcon: (props) => (
            <AttentionDot visible={attention.isNeeded}>
              <TabBarIcon {...props} icon={LibraryIcon} />
            </AttentionDot>
          ),
        }}
      />
      <Tabs.Screen
        name="you-tab"
        listeners={{
          // This is no real tab. It opens the account pages, or the sign-in, above the current tab.
          tabPress: (event) => {
            event.preventDefault();
            router.push(user ? '/you' : '/sign-in');
          },
        }}
        options={{
          title: user ? t('tabs.you') : t('common.signIn'),
          tabBarButtonTestID: user ? 'tab-you' : 'tab-sign-in',
          tabBarIcon: (props) =>
            user ? (
              <TabBarUserIcon {...props} active={false} user={user} />
            ) : (
              <TabBarIcon {...props} icon={LogInIcon} />
            ),
        }}
      />
    </Tabs>
  );
}

export const YouTabPlaceholderRoute = () => <Redirect href="/" />;

const styles = StyleSheet.create({
  bar: {
    backgroundColor: 'transparent',
    borderTopWidth: 0,
    bottom: 0,
    elevation: 0,
    left: 0,
    overflow: 'visible',
    paddingTop: 4,
    position: 'absolute',
    right: 0,
    shadowOpacity: 0,
  },
  noBar: { display: 'none' },
});
