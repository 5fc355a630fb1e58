import BellIcon from 'lucide-react-native/icons/bell';
import BellOffIcon from 'lucide-react-native/icons/bell-off';
import GlobeIcon from 'lucide-react-native/icons/globe';
import LockIcon from 'lucide-react-native/icons/lock-keyhole';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { OpmlImportItem, OpmlItemUpdate } from '@/core/client/records/imports';
import { textOf } from '@/locales/i18n';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { SelectionMark } from '@/ui/controls/SelectionMark';
import { StatusPill } from '@/ui/controls/StatusPill';
import type { StatusPillTone } from '@/ui/controls/statusPillColors';
import { LoadingIndicator } from '@/ui/LoadingIndicator';
import { shouldStackExportOptionRow } from '@/ui/layout/narrowForms';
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

type FeedState = { status: OpmlImportItem['status']; isPrivate: boolean; notifies: boolean };
type FeedSettingsProps = FeedState & {
  id: OpmlImportItem['id'];
  title: string;
  /** Its group in the file, or its address. */
  origin: string;
  errorCode: string | null;
  hasFailed: boolean;
  onOpen: OpmlItemRowProps['onOpenSettings'];
};

/** Isn't drawn again when only the check box changes. */
const FeedSettings = memo(function FeedSettings(props: FeedSettingsProps) {
  const { id, title, origin, errorCode, hasFailed, onOpen, ...state } = props;
  const { t } = useTranslation();
  const { width, fontScale } = useWindowDimensions();
  const isStacked = shouldStackExportOptionRow(width, fontScale);
  return (
    <AppPressable
      accessibilityLabel={t('opmlImport.settingsFor', { title })}
      onPress={() => onOpen(id)}
      style={({ pressed }) => [styles.settings, isStacked && styles.stacked, pressed && styles.pressed]}
    >
      <View style={[styles.texts, !isStacked && styles.growing]}>
        <AppText numberOfLines={1} variant="label">
          {title}
        </AppText>
        <AppText color={hasFailed ? 'danger' : 'muted'} numberOfLines={1} variant="caption">
          {hasFailed && errorCode ? describeOpmlItemError(errorCode) : origin}
        </AppText>
      </View>
      <FeedStateMarks {...state} isStacked={isStacked} />
    </AppPressable>
  );
});

function FeedStateMarks({ status, isPrivate, notifies, isStacked }: FeedState & { isStacked: boolean }) {
  const { colors } = useAppTheme();
  const label = textOf('opmlImport.itemStatuses', status);
  const VisibilityIcon = isPrivate ? LockIcon : GlobeIcon;
  const NotificationIcon = notifies ? BellIcon : BellOffIcon;
  return (
    <View style={[styles.state, isStacked && styles.stackedState]}>
      <View style={styles.status}>
        {(status === 'PendingValidation' || status === 'Validating') && <LoadingIndicator color={colors.muted} />}
        {label !== null && <StatusPill label={label} tone={tones[status] ?? 'neutral'} />}
      </View>
      <View style={styles.marks}>
        <VisibilityIcon color={colors.muted} size={13} />
        <NotificationIcon color={colors.muted} size={13} />
      </View>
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
  settings: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: spacing.sm, paddingVertical: spacing.sm },
  stacked: { alignItems: 'stretch', flexDirection: 'column', gap: spacing.xs },
  texts: { gap: 2 },
  growing: { flex: 1 },
  state: { alignItems: 'flex-end', gap: 6 },
  stackedState: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  status: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  marks: { flexDirection: 'row', gap: 8, paddingRight: 4 },
  pressed: { opacity: 0.64 },
  disabled: { opacity: 0.42 },
});
