import { ApiError } from '@/core/client/apiError';

/** Gives a refused call words that say what could not be done; the reply stands in the cause. */
export async function withRefusalMessage<Reply>(message: string, call: Promise<Reply>): Promise<Reply> {
  try {
    return await call;
  } catch (error) {
    throw error instanceof ApiError ? new Error(message, { cause: error }) : error;
  }
}
