/*
 * Shows a row that opens a sheet with the steps for an upload from a computer, followed by the
 * address to open there. Whether the sheet is open is the only state that `ComputerUpload` holds.
 * The steps come from a translated text that `readSteps` cuts into lines, and `UploadAddress` adds
 * the address with its copy button. Nothing here touches the upload that runs on the phone.
 */
import { useState } from 'react';
import CheckIcon from 'lucide-react-native/icons/check';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import CopyIcon from 'lucide-react-native/icons/copy';
import MonitorIcon from 'lucide-react-native/icons/monitor';
import { StyleSheet, View } from 'react-native';
import { runtimeConfig } from '@/core/runtimeConfig';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { NumberedStep } from '@/ui/NumberedStep';
import { BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { useCopyText } from '@/ui/tasks/useCopyText';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/**
 * Built once, when the module loads. The path brings its own leading slash, so an `apiUrl` that
 * ended in a slash would give two in a row.
 */
const UPLOAD_URL = `${runtimeConfig.apiUrl}/dashboard/episodes/upload`;

/** A row that explains how to upload a file that lies on a computer. */
export function ComputerUpload() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  // The steps arrive as one text with a step on each line. `readSteps` turns '1. Open the page'
  // into 'Open the page' and drops blank lines, and the number on screen is the index plus one, so
  // index 0 shows 1. A translation may thus number its lines or not. The text of a step is its
  // key, so two steps with the same words would clash.
  return (
    <>
      <AppPressable
        onPress={() => setOpen(true)}
        style={({ pressed }) => [
          styles.row,
          { borderColor: colors.border },
          pressed && { backgroundColor: colors.cardSecondary },
        ]}
        testID="upload-from-computer"
      >
        <MonitorIcon color={colors.muted} size={18} />
        <AppText style={styles.label} variant="label">
          {t('upload.fromComputer')}
        </AppText>
        <ChevronRightIcon color={colors.muted} size={18} />
      </AppPressable>
      <BottomSheetModal onClose={close} testID="computer-upload-sheet" visible={isOpen}>
        <BottomSheetScaffold onClose={close} title={t('upload.fromComputer')}>
          <BottomSheetScrollView contentContainerStyle={styles.body}>
            {readSteps(t('upload.computerSteps')).map((step, index) => (
              <NumberedStep key={step} number={index + 1} text={step} />
            ))}
            <UploadAddress />
          </BottomSheetScrollView>
        </BottomSheetScaffold>
      </BottomSheetModal>
    </>
  );
}

/**
 * Shows the address as selectable text, so that it can also be taken by hand, and a button whose
 * icon and label change for as long as `isCopied` holds.
 */
function UploadAddress() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  // The hook gets the same constant that is drawn below, so the copied address matches the visible
  // one.
  const { copy, isCopied } = useCopyText(UPLOAD_URL);
  return (
    <>
      <View style={[styles.address, { backgroundColor: colors.cardSecondary }]}>
        <AppText selectable style={styles.addressText} variant="caption">
          {UPLOAD_URL}
        </AppText>
      </View>
      <AppButton
        icon={isCopied ? CheckIcon : CopyIcon}
        label={isCopied ? t('upload.linkCopied') : t('upload.copyLink')}
        onPress={copy}
      />
    </>
  );
}

/** The lines of a numbered list, without their numbers. */
const readSteps = (text: string) =>
  text
    .split('\n')
    .map((line) => line.replace(/^\s*\d+\.\s*/, '').trim())
    .filter(Boolean);

const styles = StyleSheet.create({
  address: { borderRadius: radii.sm, padding: spacing.sm },
  addressText: { fontFamily: typography.mono },
  body: { gap: spacing.md, padding: spacing.md },
  label: { flex: 1 },
  row: {
    alignItems: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: spacing.sm,
    minHeight: 52,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
  },
});
