import { useMemo } from 'react';
import { api } from '@/core/client/apiClient';
import type { Clip } from '@/core/client/records/clips';
import { DetailFallbackScreen } from '@/features/cards/detail/DetailFallbackScreen';
import { useTranslation } from '@/locales/useTranslation';
import { useContentNavigation } from '@/navigation/contentNavigation';
import { usePageParams } from '@/navigation/usePageParams';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { ClipDetailContent } from './detail/ClipDetailContent';
import { ClipDetailLayout } from './detail/ClipDetailLayout';
import { ClipDetailSkeleton } from './detail/ClipDetailSkeleton';
import { toSharedClipPlaybackItem } from './shared/sharedClipItem';
import { SharedClipMedia } from './shared/SharedClipMedia';
import { useSharedClipPlayback } from './shared/useSharedClipPlayback';

/** Opens the clip of a public link. Another clip is another screen. */
export function SharedClipRoute() {
  const sharedId = String(usePageParams().id);
  return <SharedClipScreen key={sharedId} sharedId={sharedId} />;
}

/** A clip that its owner shares, for whoever has the link, signed in or not. */
function SharedClipScreen({ sharedId }: { sharedId: string }) {
  const { t } = useTranslation();
  const {
    data: clip,
    isError,
    refetch,
  } = api.useQuery('get', '/api/no-auth/clips/{id}', { params: { path: { id: sharedId } } });
  if (clip) return <SharedClipPage clip={clip} sharedId={sharedId} />;
  return (
    <DetailFallbackScreen>
      {isError ? (
        <QueryFeedback error onRetry={() => void refetch()} />
      ) : clip === undefined ? (
        <ClipDetailSkeleton shared />
      ) : (
        <QueryFeedback message={t('clips.sharedNotFound')} />
      )}
    </DetailFallbackScreen>
  );
}

function SharedClipPage({ clip, sharedId }: { clip: Clip; sharedId: string }) {
  const { openContent } = useContentNavigation();
  const playback = useSharedClipPlayback(useMemo(() => toSharedClipPlaybackItem(sharedId, clip), [clip, sharedId]));
  const { item, look, press } = playback;
  const episode = { id: clip.episodeSeq };
  return (
    <ClipDetailLayout
      clip={clip}
      onLocate={() => openContent({ pathname: '/episodes/[id]', params: { ...episode, locate: clip.point } })}
      onOpenEpisode={() => openContent({ pathname: '/episodes/[id]', params: episode })}
      onPlay={press ?? undefined}
      playing={look.playing}
      playLoading={look.loading}
      testID="screen-shared-clip"
    >
      {item && <SharedClipMedia item={item} playback={playback} />}
      <ClipDetailContent clip={clip} />
    </ClipDetailLayout>
  );
}
