/** On a phone the navigation library handles the back key. */
export const subscribeBackKey = (_goBack: () => void) => (): void => {};
