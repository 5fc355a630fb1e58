import { useState } from 'react';
import { countAskQuestionCharacters, isAskQuestionTooLong } from '../model/askQuestion';

export type QuestionDraft = ReturnType<typeof useQuestionDraft>;

/** A question that the listener is typing. */
export function useQuestionDraft() {
  const [text, setText] = useState('');
  const [isFocused, setFocused] = useState(false);
  const question = text.trim();
  const isTooLong = isAskQuestionTooLong(question);
  return {
    text,
    setText,
    isFocused,
    isTooLong,
    length: countAskQuestionCharacters(question),
    canBeSent: question !== '' && !isTooLong,
    fieldProps: {
      onBlur: () => setFocused(false),
      onChangeText: setText,
      onFocus: () => setFocused(true),
      value: text,
    },
  };
}
