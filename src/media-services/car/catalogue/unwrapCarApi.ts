import { ApiError } from '@/core/client/apiError';
import { CarCatalogError, type CarFailureCode } from '../carFailure';

/** Gives the data of a call. Turns its failure into a `CarCatalogError`. */
export async function unwrapCarApi<Data>(call: Promise<{ data: Data }>): Promise<Data> {
  try {
    return (await call).data;
  } catch (cause) {
    throw new CarCatalogError(getFailureCode(cause), { cause });
  }
}

function getFailureCode(error: unknown): CarFailureCode {
  if (!(error instanceof ApiError)) return 'network';
  if (error.status === 401) return 'sign-in';
  return [403, 404, 410].includes(error.status) ? 'unavailable' : 'network';
}
