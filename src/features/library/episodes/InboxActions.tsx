import { useState } from 'react';
import ArchiveIcon from 'lucide-react-native/icons/archive';
import { apiClient } from '@/core/client/apiClient';
import { sendChange } from '@/core/client/lostAnswers';
import { queryClient } from '@/core/client/queryClient';
import { queryKeys, readAgain } from '@/core/client/queryKeys';
import { useTranslation } from '@/locales/useTranslation';
import { ActionSheet } from '@/ui/controls/ActionSheet';
import { OptionSheet } from '@/ui/controls/OptionSheet';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { EllipsisIcon } from '@/ui/drawing/DotIcons';
import { useAct } from '@/ui/tasks/useAct';
import { ToolbarButton } from '@/ui/toolbar/LibraryToolbar';

/** Removes old episodes from the inbox. */
export function InboxActions() {
  const { t } = useTranslation();
  const dismiss = useDismissInbox();
  const [isMenuOpen, setMenuOpen] = useState(false);
  const [isChoiceOpen, setChoiceOpen] = useState(false);
  const [chosenDays, setChosenDays] = useState<number | null>(null);
  return (
    <>
      <ToolbarButton icon={EllipsisIcon} label={t('common.moreActions')} onPress={() => setMenuOpen(true)} />
      <ActionSheet
        groups={[[{ icon: ArchiveIcon, label: t('library.dismissShort'), onPress: () => setChoiceOpen(true) }]]}
        onClose={() => setMenuOpen(false)}
        visible={isMenuOpen}
      />
      <OptionSheet
        onChange={(days) => setChosenDays(Number(days))}
        onClose={() => setChoiceOpen(false)}
        onClosed={() => {
          setChosenDays(null);
          if (chosenDays !== null) dismiss(chosenDays);
        }}
        options={[
          { label: t('library.dismiss30Days'), value: '30' },
          { label: t('library.dismiss90Days'), value: '90' },
        ]}
        title={t('library.dismissInboxTitle')}
        value="30"
        visible={isChoiceOpen}
      />
    </>
  );
}

function useDismissInbox() {
  const { t } = useTranslation();
  const { act } = useAct();
  const confirm = useConfirmDialog();
  return (days: number) => {
    const ask = () =>
      confirm({
        title: t('library.dismissInboxTitle'),
        description: t('library.dismissConfirmDescription', { days }),
        confirmLabel: t('library.dismissShort'),
        destructive: true,
      });
    const dismiss = async () => {
      const cutoffAt = getDaysAgo(days, new Date()).toISOString();
      await sendChange(
        () => apiClient.POST('/api/user/episodes/inbox/dismiss', { body: { cutoffAt } }),
        async () => {
          // The page that begins there has only older episodes.
          const query = { cursor: `${cutoffAt}|0`, pageSize: 1 };
          return (await apiClient.GET('/api/user/episodes/inbox', { params: { query } })).data.length === 0;
        },
      );
      await readAgain(queryClient, queryKeys.episodesInbox);
    };
    act('dismiss', dismiss, { ask, title: t('library.dismissFailed') });
  };
}

/** The same time of day so many days before, on the phone's calendar: a change of the clock in between doesn't count. */
function getDaysAgo(days: number, now: Date): Date {
  const date = new Date(now);
  date.setDate(date.getDate() - days);
  return date;
}
