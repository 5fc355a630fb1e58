import { useState, type ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import PlayIcon from 'lucide-react-native/icons/play';
import ScissorsIcon from 'lucide-react-native/icons/scissors';
import SendIcon from 'lucide-react-native/icons/send';
import type { Clip } from '@/core/client/records/clips';
import type { useClipActions } from '@/features/actions/useClipActions';
import { useClipReview } from '@/features/actions/useClipReview';
import { ClipCard } from '@/features/cards/clips/ClipCard';
import { isReadyClip } from '@/features/cards/clips/clipRecord';
import { ClipExportModal } from '@/features/export/ClipExportModal';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { useTurn } from '@/ui/rendering/useTurn';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type OtherClipsProps = {
  actions: Pick<ReturnType<typeof useClipActions>, 'finishRemoval' | 'open' | 'removingIds' | 'statuses'>;
  /** The clip of the page. */
  clip: Clip;
  /** All clips of the episode. */
  clips: readonly Clip[];
};

/** The listener's other clips of the episode. */
export function OtherClips({ actions, clip, clips }: OtherClipsProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const others = clips.filter(({ id }) => id !== clip.id);
  const readyClipIds = clips.filter((one) => isReadyClip(one, actions.statuses.get(one.id))).map(({ id }) => id);
  if (others.length === 0) return null;
  return (
    <View style={[styles.section, { borderColor: colors.border }]} testID="clip-others">
      <View style={styles.header}>
        <View style={[styles.tile, { backgroundColor: colors.cardSecondary }]}>
          <ScissorsIcon color={colors.foreground} size={18} />
        </View>
        <View style={styles.texts}>
          <AppText accessibilityRole="header" variant="label">
            {t('clips.otherFromEpisode')}
          </AppText>
          <AppText color="muted" variant="caption">
            {t('clips.detail.otherCount', { count: others.length, ready: readyClipIds.length })}
          </AppText>
        </View>
      </View>
      {readyClipIds.length > 0 && <ReadyClipActions clip={clip} readyClipIds={readyClipIds} />}
      {others.map((other) => (
        <CardInTurn
          clip={other}
          href={`/clips/${other.id}`}
          key={other.id}
          onLongPress={actions.open}
          onRemoved={actions.finishRemoval}
          removing={actions.removingIds.has(other.id)}
          status={actions.statuses.get(other.id)}
        />
      ))}
    </View>
  );
}

/** The cards are drawn one a frame: an episode may have many clips. */
function CardInTurn(props: ComponentProps<typeof ClipCard>) {
  return useTurn() && <ClipCard {...props} />;
}

function ReadyClipActions({ clip, readyClipIds }: { clip: Clip; readyClipIds: number[] }) {
  const { t } = useTranslation();
  const { isStarting, reviewAll } = useClipReview({ sourceId: clip.episodeId, sourceType: 'episode' });
  const [isExporting, setExporting] = useState(false);
  return (
    <View style={styles.buttons}>
      <AppButton
        icon={PlayIcon}
        label={t('clipReview.reviewAll')}
        loading={isStarting}
        onPress={reviewAll}
        style={styles.button}
        variant="secondary"
      />
      <AppButton
        icon={SendIcon}
        label={t('clipExport.exportAll')}
        onPress={() => setExporting(true)}
        style={styles.button}
        variant="ghost"
      />
      {isExporting && (
        <ClipExportModal
          episodeId={clip.episodeId}
          episodeTitle={clip.episodeTitle}
          mode="episode"
          onClose={() => setExporting(false)}
          readyClipIds={readyClipIds}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  button: { flexGrow: 1 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xs },
  header: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm },
  section: {
    borderTopWidth: StyleSheet.hairlineWidth,
    gap: spacing.sm,
    marginTop: spacing.xl,
    paddingTop: spacing.lg,
  },
  texts: { flex: 1, gap: 2 },
  tile: { alignItems: 'center', borderRadius: radii.sm, height: 40, justifyContent: 'center', width: 40 },
});
