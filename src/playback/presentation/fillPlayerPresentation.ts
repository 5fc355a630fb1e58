import type { Player } from '../player/Player';
import type { PlayerState } from '../player/playerState';
import { getEffectiveQueue } from '../queue/queueView';
import { usePlayerPresentationStore } from './playerPresentation';

/** Copies what cards and rows show into their store, with every change of the player. */
export function fillPlayerPresentation(player: Player): () => void {
  const { setState } = usePlayerPresentationStore;
  const fill = (state: PlayerState, previous?: PlayerState) => {
    const { current, status } = state;
    const { currentTime, duration, isLoaded, loading, playing } = status;
    setState({
      currentEpisodeSeq: current?.owner === 'episode' ? current.episodeSeq : null,
      currentOffline: current?.offline === true,
      ...{ currentTime, duration, isLoaded, loading, playing },
      ...getPreparing(state),
    });
    if (current !== previous?.current) setState({ currentOfflineEpisode: getOfflineEpisode(state) });
    const queue = getEffectiveQueue(state);
    if (!previous || queue !== getEffectiveQueue(previous)) {
      setState({ queuedEpisodeSeqs: new Set(queue?.list.map(({ seq }) => seq)) });
    }
  };
  fill(player.state);
  return player.subscribe(({ state, previous }) => fill(state, previous));
}

function getPreparing({ preparing }: PlayerState) {
  if (preparing?.owner === 'episode') {
    return { preparingEpisodeSeq: preparing.episodeSeq, preparingOffline: preparing.offline };
  }
  return { preparingEpisodeSeq: null, preparingOffline: false };
}

function getOfflineEpisode({ current }: PlayerState) {
  if (current?.owner !== 'episode' || !current.offline) return null;
  const { artworkUrl, duration, id, subtitle, title } = current;
  return { artworkUrl, duration, id, subtitle, title };
}
