import type { Clip } from '@/core/client/records/clips';
import type { EpisodeDetail } from '@/core/client/records/episodes';
import { readStringProperty } from '@/core/content/readProperty';
import { useAuth } from '@/core/session/AuthProvider';
import { FeedbackSheet } from '@/features/feedback/FeedbackSheet';
import { AddToListModal } from '@/features/lists/AddToListModal';
import { EpisodeExportSheets } from './EpisodeExportSheets';
import { DownloadEpisodeModal } from './download/DownloadEpisodeModal';
import type { EpisodeSheet } from './episodeSheet';
import { QuoteShareSheet } from './quote/QuoteShareSheet';
import { LanguageSheet, type LanguageSheetProps } from './reading/LanguageSheet';

type EpisodeSheetsProps = {
  detail: EpisodeDetail;
  sheet: EpisodeSheet | null;
  languages: LanguageSheetProps['languages'];
  readyClips: readonly Clip[];
  onClose: () => void;
};

/** The one sheet that stands open over the page, if any. */
export function EpisodeSheets({ detail, sheet, languages, readyClips, onClose }: EpisodeSheetsProps) {
  const signedIn = useAuth().user !== null;
  const { episode, states } = detail;
  return (
    <>
      {sheet?.kind === 'download' && (
        <DownloadEpisodeModal
          episode={episode}
          onClose={onClose}
          transcriptToken={readStringProperty(states.extra, 'transcriptToken')}
        />
      )}
      {sheet?.kind === 'feedback' && <FeedbackSheet onClose={onClose} request={sheet.request} />}
      {sheet?.kind === 'lists' && <AddToListModal itemId={sheet.itemId} onClose={onClose} type={sheet.type} />}
      {sheet?.kind === 'quote' && (
        <QuoteShareSheet episode={episode} onClose={onClose} request={sheet.request} signedIn={signedIn} />
      )}
      <EpisodeExportSheets
        episode={episode}
        language={languages.language}
        onClose={onClose}
        readyClips={readyClips}
        sheet={sheet}
      />
      <LanguageSheet detail={detail} isOpen={sheet?.kind === 'language'} languages={languages} onClose={onClose} />
    </>
  );
}
