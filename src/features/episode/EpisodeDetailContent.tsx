import { useRouter } from 'expo-router';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import PlusIcon from 'lucide-react-native/icons/plus';
import type { Clip } from '@/core/client/records/clips';
import type { EpisodeDetail } from '@/core/client/records/episodes';
import { fromDetail, isPrivateEpisode } from '@/core/content/libraryEpisode';
import { parseEpisodeProcessingStatus } from '@/core/processing/episodeProcessingStatus';
import { useAuth } from '@/core/session/AuthProvider';
import { useClipActions } from '@/features/actions/useClipActions';
import { useEpisodeActions } from '@/features/actions/useEpisodeActions';
import { usePodcastDestination } from '@/features/actions/usePodcastDestination';
import { EpisodeDetailStateBadges } from '@/features/cards/episodes/EpisodeDetailStateBadges';
import { useAttempt } from '@/ui/tasks/useAttempt';
import { EpisodePlayButton } from './actions/EpisodePlayButton';
import { useEpisodeMarks } from './actions/useEpisodeMarks';
import { useEpisodePageMenu } from './actions/useEpisodePageMenu';
import { useEpisodePlayback } from './actions/useEpisodePlayback';
import { EpisodeClipsContent } from './clips/EpisodeClipsContent';
import { useCreateClip } from './clips/useCreateClip';
import { useEpisodeClips } from './clips/useEpisodeClips';
import type { EpisodeSheet } from './episodeSheet';
import { EpisodeSheets } from './EpisodeSheets';
import { EpisodeExportTaskNotice } from './processing/EpisodeExportTaskNotice';
import { EpisodeProcessingCard } from './processing/EpisodeProcessingCard';
import { useEpisodeReading } from './reading/useEpisodeReading';
import { EpisodeDetailView } from './view/EpisodeDetailView';

type EpisodeDetailContentProps = {
  initialLocate?: number | null;
  initialFollowPlayback?: boolean;
  detail: EpisodeDetail;
  /** When the detail came, in milliseconds since the epoch. */
  readAt: number;
};

const getEpisodeOfClip = ({ episodeId }: Clip) => ({ sourceId: episodeId, sourceType: 'episode' as const });

/** An episode that the service lets the listener open, with everything that can be done from its page. */
export function EpisodeDetailContent({
  detail,
  initialFollowPlayback,
  initialLocate,
  readAt,
}: EpisodeDetailContentProps) {
  const { t } = useTranslation();
  const router = useRouter();
  const attempt = useAttempt();
  const signedIn = useAuth().user !== null;
  const { isProcessingBusy, process, share } = useEpisodeActions();
  const [sheet, openSheet] = useState<EpisodeSheet | null>(null);

  const { episode, states } = detail;
  const item = fromDetail(detail);
  const languages = useEpisodeReading(detail);
  const { isPreview, language, reading, translationLoading } = languages;
  const marks = useEpisodeMarks(item);
  const moreActionGroups = useEpisodePageMenu({ item, language, marks, openSheet });
  const podcastDestination = usePodcastDestination(episode);
  const { alignment, daiStatus, playFrom, playButton } = useEpisodePlayback(item, readAt);
  const clips = useEpisodeClips(episode.Id);
  const clipActions = useClipActions({
    clips: clips.clips,
    deleteLabel: t('clips.delete'),
    getListActions: ({ id }) => [
      {
        icon: PlusIcon,
        label: t('lists.addItem'),
        onPress: () => openSheet({ kind: 'lists', itemId: id, type: 'Clips' }),
      },
    ],
    getSource: getEpisodeOfClip,
  });
  const createClip = useCreateClip(episode.Id, daiStatus);

  const startProcessing = (isRetry: boolean) =>
    void attempt(() => process(episode, isRetry), {
      title: t('episode.processingFailedTitle'),
      fallback: t('common.loadError'),
    });
  const status = parseEpisodeProcessingStatus(states);
  const processingCard = status && states.state !== 'ok' && states.state !== 'preview' && (
    <EpisodeProcessingCard
      busy={isProcessingBusy}
      onProcess={() => startProcessing(false)}
      onProcessExport={(mode) => openSheet({ kind: 'processExport', mode })}
      onReport={() => {
        const errorMsg = status.errorMessage ?? t('episode.processingFailed');
        openSheet({ kind: 'feedback', request: { kind: 'processing', episodeId: episode.Id, errorMsg } });
      }}
      onRetry={() => startProcessing(true)}
      signedIn={signedIn}
      status={status}
    />
  );
  const isRestricted = states.state === 'not-login';

  return (
    <EpisodeDetailView
      {...reading}
      alignment={alignment}
      clipsContent={
        signedIn ? (
          <EpisodeClipsContent
            actions={clipActions}
            episodeId={episode.Id}
            list={clips}
            onExportAll={() => openSheet({ kind: 'allClipsExport' })}
          />
        ) : undefined
      }
      clipsCount={clips.clips.length}
      compactPlayButton={<EpisodePlayButton {...playButton} compact />}
      daiStatus={daiStatus}
      episode={episode}
      initialFollowPlayback={initialFollowPlayback}
      initialLocate={initialLocate}
      moreActionGroups={moreActionGroups}
      notice={
        <>
          {!isRestricted && processingCard}
          {signedIn && <EpisodeExportTaskNotice episodeId={episode.Id} />}
        </>
      }
      onChat={signedIn ? () => router.push({ pathname: '/episodes/[id]/chat', params: { id: episode.Id } }) : undefined}
      onCreateClip={signedIn && !isPreview ? createClip : undefined}
      onExport={signedIn ? () => openSheet({ kind: 'export' }) : undefined}
      onPlay={playFrom}
      onShare={(content, transcribedSeconds) => openSheet({ kind: 'quote', request: { content, transcribedSeconds } })}
      onShareEpisode={
        isPrivateEpisode(episode)
          ? undefined
          : () => void attempt(() => share(episode), { title: t('episode.shareFailed') })
      }
      onToggleStar={signedIn ? () => marks.toggle('star') : undefined}
      onTranslate={episode.Transcribed ? () => openSheet({ kind: 'language' }) : undefined}
      overlays={
        <>
          <EpisodeSheets
            detail={detail}
            languages={languages}
            onClose={() => openSheet(null)}
            readyClips={clips.readyClips}
            sheet={sheet}
          />
          {clipActions.menu}
        </>
      }
      playButton={<EpisodePlayButton {...playButton} />}
      podcastDestination={podcastDestination ?? undefined}
      restrictedNotice={(isRestricted && processingCard) || undefined}
      source="online"
      starLoading={marks.busy.includes('star')}
      starred={item.starred}
      stateBadges={
        <EpisodeDetailStateBadges
          completed={item.completed}
          privateEpisode={isPrivateEpisode(episode)}
          seq={episode.Seq}
        />
      }
      translationActive={reading.language !== 'Original'}
      translationLoading={translationLoading}
    />
  );
}
