import { ApiError } from './apiError';

/** For `catch`: puts a refusal of the service into the words of what failed; any other failure passes as it is. */
export const refusedAs =
  (message: string) =>
  (error: unknown): never => {
    throw error instanceof ApiError ? new Error(message, { cause: error }) : error;
  };
