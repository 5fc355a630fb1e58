import type { LanguageValue } from '@/core/client/records/common';
import type { ReadingLanguage } from '@/features/translation/TranslationSheetContent';
import type { OfflineEpisode } from '@/media-services/offline/offlineRecords';

type Wishes = {
  /** What the listener picked on the page. */
  chosen: ReadingLanguage | null;
  autoTranslation: LanguageValue | 'Disabled';
  translationOnly: boolean;
};

/** Which stored text to show, and which one beside it. A path is null if there is no such text. */
export function pickStoredTexts(
  { textPath, translations }: Pick<OfflineEpisode, 'textPath' | 'translations'>,
  { autoTranslation, chosen, translationOnly }: Wishes,
): { language: ReadingLanguage; path: string | null; besidePath: string | null } {
  const wanted = chosen ?? (autoTranslation === 'Disabled' ? 'Original' : autoTranslation);
  const isWantedStored = wanted !== 'Original' && translations[wanted] !== undefined;
  const [firstStored] = Object.keys(translations) as LanguageValue[];
  const language = isWantedStored ? wanted : textPath !== null ? 'Original' : (firstStored ?? 'Original');
  if (language === 'Original') return { language, path: textPath, besidePath: null };
  const translationPath = translations[language]!;
  if (textPath === null || translationOnly) return { language, path: translationPath, besidePath: null };
  return { language, path: textPath, besidePath: translationPath };
}
