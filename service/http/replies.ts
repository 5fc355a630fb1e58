import type { ReplyEnvelope } from '@/core/client/records/common';

/** A handler throws this to fail the call with a status and a body. A string is sent as plain text. */
export class Failure extends Error {
  constructor(
    readonly status: number,
    readonly body: unknown = { message: 'This is not possible.' },
  ) {
    super(`Status ${status}`);
  }
}

/** A file that can be requested in parts. */
export interface FileReply {
  type: string;
  size: number;
  read(start: number, end: number): Uint8Array | Promise<Uint8Array>;
}

/** Text that is sent piece by piece. */
export interface StreamReply {
  type: string;
  pieces: AsyncIterable<Uint8Array>;
}

export const fileOf = (type: string, bytes: Uint8Array): FileReply => ({
  type,
  size: bytes.length,
  read: (start, end) => bytes.subarray(start, end),
});

export const textFile = (type: string, text: string) => fileOf(type, Buffer.from(text));

export const accept = <Result>(result?: Result): ReplyEnvelope<Result> => ({ success: true, result });

/** A refusal in an envelope: status 200, `success` false. */
export const refuse = (errorCode: string, errorMessage?: string, result?: unknown): ReplyEnvelope<never> => ({
  success: false,
  errorCode,
  errorMessage,
  ...(result === undefined ? {} : { result: result as never }),
});
