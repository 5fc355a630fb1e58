import { isRecord } from '../content/readProperty';
import { ApiError } from './apiError';

/**
 * The service answered, but not with what it was asked for: it refused, or left out what it promises. Most refusals come
 * like this, with status 200.
 */
export class RefusalError extends Error {
  override name = 'RefusalError';
  /** The reason, such as "not-connected". */
  readonly code: string | null;
  /** The service's sentence for the listener. */
  readonly text: string | null;
  /** What some refusals add, such as the page that replaces this one. */
  readonly result: unknown;
  /** The answer was empty. It doesn't tell whether the service did what it was asked for. */
  readonly isEmpty: boolean;

  constructor(reply: unknown, options?: ErrorOptions) {
    const { code, text, result } = readReason(reply);
    super(text ?? code ?? 'The service did not answer as promised', options);
    this.code = code;
    this.text = text;
    this.result = result;
    this.isEmpty = reply === null || reply === undefined;
  }
}

function readReason(reply: unknown) {
  const { errorCode, errorMessage, result } = isRecord(reply) ? reply : {};
  return { code: toText(errorCode), text: toText(errorMessage), result };
}

const toText = (value: unknown): string | null => (typeof value === 'string' && value.trim() !== '' ? value : null);

/** The refusal in an error; null for other failures. A few calls also refuse with a status outside 2xx. */
export function readRefusal(error: unknown): RefusalError | null {
  if (error instanceof RefusalError) return error;
  const body = error instanceof ApiError ? error.body : null;
  return isRecord(body) && body.success === false && typeof body.errorCode === 'string' ? new RefusalError(body) : null;
}

/**
 * For `catch`: replaces a refusal of the service by an error with this message. Other failures are thrown unchanged.
 */
export const refusedAs =
  (message: string) =>
  (error: unknown): never => {
    throw error instanceof ApiError || error instanceof RefusalError ? new Error(message, { cause: error }) : error;
  };

/** For `catch`: a refusal without a sentence for the listener gets this one. Other failures are thrown unchanged. */
export const explainedAs =
  (text: string) =>
  (error: unknown): never => {
    throw error instanceof RefusalError ? new Error(error.text ?? text, { cause: error }) : error;
  };
