import RotateIcon from 'lucide-react-native/icons/rotate-ccw';
import { StyleSheet, View, type ViewProps } from 'react-native';
import type { OpmlImport } from '@/core/client/records/imports';
import { useTranslation } from '@/locales/useTranslation';
import { AppButton, type AppButtonVariant } from '@/ui/Button';
import type { AppIcon } from '@/ui/icon';
import { READABLE_CONTENT_MAX_WIDTH } from '@/ui/layout/readableColumn';
import { spacing } from '@/ui/theme';
import { isOpmlImportTerminal } from './opmlImport';
import type { OpmlChoices } from './opmlChoices';
import type { useOpmlJobActions } from './useOpmlJobActions';
import type { OpmlActionKey } from './useOpmlRunner';

export type OpmlReviewButtonsProps = {
  job: OpmlImport;
  choices: OpmlChoices;
  actions: ReturnType<typeof useOpmlJobActions>;
  busyKey: OpmlActionKey | null;
};

/** What can be done with the whole import now. */
export function OpmlReviewButtons({ onLayout, ...props }: OpmlReviewButtonsProps & Pick<ViewProps, 'onLayout'>) {
  return (
    <View onLayout={onLayout} style={styles.buttons}>
      {useReviewButtons(props).map(({ key, ...button }) => (
        <AppButton
          {...button}
          disabled={button.disabled || props.busyKey !== null}
          key={key}
          loading={props.busyKey === key}
          style={button.variant ? styles.button : styles.mainButton}
        />
      ))}
    </View>
  );
}

type ReviewButton = {
  key: OpmlActionKey;
  label: string;
  onPress: () => void;
  disabled?: boolean;
  icon?: AppIcon;
  testID?: string;
  variant?: AppButtonVariant;
};

function useReviewButtons({ job, choices, actions }: OpmlReviewButtonsProps): ReviewButton[] {
  const { t } = useTranslation();
  const { hasEdits, importCount: count, isEditable, items } = choices;
  const { status } = job;
  const buttons: ReviewButton[] = [];
  if (isEditable && hasEdits) {
    buttons.push({
      key: 'save',
      label: t('opmlImport.actions.save'),
      onPress: () => actions.save(),
      variant: 'secondary',
    });
  }
  if (status === 'Ready' && count > 0) {
    buttons.push({
      key: 'confirm',
      label: t(hasEdits ? 'opmlImport.actions.saveAndImport' : 'opmlImport.actions.import', { count }),
      onPress: () => actions.importSelected(),
      testID: 'opml-confirm',
    });
  }
  if (status === 'Ready' && count === 0) {
    buttons.push({
      key: 'finish',
      label: t(hasEdits ? 'opmlImport.actions.saveAndFinish' : 'opmlImport.actions.finish'),
      onPress: () => actions.finish(),
    });
  }
  if ((status === 'CompletedWithErrors' || status === 'Failed') && items.some((item) => item.status === 'Failed')) {
    buttons.push({
      icon: RotateIcon,
      key: 'retry-failed',
      label: t('opmlImport.actions.retryFailed'),
      onPress: () => actions.retryFailed(),
      variant: 'secondary',
    });
  }
  buttons.push(
    isOpmlImportTerminal(status)
      ? {
          key: 'read',
          label: t('opmlImport.actions.done'),
          onPress: () => actions.dismiss(),
          testID: 'opml-done',
        }
      : {
          disabled: status === 'Cancelling',
          key: 'cancel',
          label: t('opmlImport.actions.cancel'),
          onPress: () => actions.cancel(),
          testID: 'opml-cancel',
          variant: 'destructive',
        },
  );
  return buttons;
}

const styles = StyleSheet.create({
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
