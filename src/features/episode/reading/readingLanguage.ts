import type { LanguageValue } from '@/core/client/records/common';
import type { EpisodeContent, TranslationStatusMap } from '@/core/client/records/episodes';
import type { ReadingLanguage } from '@/features/translation/TranslationSheetContent';

/** A read of a text. One that failed may be tried again later. */
type Read = { data?: EpisodeContent | null; isError: boolean };

/** The language that the account is to read in, as soon as the episode has it. */
export function getAutomaticLanguage(
  autoTranslation: LanguageValue | 'Disabled',
  statuses: TranslationStatusMap | undefined,
): ReadingLanguage {
  const isThere = autoTranslation !== 'Disabled' && statuses?.[autoTranslation]?.status === 'done';
  return isThere ? autoTranslation : 'Original';
}

type TextOptions = {
  /** Not to be shown yet: the listener's own language may be on its way. */
  isHeld: boolean;
  /** The listener may read the episode's own text. */
  isReadable: boolean;
  language: ReadingLanguage;
  original: Read;
  translation: Read;
  translationOnly: boolean;
};

/** What to show of what is there. A text that can't be had leaves its place to the other one. */
export function pickTexts({ isHeld, isReadable, language, original, translation, translationOnly }: TextOptions) {
  const translated = language === 'Original' ? null : translation.data;
  if (!translated)
    return { language: 'Original' as const, text: isHeld ? null : (original.data ?? null), beside: null };
  if (translationOnly || !isReadable || (original.isError && !original.data)) {
    return { language, text: translated, beside: null };
  }
  return { language, text: original.data ?? null, beside: original.data ? translated : null };
}
