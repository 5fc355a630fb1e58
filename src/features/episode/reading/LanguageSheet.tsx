import { useTranslation } from 'react-i18next';
import LanguagesIcon from 'lucide-react-native/icons/languages';
import type { EpisodeDetail } from '@/core/client/records/episodes';
import { useAuth } from '@/core/session/AuthProvider';
import { useSettings } from '@/core/settings/SettingsProvider';
import { DetailSheet } from '@/features/cards/detail/DetailSheet';
import {
  ORIGINAL,
  TranslationSheetContent,
  type ReadingLanguage,
} from '@/features/translation/TranslationSheetContent';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAttempt } from '@/ui/dialogs/useAttempt';
import { ExportIconBadge } from '@/ui/rows/ExportCard';
import type { EpisodeReadingState } from './useEpisodeReading';

export type LanguageSheetProps = {
  detail: EpisodeDetail;
  isOpen: boolean;
  languages: Pick<EpisodeReadingState, 'choose' | 'isReadable' | 'language' | 'translations'>;
  onClose: () => void;
};

/** Where the listener chooses in which language to read the episode, and asks for others. */
export function LanguageSheet({ detail, isOpen, languages, onClose }: LanguageSheetProps) {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const attempt = useAttempt();
  const signedIn = useAuth().user !== null;
  const { setTranslationOnly, synced, translationOnly } = useSettings();
  const { choose, isReadable, language, translations } = languages;
  const askToSignIn = () =>
    alert({ title: t('translation.signInTitle'), description: t('translation.signInDescription') });

  const activate = (wanted: ReadingLanguage) => {
    if (wanted !== ORIGINAL) {
      if (translations.data?.[wanted]?.status !== 'done') return;
      if (detail.states.state === 'not-login') {
        askToSignIn();
        return;
      }
    }
    choose(wanted);
    onClose();
  };

  return (
    <DetailSheet
      leading={<ExportIconBadge icon={LanguagesIcon} size={18} />}
      onClose={onClose}
      open={isOpen}
      title={t('translation.title')}
    >
      <TranslationSheetContent
        activeLanguage={language}
        episodeLanguage={detail.episode.Language}
        onActivate={activate}
        onRequest={(wanted) => {
          if (!signedIn) askToSignIn();
          else void attempt(() => translations.requestTranslation(wanted), { title: t('translation.failedTitle') });
        }}
        onTranslationOnlyChange={
          isReadable
            ? (isOnly) => void attempt(() => setTranslationOnly(isOnly), { fallback: t('common.serviceUnreachable') })
            : undefined
        }
        requestingLanguage={translations.requestingLanguage}
        signedIn={signedIn}
        statuses={translations.data}
        translationOnly={translationOnly}
        translationOnlyDisabled={!synced || !signedIn}
      />
    </DetailSheet>
  );
}
