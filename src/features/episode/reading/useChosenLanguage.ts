import { useState } from 'react';
import { useAuth } from '@/core/session/AuthProvider';
import type { ReadingLanguage } from '@/features/translation/TranslationSheetContent';

type Choice = { userId: string | null; language: ReadingLanguage };

/** The language that the listener picked on this page. Another account's choice doesn't count. */
export function useChosenLanguage() {
  const userId = useAuth().user?.id ?? null;
  const [choice, setChoice] = useState<Choice | null>(null);
  return {
    chosen: choice?.userId === userId ? choice.language : null,
    choose: (language: ReadingLanguage) => setChoice({ language, userId }),
  };
}
