import { useRouter } from 'expo-router';
import { useState } from 'react';
import type { EpisodeDetail } from '@/core/client/records/episodes';
import { fromDetail, isPrivateEpisode } from '@/core/content/libraryEpisode';
import { useAuth } from '@/core/session/AuthProvider';
import { useEpisodeActions } from '@/features/actions/useEpisodeActions';
import { usePodcastDestination } from '@/features/actions/usePodcastDestination';
import { EpisodeDetailStateBadges } from '@/features/cards/episodes/EpisodeDetailStateBadges';
import { useTranslation } from '@/locales/useTranslation';
import { useAct } from '@/ui/tasks/useAct';
import { EpisodePlayButton } from './actions/EpisodePlayButton';
import { useEpisodeMarks } from './actions/useEpisodeMarks';
import { useEpisodePageMenu } from './actions/useEpisodePageMenu';
import { useEpisodePlayback } from './actions/useEpisodePlayback';
import { useClipsPage } from './clips/useClipsPage';
import { useCreateClip } from './clips/useCreateClip';
import type { EpisodeSheet } from './episodeSheet';
import { EpisodeSheets } from './EpisodeSheets';
import { EpisodeExportTaskNotice } from './processing/EpisodeExportTaskNotice';
import { useProcessingCard } from './processing/useProcessingCard';
import { useEpisodeReading } from './reading/useEpisodeReading';
import { EpisodeDetailView } from './view/EpisodeDetailView';

type EpisodeDetailContentProps = {
  initialLocate?: number | null;
  initialFollowPlayback?: boolean;
  detail: EpisodeDetail;
  /** When the detail came, in milliseconds since the epoch. */
  readAt: number;
};

/** An episode that the service lets the listener open, with everything that can be done from its page. */
export function EpisodeDetailContent({
  detail,
  initialFollowPlayback,
  initialLocate,
  readAt,
}: EpisodeDetailContentProps) {
  const { t } = useTranslation();
  const router = useRouter();
  const { act } = useAct();
  const signedIn = useAuth().user !== null;
  const { share } = useEpisodeActions();
  const [sheet, openSheet] = useState<EpisodeSheet | null>(null);

  const { episode, states } = detail;
  const item = fromDetail(detail);
  const languages = useEpisodeReading(detail);
  const { isPreview, language, reading, translationLoading } = languages;
  const marks = useEpisodeMarks(item);
  const moreActionGroups = useEpisodePageMenu({ item, language, marks, openSheet });
  const podcastDestination = usePodcastDestination(episode);
  const { alignment, daiStatus, playFrom, playButton } = useEpisodePlayback(item, readAt);
  const clips = useClipsPage(episode.Id, openSheet);
  const createClip = useCreateClip(episode.Id, daiStatus);

  const processing = useProcessingCard(detail, openSheet);
  const isRestricted = states.state === 'not-login';

  return (
    <EpisodeDetailView
      clipsCount={clips.count}
      episode={episode}
      headerActions={{
        onChat: signedIn
          ? () => router.push({ pathname: '/episodes/[id]/chat', params: { id: episode.Id } })
          : undefined,
        onExport: signedIn ? () => openSheet({ kind: 'export' }) : undefined,
        onShareEpisode: isPrivateEpisode(episode)
          ? undefined
          : () => act('share', (page) => share(episode, page), { title: t('episode.shareFailed') }),
        onToggleStar: signedIn ? () => marks.toggle('star') : undefined,
        onTranslate: episode.Transcribed ? () => openSheet({ kind: 'language' }) : undefined,
        podcastDestination: podcastDestination ?? undefined,
        starLoading: marks.busy.includes('star'),
        starred: item.starred,
        translationActive: reading.language !== 'Original',
        translationLoading,
      }}
      headerSlots={{
        compactPlayButton: <EpisodePlayButton {...playButton} compact />,
        moreActionGroups,
        playButton: <EpisodePlayButton {...playButton} />,
        stateBadges: (
          <EpisodeDetailStateBadges
            completed={item.completed}
            privateEpisode={isPrivateEpisode(episode)}
            seq={episode.Seq}
          />
        ),
      }}
      overlays={
        <>
          <EpisodeSheets
            detail={detail}
            languages={languages}
            onClose={() => openSheet(null)}
            readyClips={clips.readyClips}
            sheet={sheet}
          />
          {clips.menu}
        </>
      }
      pageSlots={{
        clipsContent: signedIn ? clips.content : undefined,
        notice: (
          <>
            {!isRestricted && processing}
            {signedIn && <EpisodeExportTaskNotice episodeId={episode.Id} />}
          </>
        ),
        restrictedNotice: isRestricted ? processing : undefined,
      }}
      reading={reading}
      source="online"
      start={{ initialFollowPlayback, initialLocate }}
      textActions={{
        onCreateClip: signedIn && !isPreview ? createClip : undefined,
        onPlay: playFrom,
        onShare: (content, transcribedSeconds) =>
          openSheet({ kind: 'quote', request: { content, transcribedSeconds } }),
      }}
      timing={{ alignment, daiStatus }}
    />
  );
}
