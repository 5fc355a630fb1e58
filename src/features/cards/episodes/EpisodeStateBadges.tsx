import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import BookOpenCheckIcon from 'lucide-react-native/icons/book-open-check';
import CircleCheckIcon from 'lucide-react-native/icons/circle-check';
import FileHeadphoneIcon from 'lucide-react-native/icons/file-headphone';
import FileTextIcon from 'lucide-react-native/icons/file-text';
import ListMusicIcon from 'lucide-react-native/icons/list-music';
import LockKeyholeIcon from 'lucide-react-native/icons/lock-keyhole';
import StarIcon from 'lucide-react-native/icons/star';
import { useTranslation } from '@/locales/useTranslation';
import { spacing } from '@/ui/theme';
import { CompactState, MetaBadge, PlaybackBadge } from './StateBadge';

type EpisodeCoverStateProps = { completed: boolean; listening: boolean; progress: number };

/** Under a card's cover: finished, or how far the listener is. */
export const EpisodeCoverState = memo(function EpisodeCoverState({
  completed,
  listening,
  progress,
}: EpisodeCoverStateProps) {
  if (completed) return <CompletedMark />;
  return listening ? <PlaybackBadge progress={progress} /> : null;
});

export function CompletedMark({ translucent }: { translucent?: boolean }) {
  const { t } = useTranslation();
  return <CompactState icon={CircleCheckIcon} label={t('library.states.completed')} translucent={translucent} />;
}

type EpisodeInlineStateBadgesProps = {
  iconOnly?: boolean;
  inQueue: boolean;
  privateEpisode: boolean;
  read: boolean;
  starred: boolean;
  /** Enlarges them for readers of very large text. */
  scale?: number;
};

/** The listener's marks beside an episode's date. Most rows of a list have none, and pay nothing for them. */
export const EpisodeInlineStateBadges = memo(function EpisodeInlineStateBadges(props: EpisodeInlineStateBadgesProps) {
  const hasAny = props.read || props.starred || props.inQueue || props.privateEpisode;
  return hasAny ? <InlineStateBadges {...props} /> : null;
});

function InlineStateBadges({
  iconOnly = false,
  inQueue,
  privateEpisode,
  read,
  starred,
  scale,
}: EpisodeInlineStateBadgesProps) {
  const { t } = useTranslation();
  const look = { iconOnly, scale };
  return (
    <View style={styles.badges}>
      {read && <MetaBadge icon={BookOpenCheckIcon} {...look} label={t('library.states.read')} />}
      {starred && <MetaBadge icon={StarIcon} {...look} label={t('library.states.starred')} />}
      {inQueue && <MetaBadge icon={ListMusicIcon} {...look} label={t('library.states.inQueue')} />}
      {privateEpisode && <MetaBadge icon={LockKeyholeIcon} {...look} label={t('library.filters.private')} />}
    </View>
  );
}

/** What of an episode is stored on the phone. */
export const EpisodeDownloadBadges = memo(function EpisodeDownloadBadges({
  audio,
  text,
  scale,
}: {
  audio: boolean;
  text: boolean;
  scale?: number;
}) {
  const { t } = useTranslation();
  if (!audio && !text) return null;
  return (
    <View style={styles.badges}>
      {text && <MetaBadge icon={FileTextIcon} iconOnly label={t('downloads.textStored')} scale={scale} />}
      {audio && <MetaBadge icon={FileHeadphoneIcon} iconOnly label={t('downloads.audioStored')} scale={scale} />}
    </View>
  );
});

const styles = StyleSheet.create({ badges: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xxs } });
