import { changeOutsideCode } from './answerCode';

const PICTURE = /!\[([^[\]]*)\]\(\s*<?(https?:[^\s()<>]+)>?[^()]*\)/gi;
/** "[Ada]: Good morning" looks like the address of a link, which markdown doesn't draw. */
const HIDDEN_TEXT = /^((?:[\s>*+-]|\d+[.)])*)\[(?=[^\]]+\]:(?!\s*<?https?:))/i;

/**
 * An answer may repeat what a stranger has put into a transcript. A picture of another host becomes a link: loading it
 * would tell that host about the conversation. No text is hidden.
 */
export const guardAnswer = (markdown: string, isOwn: (address: string) => boolean): string =>
  changeOutsideCode(markdown, (text) =>
    text
      .replace(HIDDEN_TEXT, '$1\\[')
      .replace(PICTURE, (picture, label: string, address: string) =>
        isOwn(address) ? picture : label.trim() ? `[${label}](${address})` : `<${address}>`,
      ),
  );
