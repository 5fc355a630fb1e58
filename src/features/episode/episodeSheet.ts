import type { ProcessExportRequest } from '@/features/export/process/processExportRequest';
import type { FeedbackRequest } from '@/features/feedback/feedbackForm';
import type { QuoteShareRequest } from './quote/QuoteShareSheet';

/** What stands open over an episode's page. */
export type EpisodeSheet =
  | { kind: 'download' }
  | { kind: 'feedback'; request: FeedbackRequest }
  | { kind: 'language' }
  | { kind: 'lists'; itemId: string | number; type: 'Episodes' | 'Clips' }
  | { kind: 'quote'; request: QuoteShareRequest }
  | { kind: 'export' }
  | { kind: 'allClipsExport' }
  | { kind: 'processExport'; mode: ProcessExportRequest['mode'] };
