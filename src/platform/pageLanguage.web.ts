/**
 * A browser takes the form of Chinese and Japanese characters from the language of the page. It breaks Korean inside
 * words unless told otherwise.
 */
export const setPageLanguage = (language: string): void => {
  const { documentElement } = document;
  documentElement.lang = language;
  documentElement.style.wordBreak = language === 'ko' ? 'keep-all' : '';
};
