import { StyleSheet } from 'react-native';
import BookmarkPlusIcon from 'lucide-react-native/icons/bookmark-plus';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import CloudIcon from 'lucide-react-native/icons/cloud';
import RefreshIcon from 'lucide-react-native/icons/refresh-cw';
import Trash2Icon from 'lucide-react-native/icons/trash-2';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { ButtonGroup } from '@/ui/controls/ButtonGroup';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { growth } from '@/ui/textSize';
import { typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { GroupActionRow, GroupSwitchRow } from './GroupActionRow';
import type { EpisodeQueueModel } from './useEpisodeQueue';

type QueueOptionsProps = { model: EpisodeQueueModel; onDone: () => void; onSave: () => void };

/** What can be done with the whole queue. */
export function QueueOptions({ model, onDone, onSave }: QueueOptionsProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { confirmClear, confirmSync } = useQuestions(model, onDone);
  const { busy, isSynced } = model;
  const isEmpty = model.queue.length === 0;
  return (
    <>
      <ButtonGroup>
        <GroupSwitchRow
          description={t('queue.syncDescription')}
          disabled={!model.canSwitchSync}
          icon={CloudIcon}
          iconColor={isSynced ? colors.accent : colors.muted}
          label={t('queue.sync')}
          onValueChange={(enabled) => void confirmSync(enabled)}
          value={isSynced}
        />
        <GroupActionRow
          disabled={busy}
          icon={RefreshIcon}
          label={t('queue.refresh')}
          onPress={() => {
            model.refresh();
            onDone();
          }}
        >
          <AppText color="muted" fits={1} maxFontSizeMultiplier={growth.little} style={styles.source} variant="caption">
            {t(isSynced ? 'queue.syncSourceCloud' : 'queue.syncSourceLocal')}
          </AppText>
        </GroupActionRow>
      </ButtonGroup>
      <ButtonGroup>
        <GroupActionRow
          description={t('queue.saveAsListHint')}
          disabled={isEmpty}
          icon={BookmarkPlusIcon}
          label={t('queue.saveAsList')}
          onPress={onSave}
        >
          <ChevronRightIcon color={colors.muted} size={18} />
        </GroupActionRow>
      </ButtonGroup>
      <ButtonGroup>
        <GroupActionRow
          destructive
          disabled={isEmpty || busy}
          icon={Trash2Icon}
          label={t('queue.clear')}
          onPress={() => void confirmClear()}
        />
      </ButtonGroup>
    </>
  );
}

/** What the listener is asked before the queue changes as a whole. */
function useQuestions(model: EpisodeQueueModel, onDone: () => void) {
  const { t } = useTranslation();
  const confirm = useConfirmDialog();

  const confirmSync = async (enabled: boolean) => {
    const question = enabled
      ? {
          title: t('queue.enableSyncTitle'),
          description: t('queue.enableSyncDescription'),
          confirmLabel: t('queue.enableSync'),
        }
      : {
          title: t('queue.disableSyncTitle'),
          description: t('queue.disableSyncDescription'),
          confirmLabel: t('queue.disableSync'),
        };
    if (await confirm(question)) model.setSync(enabled);
  };
  const confirmClear = async () => {
    const isSure = await confirm({
      title: t('queue.clearTitle'),
      description: t(model.isSynced ? 'queue.clearSyncedDescription' : 'queue.clearDescription'),
      confirmLabel: t('queue.clear'),
      destructive: true,
    });
    if (!isSure) return;
    await model.clear();
    onDone();
  };
  return { confirmClear, confirmSync };
}

const styles = StyleSheet.create({ source: { flexShrink: 0, fontFamily: typography.body, maxWidth: '40%' } });
