import type { AskHistoryItem, ChatHistoryMessage, StoredAskAnswer } from '@/core/client/records/ask';

export interface AskState {
  /** Newest first. */
  history: AskHistoryItem[];
  /** Exchanges with single episodes, newest message first. */
  chats: Map<string, ChatHistoryMessage[]>;
}

/** Answers are public: whoever has the link may read them. */
export type StoredAnswers = Map<string, StoredAskAnswer>;
