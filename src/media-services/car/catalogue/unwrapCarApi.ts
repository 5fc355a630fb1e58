/*
 * Gives a failed service call one of the car's failure codes and keeps the first error as the
 * cause, which loadCarClipIds looks into.
 */
import { ApiError } from '@/core/client/apiError';
import { RefusalError } from '@/core/client/refusal';
import { CarCatalogError, type CarFailureCode } from '../carFailure';

/** Turns the failure of a call into a `CarCatalogError`. */
export async function unwrapCarApi<Reply>(call: Promise<Reply>): Promise<Reply> {
  try {
    // Without the await, a rejection would leave this function without passing through the catch.
    return await call;
  } catch (cause) {
    throw new CarCatalogError(getFailureCode(cause), { cause });
  }
}

/**
 * A 404 gives 'unavailable', while a 500 or an error that isn't an ApiError gives 'network'.
 */
function getFailureCode(error: unknown): CarFailureCode {
  if (error instanceof RefusalError) return 'unavailable';
  if (!(error instanceof ApiError)) return 'network';
  if (error.status === 401) return 'sign-in';
  return [403, 404, 410].includes(error.status) ? 'unavailable' : 'network';
}
