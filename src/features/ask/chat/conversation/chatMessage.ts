import type { ChatRequest } from '@/core/client/paths/ask';
import type { ChatHistoryMessage } from '@/core/client/records/ask';

/** One bubble of a conversation. */
export type ChatMessage = {
  id: string;
  role: 'user' | 'assistant';
  /** A question, or the markdown of an answer. */
  content: string;
  /** The answer failed before any text arrived. `content` then says so. */
  failed?: boolean;
  /** The answer was stopped, or broke off, within its text. */
  unfinished?: boolean;
  /** The question to send again. */
  retryPrompt?: string;
};

/** The service gives the newest message first. */
export const toChatMessages = (history: readonly ChatHistoryMessage[]): ChatMessage[] =>
  history
    .map(({ id, role, content }): ChatMessage => ({
      id: `history-${id}`,
      role: role === 'user' ? 'user' : 'assistant',
      content,
    }))
    .reverse();

/** What the service is told of the conversation so far. */
export const toSentMessages = (messages: readonly ChatMessage[]): ChatRequest['messages'] =>
  messages.filter(({ content, failed }) => !failed && content !== '').map(({ content, role }) => ({ content, role }));
