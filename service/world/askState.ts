import type { AskHistoryItem, ChatHistoryMessage, StoredAskAnswer } from '@/core/client/records/ask';

export interface AskState {
  /** Newest first. */
  history: AskHistoryItem[];
  /** Chats about single episodes, newest message first. */
  chats: Map<string, ChatHistoryMessage[]>;
}

/** Anybody who has the link may read an answer. */
export type StoredAnswers = Map<string, StoredAskAnswer>;
