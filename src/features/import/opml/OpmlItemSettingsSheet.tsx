import RotateIcon from 'lucide-react-native/icons/rotate-ccw';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OpmlImportItem, OpmlItemUpdate } from '@/core/client/records/imports';
import { textOf } from '@/locales/i18n';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { SegmentedControl } from '@/ui/controls/SegmentedControl';
import { SwitchRow } from '@/ui/controls/SwitchRow';
import { BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { spacing } from '@/ui/theme';
import { describeOpmlItemError } from './OpmlItemRow';
import { getOpmlItemTitle, getOpmlItemVisibility, isOpmlItemSelectable } from './opmlImport';

type OpmlItemSettingsSheetProps = {
  /** The feed whose settings are open. Null closes the sheet. */
  item: OpmlImportItem | null;
  editable: boolean;
  onClose: () => void;
  onEdit: (edits: readonly OpmlItemUpdate[]) => void;
  /** Checks the feed once more. */
  onRetry?: () => void;
};

export function OpmlItemSettingsSheet({ item, onClose, ...settings }: OpmlItemSettingsSheetProps) {
  const [lastItem, setLastItem] = useState(item);
  // While the sheet closes, it still shows the feed.
  if (item && item !== lastItem) setLastItem(item);
  if (!lastItem) return null;
  return (
    <BottomSheetModal onClose={onClose} testID="opml-item-settings" visible={item !== null}>
      <BottomSheetScaffold
        description={lastItem.groupPath ?? lastItem.feedUrlDisplay}
        onClose={onClose}
        title={getOpmlItemTitle(lastItem)}
      >
        <BottomSheetScrollView contentContainerStyle={styles.content}>
          <ItemSettings {...settings} item={lastItem} />
        </BottomSheetScrollView>
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}

type ItemSettingsProps = Omit<OpmlItemSettingsSheetProps, 'item' | 'onClose'> & { item: OpmlImportItem };

const visibilities = ['Public', 'Private'] as const;

function ItemSettings({ item, editable, onEdit, onRetry }: ItemSettingsProps) {
  const { t } = useTranslation();
  const { id, errorCode, forcedPrivate, notificationEnabled, selected, status } = item;
  const isEnabled = editable && isOpmlItemSelectable(item) && selected;
  const state = errorCode ? describeOpmlItemError(errorCode) : textOf('opmlImport.itemStatuses', status);
  // Disabled controls dim themselves.
  const dimmed = !isEnabled && styles.disabled;
  return (
    <>
      {state !== null && (
        <AppText color="muted" variant="caption">
          {state}
        </AppText>
      )}
      <View style={styles.group}>
        <AppText style={dimmed} variant="label">
          {t('opmlImport.visibility')}
        </AppText>
        <SegmentedControl
          accessibilityLabel={t('opmlImport.visibility')}
          disabled={!isEnabled || forcedPrivate}
          onChange={(requestedVisibility) => onEdit([{ id, requestedVisibility }])}
          options={visibilities.map((value) => ({ label: t(`opmlImport.visibilities.${value}`), value }))}
          value={getOpmlItemVisibility(item)}
        />
        {forcedPrivate && (
          <AppText color="muted" variant="caption">
            {t('opmlImport.forcedPrivate')}
          </AppText>
        )}
      </View>
      <SwitchRow
        description={t('opmlImport.notificationDescription')}
        disabled={!isEnabled}
        onValueChange={(isOn) => onEdit([{ id, notificationEnabled: isOn }])}
        textsStyle={dimmed}
        title={t('opmlImport.notification')}
        value={notificationEnabled}
      />
      {onRetry && (
        <AppButton
          icon={RotateIcon}
          label={t('opmlImport.actions.retryValidation')}
          onPress={onRetry}
          variant="secondary"
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  content: { gap: spacing.lg, paddingBottom: spacing.md, paddingHorizontal: spacing.md },
  group: { gap: spacing.xs },
  disabled: { opacity: 0.42 },
});
