/** Only browsers need this. */
export const setPageLanguage = (_language: string): void => {};
