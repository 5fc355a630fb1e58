import type { TFunction } from 'i18next';
import { ConnectionsScreen } from '@/features/export/ConnectionsScreen';
import { FeedbackModalContent } from '@/features/feedback/FeedbackModalContent';
import type { BottomSheetStackPage } from '@/ui/sheet/BottomSheetStack';
import type { YouModalPage } from '@/ui/youModal';
import { AboutScreen } from '../AboutScreen';
import { AccountScreen } from '../AccountScreen';
import { AccessTokenCreateContent } from '../developer/AccessTokenCreateContent';
import { DeveloperSettingsScreen } from '../developer/DeveloperSettingsScreen';
import { DiagnosticsScreen } from '../diagnostics/DiagnosticsScreen';
import { HomeCustomizeModalContent } from '../home/HomeCustomizeModalContent';
import { AccountSettingsUnavailable } from '../settings/AccountSettingsUnavailable';
import { AndroidAutoGuideScreen } from '../settings/AndroidAutoGuideScreen';
import { GeneralSettingsScreen } from '../settings/GeneralSettingsScreen';
import { HelpScreen } from '../settings/HelpScreen';
import { NotificationSettingsScreen } from '../settings/NotificationSettingsScreen';
import { SettingsScreen } from '../settings/SettingsScreen';
import { YouScreen } from '../YouScreen';
import { YouModalOptionPicker } from './YouModalOptionPicker';

/** What the sheet shows for a page: its title and its content. */
export function renderYouModalPage(page: YouModalPage, t: TFunction): BottomSheetStackPage {
  switch (page.kind) {
    case 'you':
      return { title: t('tabs.you'), content: <YouScreen /> };
    case 'account':
      return { title: t('account.title'), content: <AccountScreen /> };
    case 'feedback':
      return {
        title: t('feedback.title'),
        content: <FeedbackModalContent request={{ kind: 'general', url: page.url }} />,
        edgeToEdge: true,
        scroll: false,
      };
    case 'about':
      return { title: t('about.title'), content: <AboutScreen /> };
    case 'settings':
      return { title: t('settings.title'), content: <SettingsScreen /> };
    case 'settings-general':
      return { title: t('settings.general'), content: <GeneralSettingsScreen /> };
    case 'settings-notifications':
      return { title: t('settings.notifications'), content: <NotificationSettingsScreen /> };
    case 'settings-android-auto':
      return { title: t('settings.androidAuto.title'), content: <AndroidAutoGuideScreen /> };
    case 'home-customize':
      return {
        title: t('homeCustomize.title'),
        description: <AccountSettingsUnavailable />,
        content: <HomeCustomizeModalContent />,
        // The list scrolls by itself, and its dragged rows reach from edge to edge.
        scroll: false,
        edgeToEdge: true,
      };
    case 'help':
      return { title: t('you.help'), content: <HelpScreen /> };
    case 'diagnostics':
      return { title: t('diagnostics.title'), content: <DiagnosticsScreen /> };
    case 'settings-developer':
      return { title: t('developer.title'), content: <DeveloperSettingsScreen /> };
    case 'developer-token-create':
      return { title: t('developer.tokens.createTitle'), content: <AccessTokenCreateContent {...page} /> };
    case 'connections':
      return { title: t('connections.title'), content: <ConnectionsScreen /> };
    case 'option-picker':
      return { title: page.title, content: <YouModalOptionPicker {...page} /> };
  }
}
