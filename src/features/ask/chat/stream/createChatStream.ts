import type { ChatRequest } from '@/core/client/paths/ask';
import type { ReadAccess } from '@/core/session/createAccessReader';
import { parseDataStreamBuffer } from './dataStream';

export type ChatStreamOptions = Pick<ChatRequest, 'episodeId' | 'messages' | 'sessionId'> & {
  signal?: AbortSignal;
  /** Called with each piece of the answer while the reply is arriving. */
  onText: (piece: string) => void;
};

/** Sends one question. Resolves when the answer is complete, and rejects with a message otherwise. */
export type StreamEpisodeChat = (options: ChatStreamOptions) => Promise<void>;

type ChatReply = Pick<Response, 'ok' | 'status' | 'body' | 'text'>;

export type ChatService = {
  apiUrl: string;
  /** Must give the body while it is arriving. */
  fetch: (url: string, init: RequestInit) => Promise<ChatReply>;
  isAuthConfigured: () => boolean;
  readAccess: ReadAccess;
};

/**
 * The chat is a plain request beside the service client: that one waits for whole replies, and ends them after a time.
 */
export function createChatStream(service: ChatService): StreamEpisodeChat {
  return async (options) => {
    const reply = await authenticatedChatFetch(service, options);
    if (!reply.ok) throw new Error(await readResponseError(reply));
    if (!reply.body) throw new Error('The chat response did not include a stream');
    await readAnswer(reply.body.getReader(), options.onText);
  };
}

/** If the token is refused, sends the request once more with a renewed one. */
async function authenticatedChatFetch(service: ChatService, options: ChatStreamOptions): Promise<ChatReply> {
  if (!service.isAuthConfigured()) throw new Error('Authentication is not configured');
  const access = await service.readAccess();
  if (!access) throw new Error('Sign in to chat with an episode');
  const reply = await sendChatRequest(service, options, access.token);
  if (reply.status !== 401) return reply;
  const latest = await service.readAccess(access);
  // If another account has signed in meanwhile, the question must not be sent in its name.
  const isRenewed = latest && latest.token !== access.token && latest.userId === access.userId;
  return isRenewed ? sendChatRequest(service, options, latest.token) : reply;
}

function sendChatRequest(
  { apiUrl, fetch }: ChatService,
  { episodeId, messages, sessionId, signal }: ChatStreamOptions,
  token: string,
) {
  const body: ChatRequest = { episodeId, messages, modelId: 'sonivex-chat', sessionId };
  return fetch(`${apiUrl}/api/ai/chat`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${token}`, 'Content-Type': 'application/json' },
    credentials: 'omit',
    signal,
    body: JSON.stringify(body),
  });
}

async function readResponseError(reply: ChatReply): Promise<string> {
  const text = await reply.text();
  try {
    const { error } = JSON.parse(text) ?? {};
    if (typeof error === 'string') return error;
  } catch {
    // No JSON: the text itself is the message.
  }
  return text.trim() || `Chat failed with status ${reply.status}`;
}

async function readAnswer(reader: ReadableStreamDefaultReader<Uint8Array>, onText: (piece: string) => void) {
  const decoder = new TextDecoder();
  let remainder = '';
  let hasText = false;
  const read = (text: string, { isFinal } = { isFinal: false }) => {
    const parsed = parseDataStreamBuffer(remainder + text, isFinal);
    remainder = parsed.remainder;
    for (const { type, value } of parsed.events) {
      if (type === 'error') throw new Error(value);
      hasText ||= value.trim() !== '';
      onText(value);
    }
  };
  try {
    for (let chunk = await reader.read(); !chunk.done; chunk = await reader.read()) {
      read(decoder.decode(chunk.value, { stream: true }));
    }
    read(decoder.decode(), { isFinal: true });
  } finally {
    // Ends the request after an error line. Otherwise it has ended already.
    reader.cancel().catch(() => {});
  }
  if (!hasText) throw new Error('The chat response held no text');
}
