/*
 * Requests an episode's waveform as raw bytes and hands the whole reply to parseReferenceSample,
 * so a caller gets a parsed sample, null or a thrown error.
 */
import { authenticatedFetch } from '@/core/client/apiClient';
import { ApiError } from '@/core/client/apiError';
import { runtimeConfig } from '@/core/runtimeConfig';
import { parseReferenceSample, type ReferenceSample } from './referenceSample';

/** The service's waveform of an episode; null when it keeps none. */
export async function loadStoredV1Sample(episodeId: string, signal: AbortSignal): Promise<ReferenceSample | null> {
  const query = new URLSearchParams({ id: episodeId, v: 'v1' });
  const request = new Request(`${runtimeConfig.apiRequestUrl}/api/audio/samples-v2?${query}`, {
    headers: { Accept: 'application/octet-stream' },
    signal,
  });
  try {
    const response = await authenticatedFetch(request);
    return parseReferenceSample(new Uint8Array(await response.arrayBuffer()));
  } catch (error) {
    // Only a 404 becomes null. Other failures, a reply that can't be parsed included, reach the
    // caller as errors.
    if (error instanceof ApiError && error.status === 404) return null;
    throw error;
  }
}
