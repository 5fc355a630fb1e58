import type { ProcessExportRequest } from '@/features/export/process/processExportRequest';
import type { QuoteShareRequest } from './quote/QuoteShareSheet';

/** What stands open over an episode's page. */
export type EpisodeSheet =
  | { kind: 'download' }
  | { kind: 'language' }
  | { kind: 'lists'; itemId: string | number; type: 'Episodes' | 'Clips' }
  | { kind: 'quote'; request: QuoteShareRequest }
  | { kind: 'export' }
  | { kind: 'allClipsExport' }
  | { kind: 'processExport'; mode: ProcessExportRequest['mode'] };
