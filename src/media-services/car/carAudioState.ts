import { isCarAudioItem } from '@/playback/carAudio';
import type { PlayerValue } from '@/playback/player/playerValues';
import type { CarAudioInputs } from './CarAudioHost';

type Player = Pick<PlayerValue, 'current' | 'episodeQueue' | 'hasNext' | 'hasPrevious' | 'rate'>;
export type CarAudioFacts = Player &
  Pick<CarAudioInputs, 't' | 'userId'> & {
    notice: string | null;
    canCreateClip: boolean;
    carPreviousClip: boolean;
    needsProcessing: boolean;
  };

/** What the car's screen needs for its buttons and texts. */
export function getCarAudioState({ t, ...facts }: CarAudioFacts) {
  const { current, episodeQueue, userId } = facts;
  const canSave = canSaveClip(facts);
  const isEpisode = current?.owner === 'episode';
  return {
    userId,
    notice: facts.notice,
    canSave,
    /** The "previous" button makes a clip. */
    previousCreatesClip: canSave && facts.carPreviousClip,
    needsProcessing: canSave && facts.needsProcessing,
    hasNext: isEpisode ? findNextInQueue(facts) !== undefined : facts.hasNext,
    /** For an episode, "previous" goes back to its start. */
    hasPrevious: isEpisode || facts.hasPrevious,
    rate: facts.rate,
    /** When it changes, the car loads Home again. */
    homeKey: [current?.id ?? '', episodeQueue.length, ...episodeQueue.slice(0, 4).map(({ seq }) => seq)].join('|'),
    labels: {
      loading: t('car.loading'),
      dismiss: t('common.ok'),
      empty: t('car.empty'),
      error: t('car.network'),
      save: t('car.save'),
      saved: t('car.saved'),
      saveFailed: t('car.saveFailed'),
      saveNeedsProcessing: t('clips.capture.createNeedsProcessing'),
      savedNeedsProcessing: t('clips.capture.savedNeedsProcessing'),
      savedNeedsProcessingNotice: t('car.savedNeedsProcessing'),
      speed: t('car.speed'),
      signIn: t('car.signIn'),
    },
  };
}

export const canSaveClip = ({ canCreateClip, current }: Pick<CarAudioFacts, 'canCreateClip' | 'current'>): boolean =>
  canCreateClip && current !== null && isCarAudioItem(current);

/** The next episode of the queue that a car can play. */
export const findNextInQueue = ({ current, episodeQueue }: Pick<Player, 'current' | 'episodeQueue'>) =>
  episodeQueue.find(
    ({ link, linkType, seq }) =>
      seq !== current?.episodeSeq && isCarAudioItem({ mediaType: 'audio', linkType, uri: link }),
  );
