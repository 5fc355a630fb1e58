import { Fragment, type ReactNode } from 'react';

/** After "://" and after each slash that follows. */
const BREAKS = /(?<=https?:\/\/(?:\S*\/)?)(?=\w)/;

/** A browser would tear them between any two letters. Unlike an invisible letter, `wbr` isn't copied with the text. */
export function breakAddresses(text: string): ReactNode {
  const parts = text.includes('://') ? text.split(BREAKS) : [text];
  if (parts.length === 1) return text;
  return parts.map((part, index) => (
    <Fragment key={index}>
      {index > 0 && <wbr />}
      {part}
    </Fragment>
  ));
}
