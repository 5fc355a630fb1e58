import { createStore, type StoreApi } from 'zustand/vanilla';
import type { ChatHistoryMessage } from '@/core/client/records/ask';
import type { StreamEpisodeChat } from '../stream/createChatStream';
import { toChatMessages, toSentMessages, type ChatMessage } from './chatMessage';

type ConversationState = {
  /** What the service has saved, oldest first. Null until it is known. */
  saved: ChatMessage[] | null;
  /** The questions asked here, and their answers. */
  asked: ChatMessage[];
  /** The answer that is being written. Its text is not yet in its message, so that only its bubble renders. */
  running: { id: string; text: string } | null;
};

export const hasMessages = ({ saved, asked }: ConversationState) => asked.length > 0 || Boolean(saved?.length);

type ConversationOptions = {
  episodeId: string;
  stream: StreamEpisodeChat;
  /** What a failed answer says. */
  getFailureText: () => string;
  /** Called when a question has its whole answer. */
  onAnswered: (exchange: { question: string; answer: string }) => void;
  /** Called when a request has ended, however it ended. */
  onSettled: () => void;
  /** Runs a function before the next frame is drawn. */
  beforeFrame?: (draw: () => void) => void;
};

export type Conversation = ReturnType<typeof createConversation>;

/** The chat of one account with one episode, while it is open. */
export function createConversation({
  episodeId,
  stream,
  getFailureText,
  onAnswered,
  onSettled,
  beforeFrame = requestAnimationFrame,
}: ConversationOptions) {
  const store: StoreApi<ConversationState> = createStore(() => ({ saved: null, asked: [], running: null }));
  let request: AbortController | null = null;
  let lastStamp = 0;

  /** If the answer was stopped before its first words, remove its bubble. */
  const finish = (id: string, ending: Partial<ChatMessage> & { content: string }) =>
    store.setState(({ asked }) => ({
      asked:
        ending.content === ''
          ? asked.filter((message) => message.id !== id)
          : asked.map((message) => (message.id === id ? { ...message, ...ending } : message)),
      running: null,
    }));

  /** Pieces may arrive faster than frames are drawn. */
  const createWriter = (id: string) => {
    let text = '';
    let isWaiting = false;
    return {
      write: (piece: string) => {
        text += piece;
        if (isWaiting) return;
        isWaiting = true;
        beforeFrame(() => {
          isWaiting = false;
          if (store.getState().running?.id === id) store.setState({ running: { id, text } });
        });
      },
      getText: () => text,
    };
  };

  const ask = async (question: string, { id, messages }: { id: string; messages: ChatMessage[] }) => {
    const writer = createWriter(id);
    const { signal } = (request = new AbortController());
    try {
      await stream({
        episodeId,
        messages: toSentMessages(messages),
        sessionId: `chat-${episodeId}`,
        signal,
        onText: writer.write,
      });
      finish(id, { content: writer.getText() });
      onAnswered({ question, answer: writer.getText() });
    } catch (error) {
      const content = writer.getText();
      const hasNothing = !signal.aborted && content.trim() === '';
      finish(
        id,
        hasNothing ? { content: getFailureText(), failed: true, retryPrompt: question } : { content, unfinished: true },
      );
      if (!signal.aborted) throw error;
    } finally {
      onSettled();
    }
  };

  /** Both bubbles of an exchange have the same stamp. */
  const createStamp = () => (lastStamp = Math.max(Date.now(), lastStamp + 1));
  const stop = () => request?.abort();

  return {
    getState: store.getState,
    subscribe: store.subscribe,
    getInitialState: store.getInitialState,
    stop,

    /** Takes over the saved messages, also if they come after the first question. Later reads add nothing then. */
    showSaved: (history: readonly ChatHistoryMessage[] | null) =>
      store.setState(({ saved, asked }) =>
        saved && asked.length > 0 ? {} : { saved: withoutAsked(toChatMessages(history ?? []), asked) },
      ),

    /** Rejects if the answer fails. Does nothing without a question, or while another answer is being written. */
    send: async (text: string) => {
      const question = text.trim();
      const { saved, asked, running } = store.getState();
      if (question === '' || running) return;
      const stamp = createStamp();
      const id = `assistant-${stamp}`;
      const bubble: ChatMessage = { id: `user-${stamp}`, role: 'user', content: question };
      store.setState({
        asked: [...asked, bubble, { id, role: 'assistant', content: '' }],
        running: { id, text: '' },
      });
      await ask(question, { id, messages: [...(saved ?? []), ...asked, bubble] });
    },

    /** Asks the question of a failed answer again. The new answer takes the place of the failed one. */
    retry: async (failedId: string) => {
      const { saved, asked, running } = store.getState();
      const place = asked.findIndex((message) => message.id === failedId);
      const question = asked[place]?.retryPrompt;
      if (!question || running) return;
      const id = `assistant-${createStamp()}`;
      store.setState({
        asked: asked.map((message, index) => (index === place ? { id, role: 'assistant', content: '' } : message)),
        running: { id, text: '' },
      });
      await ask(question, { id, messages: [...(saved ?? []), ...asked.slice(0, place)] });
    },

    /** Removes all messages once the service has deleted them. If that fails, they stay. */
    clear: async (deleteSaved: () => Promise<unknown>) => {
      stop();
      const cleared = new Set(store.getState().asked.map(({ id }) => id));
      await deleteSaved();
      store.setState(({ asked }) => ({ saved: [], asked: asked.filter(({ id }) => !cleared.has(id)) }));
    },
  };
}

/** The service may have saved the first questions of this screen by the time that it answers. They are shown once. */
function withoutAsked(saved: ChatMessage[], asked: ChatMessage[]): ChatMessage[] {
  const getQuestions = (messages: ChatMessage[]) => messages.filter(({ role }) => role === 'user');
  const questions = getQuestions(asked).map(({ content }) => content);
  const start = saved.map(({ content, role }) => (role === 'user' ? content : null)).lastIndexOf(questions[0]!);
  const isOfThisScreen =
    start >= 0 && getQuestions(saved.slice(start)).every((one, at) => one.content === questions[at]);
  return isOfThisScreen ? saved.slice(0, start) : saved;
}
