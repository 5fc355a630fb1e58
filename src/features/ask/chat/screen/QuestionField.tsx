import { useState } from 'react';
import { useStore } from 'zustand';
import { NO_INSETS, useWindowSafeAreaInsets } from '@/ui/layout/environment';
import type { Conversation } from '../conversation/createConversation';
import { ChatComposer } from './ChatComposer';

type QuestionFieldProps = {
  conversation: Conversation;
  isKeyboardShown: boolean;
  onAsk: (question: string) => void;
  onHeightChange: (height: number) => void;
};

/** Keeps the text that is being typed, so that only the composer renders with each letter. */
export function QuestionField({ conversation, isKeyboardShown, onAsk, onHeightChange }: QuestionFieldProps) {
  const [text, setText] = useState('');
  const isStreaming = useStore(conversation, ({ running }) => running !== null);
  const { bottom } = useWindowSafeAreaInsets() ?? NO_INSETS;
  return (
    <ChatComposer
      bottomInset={isKeyboardShown ? 0 : bottom}
      onChangeText={setText}
      onHeightChange={onHeightChange}
      onSend={() => {
        setText('');
        onAsk(text);
      }}
      onStop={conversation.stop}
      streaming={isStreaming}
      value={text}
    />
  );
}
