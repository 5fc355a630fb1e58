/** A browser draws what is transparent, and the Tab key goes through it. */
export const unseenStyle = (isUnseen: boolean): object => ({ visibility: isUnseen ? 'hidden' : 'inherit' });
