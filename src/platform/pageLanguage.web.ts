/** Chinese and Japanese draw many characters each in its own way, and a browser goes by the language of the page. */
export const setPageLanguage = (language: string): void => {
  document.documentElement.lang = language;
};
