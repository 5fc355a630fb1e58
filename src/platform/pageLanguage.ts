/** A phone knows its languages itself. */
export const setPageLanguage = (_language: string): void => {};
