import { useSyncExternalStore } from 'react';
import { i18n } from './i18n';

type Texts = { t: typeof i18n.t; language: string };

let texts: Texts = { t: i18n.t, language: '' };

/** `t` is a new function for each language, so that everything computed with it is computed again. */
function getTexts(): Texts {
  const { language } = i18n;
  if (texts.language !== language) texts = { t: i18n.getFixedT(language), language };
  return texts;
}

function subscribe(listener: () => void): () => void {
  i18n.on('languageChanged', listener);
  return () => i18n.off('languageChanged', listener);
}

/**
 * Gives the texts in the listener's language. The hook of react-i18next also loads texts from a service and copies its
 * whole state for each component. With it, a podcast page needed about 5 % more work to open.
 */
export const useTranslation = (): Texts => useSyncExternalStore(subscribe, getTexts, getTexts);
