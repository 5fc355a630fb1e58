/*
 * Describes two kinds of question: one to the library, which gives a complete answer that can be
 * fetched again by its hash, and a chat about one episode, whose answer is a stream. Histories of
 * both are read as lists. The stream and the deletion of a chat have no reader in askReplies.
 */
import type { Ack, Call, None, Page, Send, Stream } from '../call';
import {
  askAnswerResult,
  askHistoryItem,
  chatHistoryMessage,
  storedAskAnswer,
  type AskAnswerResult,
  type AskHistoryItem,
  type ChatHistoryMessage,
  type StoredAskAnswer,
} from '../records/ask';
import type { ReplyEnvelope } from '../records/common';
import type { Replies } from '../replies';
import { ifAny, list } from '../shapes';

/**
 * The keyword may be null but not missing, so a caller without one has to pass null.
 */
type AskHistoryPage = Page & { keyword: string | null };
export type ChatRequest = {
  episodeId: string;
  messages: { content: string; role: 'user' | 'assistant' }[];
  modelId: 'sonivex-chat';
  sessionId: string;
};

/** Questions to the whole library, and the chat with one episode. */
export interface AskPaths {
  '/api/ai/answer': {
    post: Send<None, { question: string; related: boolean }, ReplyEnvelope<AskAnswerResult>>;
    /**
     * Null means that no answer is stored under this hash, hence ifAny in the reader.
     */
    get: Call<{ query: { hash: string } }, StoredAskAnswer | null>;
  };
  '/api/user/ask-history/inf': { get: Call<{ query: AskHistoryPage }, AskHistoryItem[]> };

  '/api/ai/chat': { post: Stream<ChatRequest> };
  '/api/ai/chat/messages': {
    get: Call<{ query: Page & { episodeId: string } }, ChatHistoryMessage[]>;
    delete: Call<{ query: { episodeId: string } }, Ack>;
  };
}

export const askReplies: Replies<AskPaths> = {
  '/api/ai/answer': { post: { result: askAnswerResult }, get: ifAny(storedAskAnswer) },
  '/api/user/ask-history/inf': { get: list(askHistoryItem) },
  '/api/ai/chat/messages': { get: list(chatHistoryMessage) },
};
