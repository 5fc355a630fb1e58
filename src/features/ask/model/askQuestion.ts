/** The longest question that the service takes. */
export const ASK_QUESTION_MAX_LENGTH = 200;

/** Counts as the service does: an emoji of one code point is one character. */
export const countAskQuestionCharacters = (text: string): number => [...text].length;

export const isAskQuestionTooLong = (question: string): boolean =>
  countAskQuestionCharacters(question) > ASK_QUESTION_MAX_LENGTH;
