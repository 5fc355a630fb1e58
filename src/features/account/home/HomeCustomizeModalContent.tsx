import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { SheetPageContext, useLeaveGuard } from '@/navigation/useLeaveGuard';
import { AppButton } from '@/ui/Button';
import { useConfirmDiscard } from '@/ui/dialogs/useConfirmDiscard';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useYouModal } from '@/ui/youModal';
import { HomeSectionList } from './HomeSectionList';
import { useHomeEditor } from './useHomeEditor';

/** Arranges Home's sections on a page of the You modal. `HomeCustomizeScreen` does it in a sheet of its own. */
export function HomeCustomizeModalContent() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { bottom } = useInsetsOrNone();
  const youModal = useYouModal();
  const pageId = useContext(SheetPageContext);
  const { hasChanges, isLocked, isSaving, save, ...editor } = useHomeEditor({
    onSaved: () => void (pageId !== null && youModal?.leave(pageId)),
  });
  const confirmDiscard = useConfirmDiscard();
  // A save goes on without the page. The service may need minutes to answer.
  useLeaveGuard(hasChanges || isSaving, async () => isSaving || confirmDiscard());

  return (
    <View style={styles.page} testID="home-customize-sheet">
      <HomeSectionList {...editor} isLocked={isLocked} />
      <View style={[styles.footer, { borderColor: colors.border, paddingBottom: spacing.md + bottom }]}>
        <AppButton disabled={isLocked} label={t('common.save')} loading={isSaving} onPress={save} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  footer: { borderTopWidth: StyleSheet.hairlineWidth, paddingHorizontal: spacing.md, paddingTop: spacing.md },
});
