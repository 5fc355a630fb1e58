import type { LanguageValue } from '@/core/client/records/common';
import { shareAuthenticatedExport } from '@/features/cards/share/fileSharing';
import { MARKDOWN_UTI, type FileType } from '@/features/cards/share/mediaFileType';
import type { PressedPage } from '@/ui/tasks/useAct';
import type { EpisodeFileExportOptions, ExportType } from '../options/exportOptions';
import { hasExportType, type EpisodeExportDestination } from './destinations';

export type EpisodeFileExportKind = keyof EpisodeFileExportOptions | 'obsidian-mindmap' | 'logseq-mindmap';

const note: FileType = { extension: 'md', mimeType: 'application/octet-stream', uti: MARKDOWN_UTI };

const files: Record<EpisodeFileExportKind, FileType & { path: string; suffix?: string }> = {
  markdown: { ...note, mimeType: 'text/plain', path: '/api/user/send/markdown' },
  pdf: { extension: 'pdf', mimeType: 'application/pdf', uti: 'com.adobe.pdf', path: '/api/user/send/pdf' },
  srt: { extension: 'srt', mimeType: 'text/plain', uti: 'public.plain-text', path: '/api/user/send/srt' },
  obsidian: { ...note, path: '/api/user/send/obsidian', suffix: '-obsidian' },
  'obsidian-mindmap': { ...note, path: '/api/user/send/obsidian/mindmap', suffix: '-obsidian-mindmap' },
  logseq: { ...note, path: '/api/user/send/logseq', suffix: '-logseq' },
  'logseq-mindmap': { ...note, path: '/api/user/send/logseq/mindmap', suffix: '-logseq-mindmap' },
  xmind: {
    extension: 'xmind',
    mimeType: 'application/octet-stream',
    uti: 'public.data',
    path: '/api/episodes/{episodeId}/mindmap',
    suffix: '-mindmap',
  },
};

export function getFileKind(
  destination: Exclude<EpisodeExportDestination, 'notion' | 'readwise'>,
  exportType: ExportType,
): EpisodeFileExportKind {
  return hasExportType(destination) && exportType === 'mindmap' ? `${destination}-mindmap` : destination;
}

type EpisodeFileRequest = {
  episodeId: string;
  title: string;
  /** Null for the episode's own language. */
  translation: LanguageValue | null;
  mixWithOriginLanguage: boolean;
  mixOutlines: boolean;
  translationFirst: boolean;
};

/** Has the service make a file of the episode, and hands it to the share sheet. */
export async function shareEpisodeFile(
  kind: EpisodeFileExportKind,
  { title, ...request }: EpisodeFileRequest,
  page: PressedPage,
) {
  const { path, suffix = '', ...type } = files[kind];
  await shareAuthenticatedExport(
    {
      ...type,
      path: path.replace('{episodeId}', encodeURIComponent(request.episodeId)),
      query: getQuery(kind, request),
      title: `${title}${suffix}`,
    },
    page,
  );
}

function getQuery(kind: EpisodeFileExportKind, request: Omit<EpisodeFileRequest, 'title'>) {
  const { episodeId, mixOutlines, mixWithOriginLanguage, translation, translationFirst } = request;
  switch (kind) {
    case 'srt':
      return { episodeId, mixWithOriginLanguage, translation, translationFirst };
    case 'xmind':
      return { mixWithOriginLanguage, translation };
    case 'obsidian-mindmap':
    case 'logseq-mindmap':
      return { episodeId, translation };
    default:
      return { episodeId, mixOutlines, mixWithOriginLanguage, translation };
  }
}
