import BellIcon from 'lucide-react-native/icons/bell';
import BellOffIcon from 'lucide-react-native/icons/bell-off';
import GlobeIcon from 'lucide-react-native/icons/globe';
import LockIcon from 'lucide-react-native/icons/lock-keyhole';
import type { OpmlImportItem, OpmlItemUpdate } from '@/core/client/records/imports';
import { useTranslation } from '@/locales/useTranslation';
import { ActionSheet } from '@/ui/controls/ActionSheet';
import type { OpmlItemDraft } from './opmlDrafts';
import type { OpmlChoices } from './opmlChoices';

type OpmlBulkActionsProps = {
  choices: OpmlChoices;
  visible: boolean;
  onClose: () => void;
  onEdit: (edits: readonly OpmlItemUpdate[]) => void;
};

/** Changes all chosen feeds at once. */
export function OpmlBulkActions({ choices, visible, onClose, onEdit }: OpmlBulkActionsProps) {
  const { t } = useTranslation();
  const { selected, visibilityTargets } = choices;
  const change = (items: OpmlImportItem[], edit: OpmlItemDraft) => () =>
    onEdit(items.map(({ id }) => ({ id, ...edit })));
  const hasNoTarget = visibilityTargets.length === 0;
  return (
    <ActionSheet
      groups={[
        [
          {
            disabled: hasNoTarget,
            icon: GlobeIcon,
            label: t('opmlImport.actions.setPublic'),
            onPress: change(visibilityTargets, { requestedVisibility: 'Public' }),
          },
          {
            disabled: hasNoTarget,
            icon: LockIcon,
            label: t('opmlImport.actions.setPrivate'),
            onPress: change(visibilityTargets, { requestedVisibility: 'Private' }),
          },
        ],
        [
          {
            icon: BellIcon,
            label: t('opmlImport.actions.notificationsOn'),
            onPress: change(selected, { notificationEnabled: true }),
          },
          {
            icon: BellOffIcon,
            label: t('opmlImport.actions.notificationsOff'),
            onPress: change(selected, { notificationEnabled: false }),
          },
        ],
      ]}
      onClose={onClose}
      visible={visible}
    />
  );
}
