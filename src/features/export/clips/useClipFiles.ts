/*
 * Turns clips into files for sharing: the media of one clip, a Markdown note of one clip, or a
 * Markdown note of a whole episode. The note of a single clip is formatted here from its record,
 * while the one of an episode comes from an API path. When the given clip has audio but no link to
 * it, a query reads the clip again, and both the flags and the share methods work on that fuller
 * record once it is there.
 */
import { api } from '@/core/client/apiClient';
import type { Clip } from '@/core/client/records/clips';
import { formatClipAsMarkdown } from '@/features/cards/share/clipMarkdown';
import { shareAuthenticatedExport, shareGeneratedFile, shareRemoteFile } from '@/features/cards/share/fileSharing';
import { inferMediaFileType, MARKDOWN_UTI } from '@/features/cards/share/mediaFileType';
import { useTranslation } from '@/locales/useTranslation';
import type { PressedPage } from '@/ui/tasks/useAct';

/**
 * Only a missing title falls back to the episode's: an episode titled "Talk" then gives
 * "Talk-clip".
 */
const getFileTitle = ({ episodeTitle, summary }: Clip) => summary?.title ?? `${episodeTitle}-clip`;

/** Hands clips over as files. Lists know a clip without the address of its media, which is then read again. */
export function useClipFiles(given: Clip | null) {
  const { t } = useTranslation();
  // False for a clip without any audio location, since reading it again would bring no link.
  const lacksAddress = given?.audioLocation != null && !given.ossLink;
  // The id 0 just fills the path when there is no clip; the query is disabled then.
  const { data, isFetching } = api.useQuery(
    'get',
    '/api/user/clips/{id}',
    { params: { path: { id: given?.id ?? 0 } } },
    { enabled: lacksAddress },
  );
  // Stays the given clip until the query has data, and also if it fails, so `hasMedia` is false
  // for that time.
  const clip = (lacksAddress && data) || given;

  return {
    hasMedia: Boolean(clip?.ossLink),
    isReadingMedia: lacksAddress && isFetching,

    async shareMedia(page: PressedPage) {
      // Thrown rather than passed over in silence, so that the caller's task can tell the
      // listener.
      if (!clip?.ossLink) throw new Error(t('clipExport.errors.mediaUnavailable'));
      const type = inferMediaFileType(clip.audioLocation, clip.ossLink);
      await shareRemoteFile({ ...type, title: getFileTitle(clip), url: clip.ossLink }, page);
    },

    async shareNote(page: PressedPage) {
      if (!clip) return;
      const type = { extension: 'md', mimeType: 'text/markdown', uti: MARKDOWN_UTI };
      await shareGeneratedFile({ ...type, contents: formatClipAsMarkdown(clip), title: getFileTitle(clip) }, page);
    },
  };
}

/**
 * Names just the episode in its query, not the clips, so what goes into the note is settled by the
 * server.
 */
export const shareNoteOfEpisodeClips = (episodeId: string, episodeTitle: string, page: PressedPage) =>
  shareAuthenticatedExport(
    {
      extension: 'md',
      mimeType: 'application/octet-stream',
      path: '/api/user/clips/by-episode/export/markdown',
      query: { episodeId },
      title: `${episodeTitle}-clips`,
      uti: MARKDOWN_UTI,
    },
    page,
  );
