import { useWindowDimensions } from 'react-native';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { AppButton } from '@/ui/Button';
import { BottomSheetFooter } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { useRoutedBottomSheet } from '@/navigation/useRoutedBottomSheet';
import { AccountSettingsUnavailable } from '../settings/AccountSettingsUnavailable';
import { HomeSectionList } from './HomeSectionList';
import { useHomeEditor } from './useHomeEditor';

/** The sheet that Home opens to arrange its sections. */
export function HomeCustomizeScreen() {
  const { t } = useTranslation();
  const isSignedIn = useAuth().user !== null;
  const window = useWindowDimensions();
  const { isLocked, isSaving, save, ...editor } = useHomeEditor({ onSaved: () => sheet.dismiss() });
  const sheet = useRoutedBottomSheet({ hasUnsavedChanges: editor.hasChanges && !isSaving });
  const close = () => void sheet.requestClose();
  return (
    <BottomSheetModal
      dismissible={sheet.dismissible}
      maxHeight="94%"
      onClose={close}
      onClosed={sheet.handleClosed}
      testID="home-customize-sheet"
      visible={sheet.visible}
    >
      <BottomSheetScaffold
        description={isSignedIn ? <AccountSettingsUnavailable /> : t('settings.signInDescription')}
        edgeToEdge
        onClose={close}
        style={{ height: Math.min(760, 0.88 * window.height) }}
        title={t('homeCustomize.title')}
      >
        <HomeSectionList {...editor} isLocked={isLocked} />
        <BottomSheetFooter divider>
          <AppButton disabled={isLocked} label={t('common.save')} loading={isSaving} onPress={() => void save()} />
        </BottomSheetFooter>
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}
