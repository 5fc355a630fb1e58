import { StyleSheet, View } from 'react-native';
import AlertIcon from 'lucide-react-native/icons/circle-alert';
import ClockIcon from 'lucide-react-native/icons/clock';
import RotateCcwIcon from 'lucide-react-native/icons/rotate-ccw';
import type { Clip } from '@/core/client/records/clips';
import { getClipStatusKey, type ClipStatusKey } from '@/core/processing/clipStatus';
import { SmallSpinner } from '@/features/cards/SmallSpinner';
import { useTranslation } from '@/locales/useTranslation';
import { AppText, useLineHeight } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { ContentLineSkeleton, EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { SectionKicker, SectionKickerSkeleton } from '@/ui/reading/SectionKicker';
import { Block } from '@/ui/skeleton/placeholderParts';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ClipEpisodeProcessingButton } from './ClipEpisodeProcessingButton';
import { ClipTimeWarning } from './ClipTimeWarning';

type ClipDetailContentProps = {
  clip: Clip;
  /** The latest status. Without it, the clip's own status is used. */
  status?: Clip['status'];
  /** Generates a failed clip again. */
  onRetry?: () => void;
  retrying?: boolean;
};

/** What a clip says, or why it says nothing yet. */
export function ClipDetailContent({ clip, status = clip.status, ...retry }: ClipDetailContentProps) {
  return status === 'done' ? <ClipText clip={clip} /> : <UnfinishedClip {...retry} clip={clip} status={status} />;
}

function ClipText({ clip }: { clip: Clip }) {
  const { t } = useTranslation();
  const takeaways = clip.summary?.takeaways?.filter((takeaway) => takeaway.trim()) ?? [];
  const content = clip.content?.trim();
  return (
    <View style={styles.column}>
      {clip.timeMayBeInaccurate === true && <ClipTimeWarning />}
      {takeaways.length > 0 && (
        <View style={styles.section}>
          <SectionKicker title={t('clips.detail.summary')} />
          <Takeaways takeaways={takeaways} />
        </View>
      )}
      {content && (
        <View style={styles.section}>
          <SectionKicker title={t('clips.detail.content')} />
          <Quotation text={content} />
        </View>
      )}
    </View>
  );
}

function Takeaways({ takeaways }: { takeaways: string[] }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.panel, { backgroundColor: colors.card, borderColor: colors.border }]}>
      {takeaways.map((takeaway, index) => (
        <View key={index} style={styles.takeaway}>
          <EpisodeContentText color="accent" style={styles.number}>{`${index + 1}.`}</EpisodeContentText>
          <EpisodeContentText selectable style={styles.point}>
            {takeaway}
          </EpisodeContentText>
        </View>
      ))}
    </View>
  );
}

/** A text without any character has no height. */
const EMPTY_LINE = '\u200B';

function Quotation({ text }: { text: string }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.quotation, { borderColor: colors.accent }]}>
      {text.split(/\r?\n/).map((paragraph, index) => (
        <EpisodeContentText key={index} selectable>
          {paragraph || EMPTY_LINE}
        </EpisodeContentText>
      ))}
    </View>
  );
}

/** Of a clip with a summary. */
export function ClipTextSkeleton() {
  const { colors } = useAppTheme();
  return (
    <View style={styles.column}>
      <View style={styles.section}>
        <SectionKickerSkeleton width={84} />
        <Block height={148} radius={radii.md} />
      </View>
      <View style={styles.section}>
        <SectionKickerSkeleton width={72} />
        <View style={[styles.quotation, { borderColor: colors.border }]}>
          {LINES.map((width) => (
            <ContentLineSkeleton key={width} width={width} />
          ))}
        </View>
      </View>
    </View>
  );
}

const LINES = ['100%', '96%', '99%', '92%', '48%'] as const;

type UnfinishedClipProps = ClipDetailContentProps & { status: Clip['status'] };

function UnfinishedClip({ clip, status, onRetry, retrying }: UnfinishedClipProps) {
  const { t } = useTranslation();
  const key = getClipStatusKey(status, clip);
  const needsEpisode = key === 'needsEpisodeProcessing' || key === 'episodeProcessingFailed';
  return (
    <View style={styles.column}>
      <StatusNotice statusKey={key} />
      {clip.timeMayBeInaccurate === true && status !== 'failed' && <ClipTimeWarning pending />}
      {needsEpisode && (
        <ClipEpisodeProcessingButton episodeId={clip.episodeId} retry={key === 'episodeProcessingFailed'} />
      )}
      {key === 'failed' && onRetry && (
        <AppButton icon={RotateCcwIcon} label={t('clips.retryClip')} loading={retrying} onPress={onRetry} />
      )}
    </View>
  );
}

function StatusNotice({ statusKey: key }: { statusKey: ClipStatusKey }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const firstLineHeight = useLineHeight({});
  if (key === 'done') return null;
  const hasFailed = key === 'failed' || key === 'episodeProcessingFailed';
  const color = hasFailed ? 'danger' : 'muted';
  const Icon = hasFailed ? AlertIcon : ClockIcon;
  return (
    <View
      accessibilityLiveRegion="polite"
      style={[styles.notice, { backgroundColor: colors.cardSecondary }]}
      testID="clip-status"
    >
      <View style={[styles.icon, { height: firstLineHeight }]}>
        {key === 'processing' ? <SmallSpinner color={colors[color]} /> : <Icon color={colors[color]} size={18} />}
      </View>
      <AppText color={color} style={styles.point}>
        {t(`clips.states.${key}`)}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: spacing.lg, paddingTop: spacing.lg },
  icon: { alignItems: 'center', justifyContent: 'center', width: 20 },
  notice: { borderRadius: radii.md, flexDirection: 'row', gap: spacing.xs, padding: spacing.md },
  number: { fontFamily: typography.semibold, fontVariant: ['tabular-nums'], minWidth: 24 },
  panel: { borderRadius: radii.md, borderWidth: 1, gap: spacing.sm, padding: spacing.md },
  point: { flex: 1 },
  quotation: { borderLeftWidth: 3, gap: spacing.xxs, paddingLeft: spacing.md },
  section: { gap: spacing.sm },
  takeaway: { flexDirection: 'row', gap: spacing.xs },
});
