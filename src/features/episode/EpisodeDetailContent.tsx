import { useAuth } from '@/core/session/AuthProvider';
import type { EpisodeDetail } from '@/core/client/records/episodes';
import { EpisodeDetailStateBadges } from '@/features/cards/episodes/EpisodeDetailStateBadges';
import { EpisodePlayButton } from './actions/EpisodePlayButton';
import { useEpisodeReading } from './reading/useEpisodeReading';
import { EpisodeDetailView } from './view/EpisodeDetailView';

type EpisodeDetailContentProps = {
  initialLocate?: number | null;
  initialFollowPlayback?: boolean;
  detail: EpisodeDetail;
  refetchDetail: () => Promise<unknown>;
};

/** An episode that the service lets the listener open. */
export function EpisodeDetailContent({ detail, initialFollowPlayback, initialLocate }: EpisodeDetailContentProps) {
  const { completed = false, episode, playback, starred } = detail;
  const signedIn = useAuth().user !== null;
  const reading = useEpisodeReading(detail);
  const play = {
    completed,
    disabled: !episode.Link,
    loading: false,
    onPress: () => {},
    playback,
    seq: episode.Seq,
  };
  return (
    <EpisodeDetailView
      {...reading}
      clipsContent={signedIn ? <></> : undefined}
      compactPlayButton={<EpisodePlayButton {...play} compact />}
      episode={episode}
      initialFollowPlayback={initialFollowPlayback}
      initialLocate={initialLocate}
      moreActionGroups={[]}
      playButton={<EpisodePlayButton {...play} />}
      source="online"
      starred={starred === true}
      stateBadges={
        <EpisodeDetailStateBadges completed={completed} privateEpisode={episode.Indexed === -1} seq={episode.Seq} />
      }
    />
  );
}
