import BellIcon from 'lucide-react-native/icons/bell';
import BellOffIcon from 'lucide-react-native/icons/bell-off';
import GlobeIcon from 'lucide-react-native/icons/globe';
import LockIcon from 'lucide-react-native/icons/lock-keyhole';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OpmlImportItem, OpmlItemUpdate } from '@/core/client/records/imports';
import { textOf } from '@/locales/i18n';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { SelectionMark } from '@/ui/controls/SelectionMark';
import { StatusPill } from '@/ui/controls/StatusPill';
import type { StatusPillTone } from '@/ui/controls/statusPillColors';
import { LoadingIndicator } from '@/ui/LoadingIndicator';
import { useRowsStacked } from '@/ui/layout/useRowsStacked';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { getOpmlItemTitle, getOpmlItemVisibility, isOpmlItemSelectable } from './opmlImport';

type OpmlItemRowProps = {
  item: OpmlImportItem;
  /** The listener still chooses which feeds to import. */
  editable: boolean;
  /** The feed is checked once more. */
  retrying: boolean;
  onEdit: (edits: readonly OpmlItemUpdate[]) => void;
  onOpenSettings: (id: OpmlImportItem['id']) => void;
};

export const OpmlItemRow = memo(function OpmlItemRow(props: OpmlItemRowProps) {
  const { item, editable, retrying, onEdit, onOpenSettings } = props;
  const { colors } = useAppTheme();
  const title = getOpmlItemTitle(item);
  return (
    <View style={[styles.row, { borderColor: colors.border }]} testID={`opml-item-${item.position}`}>
      {editable && <FeedCheckbox item={item} onEdit={onEdit} title={title} />}
      <FeedSettings
        errorCode={item.errorCode}
        hasFailed={item.status === 'Invalid' || item.status === 'Failed'}
        id={item.id}
        isPrivate={getOpmlItemVisibility(item) === 'Private'}
        notifies={item.notificationEnabled}
        onOpen={onOpenSettings}
        origin={item.groupPath ?? item.feedUrlDisplay}
        status={retrying ? 'Validating' : item.status}
        title={title}
      />
    </View>
  );
});

type FeedCheckboxProps = Pick<OpmlItemRowProps, 'item' | 'onEdit'> & { title: string };

function FeedCheckbox({ item, onEdit, title }: FeedCheckboxProps) {
  const { t } = useTranslation();
  const isSelectable = isOpmlItemSelectable(item);
  return (
    <AppPressable
      accessibilityLabel={t('opmlImport.selectFeed', { title })}
      accessibilityRole="checkbox"
      accessibilityState={{ checked: item.selected }}
      disabled={!isSelectable}
      onPress={() => onEdit([{ id: item.id, selected: !item.selected }])}
      style={({ pressed }) => [styles.checkbox, pressed && styles.pressed, !isSelectable && styles.disabled]}
    >
      <SelectionMark checked={item.selected} />
    </AppPressable>
  );
}

type FeedSettingsProps = {
  id: OpmlImportItem['id'];
  title: string;
  /** Its group in the file, or its address. */
  origin: string;
  status: OpmlImportItem['status'];
  errorCode: string | null;
  hasFailed: boolean;
  isPrivate: boolean;
  notifies: boolean;
  onOpen: OpmlItemRowProps['onOpenSettings'];
};

/** Isn't drawn again when only the check box changes. */
const FeedSettings = memo(function FeedSettings(props: FeedSettingsProps) {
  const { id, title, origin, status, errorCode, hasFailed, isPrivate, notifies, onOpen } = props;
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const isStacked = useRowsStacked();
  const VisibilityIcon = isPrivate ? LockIcon : GlobeIcon;
  const NotificationIcon = notifies ? BellIcon : BellOffIcon;
  return (
    <AppPressable
      accessibilityLabel={t('opmlImport.settingsFor', { title })}
      onPress={() => onOpen(id)}
      style={({ pressed }) => [styles.settings, pressed && styles.pressed]}
    >
      <View style={isStacked ? styles.stacked : styles.line}>
        <AppText numberOfLines={1} style={!isStacked && styles.growing} variant="label">
          {title}
        </AppText>
        <FeedStatus status={status} />
      </View>
      <View style={styles.line}>
        <AppText color={hasFailed ? 'danger' : 'muted'} numberOfLines={1} style={styles.growing} variant="caption">
          {hasFailed && errorCode ? describeOpmlItemError(errorCode) : origin}
        </AppText>
        <VisibilityIcon color={colors.muted} size={13} />
        <NotificationIcon color={colors.muted} size={13} />
      </View>
    </AppPressable>
  );
});

function FeedStatus({ status }: Pick<OpmlImportItem, 'status'>) {
  const { colors } = useAppTheme();
  const label = textOf('opmlImport.itemStatuses', status);
  return (
    <View style={styles.status}>
      {(status === 'PendingValidation' || status === 'Validating') && <LoadingIndicator color={colors.muted} />}
      {label !== null && <StatusPill label={label} tone={tones[status] ?? 'neutral'} />}
    </View>
  );
}

const tones: Partial<Record<OpmlImportItem['status'], StatusPillTone>> = {
  Failed: 'danger',
  Imported: 'accent',
  Invalid: 'danger',
  Valid: 'accent',
};

export const describeOpmlItemError = (code: string): string | null =>
  textOf('opmlImport.errors', code) ?? textOf('opmlImport.errors', 'unknown');

const styles = StyleSheet.create({
  row: { borderBottomWidth: StyleSheet.hairlineWidth, flexDirection: 'row' },
  checkbox: { alignItems: 'flex-start', justifyContent: 'center', minHeight: 44, width: 36 },
  settings: { flex: 1, gap: 4, paddingVertical: spacing.sm },
  line: { alignItems: 'center', flexDirection: 'row', gap: 8 },
  stacked: { gap: 4 },
  growing: { flex: 1 },
  status: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  pressed: { opacity: 0.64 },
  disabled: { opacity: 0.42 },
});
