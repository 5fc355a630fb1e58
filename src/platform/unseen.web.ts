/** Otherwise the browser draws transparent views, and the Tab key reaches them. */
export const unseenStyle = (isUnseen: boolean): object => ({ visibility: isUnseen ? 'hidden' : 'inherit' });
