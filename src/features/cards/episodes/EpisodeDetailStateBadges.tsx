import { StyleSheet, View } from 'react-native';
import ListMusicIcon from 'lucide-react-native/icons/list-music';
import LockKeyholeIcon from 'lucide-react-native/icons/lock-keyhole';
import { useTranslation } from '@/locales/useTranslation';
import { usePlayerPresentationStore } from '@/playback/presentation/playerPresentation';
import { spacing } from '@/ui/theme';
import { CompletedMark } from './EpisodeStateBadges';
import { MetaBadge } from './StateBadge';
import type { EpisodeSource } from './useEpisodePlaybackPresentation';

type EpisodeDetailStateBadgesProps = {
  completed: boolean;
  privateEpisode?: boolean;
  seq: number;
  source?: EpisodeSource;
};

/** The listener's marks in the header of an episode's page, over its wash. */
export function EpisodeDetailStateBadges({
  completed,
  privateEpisode = false,
  seq,
  source = 'online',
}: EpisodeDetailStateBadgesProps) {
  const { t } = useTranslation();
  const inQueue = usePlayerPresentationStore((player) => source === 'online' && player.queuedEpisodeSeqs.has(seq));
  if (!completed && !inQueue && !privateEpisode) return null;
  return (
    <View style={styles.states} testID="episode-detail-states">
      {completed && <CompletedMark translucent />}
      {inQueue && <MetaBadge icon={ListMusicIcon} iconOnly label={t('library.states.inQueue')} translucent />}
      {privateEpisode && <MetaBadge icon={LockKeyholeIcon} iconOnly label={t('library.filters.private')} translucent />}
    </View>
  );
}

const styles = StyleSheet.create({
  states: { alignItems: 'center', flexDirection: 'row', flexShrink: 0, gap: spacing.xxs },
});
