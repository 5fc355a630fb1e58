import type { LanguageValue } from '@/core/client/records/common';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { useAuth } from '@/core/session/AuthProvider';
import { translationLanguages } from '@/core/settings/translationLanguages';
import { ORIGINAL, type ReadingLanguage } from '@/features/translation/TranslationSheetContent';
import { isTranslationInProgress, useEpisodeTranslations } from '@/features/translation/useEpisodeTranslations';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAct } from '@/ui/tasks/useAct';

/** `progress` in percent. */
export type TranslationUnderWay = { language: LanguageValue; progress: number };

/** In which languages the episode can be exported, and how to ask for others. */
export function useExportLanguages({ Id, Language, Transcribed }: EpisodeRecord) {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const { act } = useAct();
  const signedIn = useAuth().user !== null;
  const translations = useEpisodeTranslations({ enabled: Transcribed === true, episodeId: Id });
  const statuses = translations.data;

  const underWay = translationLanguages.flatMap(({ value }): TranslationUnderWay[] => {
    const status = statuses?.[value];
    if (value === Language || !isTranslationInProgress(status)) return [];
    return [{ language: value, progress: Math.round(status?.progress ?? 0) }];
  });

  return {
    signedIn,
    translations,
    underWay,
    isReady: (language: ReadingLanguage) => language === ORIGINAL || statuses?.[language]?.status === 'done',
    request(language: LanguageValue) {
      if (signedIn) {
        act(`translate ${language}`, () => translations.requestTranslation(language), {
          title: t('translation.failedTitle'),
        });
      } else {
        alert({ title: t('translation.signInTitle'), description: t('translation.signInDescription') });
      }
    },
  };
}

export type ExportLanguages = ReturnType<typeof useExportLanguages>;
