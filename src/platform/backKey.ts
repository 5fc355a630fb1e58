/** On a phone the navigation hears the back key itself. */
export const subscribeBackKey = (_goBack: () => void) => (): void => {};
