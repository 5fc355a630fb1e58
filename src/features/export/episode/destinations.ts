import FileTextIcon from 'lucide-react-native/icons/file-text';
import {
  LogseqIcon,
  MarkdownIcon,
  NotionIcon,
  ObsidianIcon,
  PdfIcon,
  ReadwiseIcon,
  XmindIcon,
} from '@/features/cards/brands/ExportBrandIcons';
import type { AppIcon } from '@/ui/icon';

export const episodeServices = ['notion', 'readwise', 'obsidian'] as const;
export const episodeFileDestinations = ['logseq', 'markdown', 'pdf', 'srt', 'xmind'] as const;
/** Services and kinds of files. Obsidian is both: without its plugin it gets a file. */
export type EpisodeExportDestination = (typeof episodeServices)[number] | (typeof episodeFileDestinations)[number];

export const destinationIcons: Record<EpisodeExportDestination, AppIcon> = {
  logseq: LogseqIcon,
  markdown: MarkdownIcon,
  notion: NotionIcon,
  obsidian: ObsidianIcon,
  pdf: PdfIcon,
  readwise: ReadwiseIcon,
  srt: FileTextIcon,
  xmind: XmindIcon,
};

/** Logseq and Obsidian take the whole episode as a note, or its mind map. */
export const hasExportType = (destination: EpisodeExportDestination): destination is 'logseq' | 'obsidian' =>
  destination === 'logseq' || destination === 'obsidian';
