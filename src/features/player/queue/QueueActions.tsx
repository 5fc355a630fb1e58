import { StyleSheet, View } from 'react-native';
import ArrowUpRightIcon from 'lucide-react-native/icons/arrow-up-right';
import ListEndIcon from 'lucide-react-native/icons/list-end';
import ListStartIcon from 'lucide-react-native/icons/list-start';
import PlayIcon from 'lucide-react-native/icons/play';
import Trash2Icon from 'lucide-react-native/icons/trash-2';
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { ButtonGroup } from '@/ui/controls/ButtonGroup';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { GroupActionRow } from './GroupActionRow';
import { describeEntryTime } from './upNext';
import type { EpisodeQueueModel } from './useEpisodeQueue';

type QueueActionsProps = {
  item: EpisodeQueueItem;
  model: EpisodeQueueModel;
  onDone: () => void;
  onOpenEpisode: (seq: number) => void;
};

/** What can be done with one entry. */
export function QueueActions({ item, model, onDone, onOpenEpisode }: QueueActionsProps) {
  const { t } = useTranslation();
  const { seq } = item;
  const { moveToEnd, play, playNext, remove } = model.entryActions;
  const isFixed = model.busy || seq === model.current?.seq;
  const change = (work: (seq: number) => Promise<unknown>) => () => void work(seq).then(onDone, model.reportFailure);
  return (
    <>
      <EntrySummary item={item} />
      <ButtonGroup>
        <GroupActionRow icon={PlayIcon} label={t('queue.playNow')} onPress={() => play(seq)} />
        <GroupActionRow icon={ArrowUpRightIcon} label={t('episode.openEpisode')} onPress={() => onOpenEpisode(seq)} />
      </ButtonGroup>
      <ButtonGroup>
        <GroupActionRow
          disabled={isFixed}
          icon={ListStartIcon}
          label={t('queue.playNext')}
          onPress={change(playNext)}
        />
        <GroupActionRow
          disabled={isFixed}
          icon={ListEndIcon}
          label={t('queue.moveToEnd')}
          onPress={change(moveToEnd)}
        />
      </ButtonGroup>
      <ButtonGroup>
        <GroupActionRow
          destructive
          disabled={model.busy}
          icon={Trash2Icon}
          label={t('queue.remove')}
          onPress={change(remove)}
        />
      </ButtonGroup>
    </>
  );
}

function EntrySummary({ item }: { item: EpisodeQueueItem }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={[styles.summary, { backgroundColor: colors.cardSecondary }]}>
      <Artwork imageUrl={item.podCover} style={[styles.cover, { borderColor: colors.border }]} />
      <View style={styles.texts}>
        <AppText numberOfLines={2} variant="label">
          {item.title || t('common.untitledEpisode')}
        </AppText>
        <AppText color="muted" numberOfLines={1} style={styles.facts} variant="caption">
          {[item.podName.trim(), describeEntryTime(item)].filter(Boolean).join(' · ')}
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  summary: { alignItems: 'center', borderRadius: radii.md, flexDirection: 'row', gap: spacing.sm, padding: spacing.sm },
  cover: { borderRadius: 10, borderWidth: StyleSheet.hairlineWidth, height: 46, width: 46 },
  texts: { flex: 1, gap: 2 },
  facts: { fontFamily: typography.body, fontVariant: ['tabular-nums'] },
});
