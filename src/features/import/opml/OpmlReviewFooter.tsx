import { useIsFocused } from 'expo-router';
import RotateIcon from 'lucide-react-native/icons/rotate-ccw';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { OpmlImport } from '@/core/client/records/imports';
import { AppButton, type AppButtonVariant } from '@/ui/Button';
import type { AppIcon } from '@/ui/icon';
import { READABLE_CONTENT_MAX_WIDTH } from '@/ui/layout/readableColumn';
import { useContentOverlayBottom, useInsetsOrNone } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useToastPlacement } from '@/ui/toast/ToastPlacement';
import { isOpmlImportTerminal } from './opmlImport';
import type { OpmlChoices } from './opmlChoices';
import type { useOpmlJobActions } from './useOpmlJobActions';
import type { OpmlActionKey } from './useOpmlRunner';

type OpmlReviewFooterProps = {
  job: OpmlImport;
  choices: OpmlChoices;
  actions: ReturnType<typeof useOpmlJobActions>;
  busyKey: OpmlActionKey | null;
  /** The tab with the footer is in front. */
  isShown: boolean;
};

/** What can be done with the whole import now. */
export function OpmlReviewFooter(props: OpmlReviewFooterProps) {
  const { colors } = useAppTheme();
  const { bottom, left, right } = useInsetsOrNone();
  const overlayBottom = useContentOverlayBottom();
  const [buttonsHeight, setButtonsHeight] = useState(0);
  // Toasts appear above the buttons.
  useToastPlacement({
    bottom: overlayBottom + buttonsHeight + spacing.sm,
    enabled: useIsFocused() && props.isShown && buttonsHeight > 0,
  });
  return (
    <View
      style={[
        styles.footer,
        {
          backgroundColor: colors.background,
          borderColor: colors.border,
          paddingBottom: bottom + overlayBottom + spacing.xs,
          paddingLeft: left + spacing.md,
          paddingRight: right + spacing.md,
        },
      ]}
    >
      <View onLayout={({ nativeEvent }) => setButtonsHeight(nativeEvent.layout.height)} style={styles.buttons}>
        {useFooterButtons(props).map(({ key, ...button }) => (
          <AppButton
            {...button}
            disabled={button.disabled || props.busyKey !== null}
            key={key}
            loading={props.busyKey === key}
            style={button.variant ? styles.button : styles.mainButton}
          />
        ))}
      </View>
    </View>
  );
}

type FooterButton = {
  key: OpmlActionKey;
  label: string;
  onPress: () => void;
  disabled?: boolean;
  icon?: AppIcon;
  testID?: string;
  variant?: AppButtonVariant;
};

function useFooterButtons({ job, choices, actions }: OpmlReviewFooterProps): FooterButton[] {
  const { t } = useTranslation();
  const { hasEdits, importCount: count, isEditable, items } = choices;
  const { status } = job;
  const buttons: FooterButton[] = [];
  if (isEditable && hasEdits) {
    buttons.push({
      key: 'save',
      label: t('opmlImport.actions.save'),
      onPress: () => void actions.save(),
      variant: 'secondary',
    });
  }
  if (status === 'Ready' && count > 0) {
    buttons.push({
      key: 'confirm',
      label: t(hasEdits ? 'opmlImport.actions.saveAndImport' : 'opmlImport.actions.import', { count }),
      onPress: () => void actions.importSelected(),
      testID: 'opml-confirm',
    });
  }
  if (status === 'Ready' && count === 0) {
    buttons.push({
      key: 'finish',
      label: t(hasEdits ? 'opmlImport.actions.saveAndFinish' : 'opmlImport.actions.finish'),
      onPress: () => void actions.finish(),
    });
  }
  if ((status === 'CompletedWithErrors' || status === 'Failed') && items.some((item) => item.status === 'Failed')) {
    buttons.push({
      icon: RotateIcon,
      key: 'retry-failed',
      label: t('opmlImport.actions.retryFailed'),
      onPress: () => void actions.retryFailed(),
      variant: 'secondary',
    });
  }
  buttons.push(
    isOpmlImportTerminal(status)
      ? {
          key: 'read',
          label: t('opmlImport.actions.done'),
          onPress: () => void actions.dismiss(),
          testID: 'opml-done',
        }
      : {
          disabled: status === 'Cancelling',
          key: 'cancel',
          label: t('opmlImport.actions.cancel'),
          onPress: () => void actions.cancel(),
          testID: 'opml-cancel',
          variant: 'destructive',
        },
  );
  return buttons;
}

const styles = StyleSheet.create({
  footer: { borderTopWidth: StyleSheet.hairlineWidth, paddingTop: spacing.sm },
  /** As many rows as the labels need. */
  buttons: {
    alignSelf: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: spacing.xs,
    maxWidth: READABLE_CONTENT_MAX_WIDTH,
    width: '100%',
  },
  button: { flexGrow: 1, maxWidth: '100%' },
  mainButton: { flexGrow: 4, maxWidth: '100%' },
});
