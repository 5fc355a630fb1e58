import { StyleSheet, View } from 'react-native';
import type { AndroidRelease } from '@/core/client/records/account';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { useIsLowWindow } from '@/ui/layout/useIsLowWindow';
import { MarkdownText } from '@/ui/markdown/MarkdownText';
import { BottomSheetFooter, BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { spacing } from '@/ui/theme';

type AndroidUpdateSheetProps = {
  release: AndroidRelease;
  visible: boolean;
  onDownload: () => void;
  onLater: () => void;
};

/** What is new in a version, and its download. */
export function AndroidUpdateSheet({ release, visible, onDownload, onLater }: AndroidUpdateSheetProps) {
  const { t } = useTranslation();
  const { build, changelog, version } = release;
  const isLow = useIsLowWindow();
  const hint = (
    <AppText color="muted" style={styles.hint} variant="caption">
      {t('appUpdate.installHint')}
    </AppText>
  );
  return (
    <BottomSheetModal onClose={onLater} testID="android-update-sheet" visible={visible}>
      <BottomSheetScaffold
        description={t('appUpdate.versionLabel', { build, version })}
        onClose={onLater}
        title={t('appUpdate.title')}
      >
        <BottomSheetScrollView contentContainerStyle={styles.body}>
          {changelog !== '' && <AppText variant="label">{t('appUpdate.whatsNew')}</AppText>}
          <MarkdownText markdown={changelog} />
          {isLow && hint}
        </BottomSheetScrollView>
        <BottomSheetFooter divider>
          {!isLow && hint}
          <View style={[styles.buttons, isLow && styles.row]}>
            <AppButton
              label={t('appUpdate.download')}
              onPress={onDownload}
              style={isLow && styles.button}
              testID="android-update-download"
            />
            <AppButton
              label={t('appUpdate.later')}
              onPress={onLater}
              style={isLow && styles.button}
              testID="android-update-later"
              variant="secondary"
            />
          </View>
        </BottomSheetFooter>
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}

const styles = StyleSheet.create({
  body: { gap: spacing.xs, paddingBottom: spacing.md, paddingHorizontal: spacing.md },
  hint: { textAlign: 'center' },
  buttons: { gap: spacing.sm },
  row: { flexDirection: 'row' },
  button: { flex: 1 },
});
