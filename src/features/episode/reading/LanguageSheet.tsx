/*
 * Connects the translation sheet to the reading state of an episode. Choosing a language that is
 * ready switches the reading and closes the sheet; asking for another starts a request and leaves
 * the sheet open. Either can end in a prompt to sign in, but choosing goes by the state of the
 * episode and asking by the session.
 */
import type { EpisodeDetail } from '@/core/client/records/episodes';
import { useAuth } from '@/core/session/AuthProvider';
import { TranslationSheet } from '@/features/translation/TranslationSheet';
import { ORIGINAL, type ReadingLanguage } from '@/features/translation/TranslationSheetContent';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAct } from '@/ui/tasks/useAct';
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
  const { act } = useAct<ReadingLanguage>();
  const signedIn = useAuth().user !== null;
  const { choose, isReadable, language, translations } = languages;
  const askToSignIn = () =>
    alert({ title: t('translation.signInTitle'), description: t('translation.signInDescription') });

  const activate = (wanted: ReadingLanguage) => {
    // The original skips both checks, so the listener can always go back to it.
    if (wanted !== ORIGINAL) {
      // While the statuses are not loaded, or the translation is not done, a press changes nothing
      // and the sheet stays open.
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
    <TranslationSheet
      activeLanguage={language}
      canHideOriginal={isReadable}
      episodeLanguage={detail.episode.Language}
      isOpen={isOpen}
      onActivate={activate}
      onClose={onClose}
      onRequest={(wanted) => {
        // The language serves as the name of the task, so requests for two languages are separate
        // tasks.
        if (!signedIn) askToSignIn();
        else act(wanted, () => translations.requestTranslation(wanted), { title: t('translation.failedTitle') });
      }}
      read={translations}
      requestingLanguage={translations.requestingLanguage}
      signedIn={signedIn}
      statuses={translations.data}
    />
  );
}
