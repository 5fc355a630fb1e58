import { z } from 'zod';
import type { ExportTaskOptions } from '@/core/client/paths/exports';
import { onFirstUse } from '@/core/onFirstUse';
import { createDevicePreference, createReadyDevicePreference } from '@/core/preferences/devicePreference';

/** Matters only while a translation is exported: the original text then stands beside it. */
type Bilingual = { mixWithOriginLanguage: boolean };
/** The transcript is laid out under the episode's outline, not as one continuous text. */
type Layout = { mixOutlines: boolean };
type DocumentOptions = Bilingual & Layout;

/** What the listener last chose for each kind of file. */
export type EpisodeFileExportOptions = {
  markdown: DocumentOptions;
  pdf: DocumentOptions;
  obsidian: DocumentOptions;
  logseq: DocumentOptions;
  srt: Bilingual & { translationFirst: boolean };
  xmind: Bilingual;
};

export type NotionOptions = DocumentOptions & { transcripts: boolean; mindmap: boolean };
export type ReaderOptions = DocumentOptions & {
  mindmap: boolean;
  shownotes: boolean;
  location: 'new' | 'later' | 'archive';
};
export type ExportType = 'document' | 'mindmap';

/** What the listener last chose for each service. `target` and `obsidian` belong to the exports that wait for AI. */
export type EpisodeServiceExportOptions = {
  target: 'notion' | 'reader' | 'obsidian';
  notion: NotionOptions;
  reader: ReaderOptions;
  obsidian: Layout & { exportType: ExportType };
};

const document: DocumentOptions = { mixWithOriginLanguage: false, mixOutlines: true };
export const defaultEpisodeFileExportOptions: EpisodeFileExportOptions = {
  markdown: document,
  pdf: document,
  obsidian: document,
  logseq: document,
  srt: { mixWithOriginLanguage: false, translationFirst: false },
  xmind: { mixWithOriginLanguage: false },
};

export const defaultEpisodeServiceExportOptions: EpisodeServiceExportOptions = {
  target: 'notion',
  notion: { transcripts: true, mindmap: false, mixOutlines: false, mixWithOriginLanguage: false },
  reader: { mindmap: false, mixOutlines: true, shownotes: false, mixWithOriginLanguage: false, location: 'archive' },
  obsidian: { exportType: 'document', mixOutlines: true },
};

/** Groups and fields that an older app did not store yet take their defaults. */
export const fileOptionsSchema: z.ZodType<EpisodeFileExportOptions> = onFirstUse(() => {
  const off = z.boolean().default(false);
  const documentGroup = z.object({ mixWithOriginLanguage: off, mixOutlines: z.boolean().default(true) }).prefault({});
  return z.object({
    markdown: documentGroup,
    pdf: documentGroup,
    obsidian: documentGroup,
    logseq: documentGroup,
    srt: z.object({ mixWithOriginLanguage: off, translationFirst: off }).prefault({}),
    xmind: z.object({ mixWithOriginLanguage: off }).prefault({}),
  });
});

export const serviceOptionsSchema: z.ZodType<EpisodeServiceExportOptions> = onFirstUse(() => {
  const choice = z.boolean();
  const mixWithOriginLanguage = z.boolean().default(false);
  return z.object({
    target: z.enum(['notion', 'reader', 'obsidian']),
    notion: z.object({ transcripts: choice, mindmap: choice, mixOutlines: choice, mixWithOriginLanguage }),
    reader: z.object({
      mindmap: choice,
      mixOutlines: choice,
      shownotes: choice,
      mixWithOriginLanguage,
      location: z.enum(['new', 'later', 'archive']),
    }),
    obsidian: z
      .object({
        exportType: z.enum(['document', 'mindmap']).default('document'),
        mixOutlines: z.boolean().default(true),
      })
      .prefault({}),
  });
});

export const useEpisodeFileExportOptions = createDevicePreference(
  'export.episodeFileOptions',
  fileOptionsSchema,
  defaultEpisodeFileExportOptions,
);

export const useEpisodeServiceExportOptions = createReadyDevicePreference(
  'export.episodeServiceOptions',
  serviceOptionsSchema,
  defaultEpisodeServiceExportOptions,
);

/** For `update`: replaces the given fields of one group, and leaves the rest. */
export const changeGroup =
  <Options, Group extends keyof Options>(group: Group, fields: Partial<Options[Group]>) =>
  (current: Options): Options => ({ ...current, [group]: { ...current[group], ...fields } });

/** What the service is told about an export that it runs by itself. That is always in the episode's own language. */
export function toEpisodeExportTaskOptions({
  notion,
  obsidian,
  reader,
  target,
}: EpisodeServiceExportOptions): ExportTaskOptions {
  switch (target) {
    case 'notion': {
      const { mindmap, mixOutlines, transcripts } = notion;
      return { target, transcripts, mindmap, mixOutlines: transcripts && mixOutlines };
    }
    case 'obsidian': {
      const { exportType, mixOutlines } = obsidian;
      return { target, exportType, mixOutlines: exportType === 'document' && mixOutlines };
    }
    default: {
      const { location, mindmap, mixOutlines, shownotes } = reader;
      return { target: 'reader', mindmap, mixOutlines, shownotes, location };
    }
  }
}
