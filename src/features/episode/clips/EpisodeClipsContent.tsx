import { StyleSheet, View } from 'react-native';
import ScissorsIcon from 'lucide-react-native/icons/scissors';
import type { useClipActions } from '@/features/actions/useClipActions';
import { useClipReview } from '@/features/actions/useClipReview';
import { ClipCard } from '@/features/cards/clips/ClipCard';
import { LibraryListSkeleton } from '@/features/cards/LibraryListSkeleton';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { EpisodeClipsState } from './useEpisodeClips';

type EpisodeClipsContentProps = {
  actions: Pick<ReturnType<typeof useClipActions>, 'finishRemoval' | 'open' | 'removingIds'>;
  episodeId: string;
  list: EpisodeClipsState;
  onExportAll: () => void;
};

/** The page of the listener's clips of an episode. */
export function EpisodeClipsContent({ actions, episodeId, list, onExportAll }: EpisodeClipsContentProps) {
  const { t } = useTranslation();
  const { isStarting, reviewAll } = useClipReview({ sourceId: episodeId, sourceType: 'episode' });
  const { clips, isError, isLoaded, readyClips, refetch, statuses } = list;
  return (
    <>
      {readyClips.length > 0 && (
        <View style={styles.header}>
          <AppText style={styles.count} variant="label">
            {t('clipExport.readyCount', { count: readyClips.length })}
          </AppText>
          <View style={styles.actions}>
            <AppButton
              label={t('clipReview.reviewAll')}
              loading={isStarting}
              onPress={reviewAll}
              size="small"
              variant="secondary"
            />
            <AppButton label={t('clipExport.exportAll')} onPress={onExportAll} size="small" variant="ghost" />
          </View>
        </View>
      )}
      {!isLoaded && !isError && <LibraryListSkeleton count={3} variant="clip" />}
      {isError && <QueryFeedback error onRetry={() => void refetch()} />}
      {isLoaded && clips.length === 0 && <NoClips />}
      {clips.map((clip) => (
        <ClipCard
          clip={clip}
          href={`/clips/${clip.id}`}
          key={clip.id}
          onLongPress={actions.open}
          onRemoved={actions.finishRemoval}
          removing={actions.removingIds.has(clip.id)}
          status={statuses.get(clip.id)}
        />
      ))}
    </>
  );
}

function NoClips() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={styles.empty}>
      <ScissorsIcon color={colors.muted} size={32} />
      <AppText color="muted" style={styles.emptyText}>
        {t('clips.emptyEpisode')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  // They stay side by side when they no longer fit beside the number.
  actions: { flexDirection: 'row', flexShrink: 1, flexWrap: 'wrap', gap: spacing.xs },
  count: { flexGrow: 1, flexShrink: 1 },
  empty: { alignItems: 'center', gap: spacing.sm, paddingVertical: spacing.xl },
  emptyText: { maxWidth: 320, textAlign: 'center' },
  header: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xs },
});
