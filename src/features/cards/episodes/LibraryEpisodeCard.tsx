import type { EpisodeRecord } from '@/core/client/records/episodes';
import { useFormattingLocale } from '@/core/language/LanguageProvider';
import { isPrivateEpisode, isUploadedEpisode, type LibraryEpisode } from '@/core/content/libraryEpisode';
import { useTranslation } from '@/locales/useTranslation';
import type { AppHref } from '@/navigation/routes';
import { formatEpisodeMeta } from '@/ui/dates';
import { EpisodeCard, type EpisodeCardProps } from './EpisodeCard';

/** An episode that was deleted from the service has no number. Its page says what happened. */
const getEpisodeHref = ({ Id, Seq }: EpisodeRecord): AppHref =>
  Seq ? `/episodes/${Seq}` : { pathname: '/episodes/[id]', params: { id: Id, newId: '1' } };

/** Further props replace what follows from the episode, where a list has names of its own. */
type LibraryEpisodeCardProps = { item: LibraryEpisode } & Partial<EpisodeCardProps>;

/** The card of an episode in any list. */
export function LibraryEpisodeCard({ item, ...look }: LibraryEpisodeCardProps) {
  const { t } = useTranslation();
  const locale = useFormattingLocale();
  const { episode, completed, read, starred, playback, processingStatus, processingProgress } = item;
  return (
    <EpisodeCard
      completed={completed}
      description={episode.Description}
      href={getEpisodeHref(episode)}
      imageUrl={episode.EpImg || episode.Img}
      linkType={episode.LinkType}
      meta={formatEpisodeMeta(episode.PublishTime, episode.Duration, locale, t)}
      playback={playback}
      podcastImageUrl={isUploadedEpisode(episode) ? null : episode.Img}
      podcastName={episode.PodName}
      privateEpisode={isPrivateEpisode(episode)}
      processingProgress={processingProgress}
      processingStatus={processingStatus}
      read={read}
      seq={episode.Seq}
      starred={starred}
      title={episode.Title || t('common.untitledEpisode')}
      transcribed={episode.Transcribed}
      uploaded={isUploadedEpisode(episode)}
      {...look}
    />
  );
}
