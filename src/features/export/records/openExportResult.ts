import { openNativeAppUrl } from '@/core/links/openNativeAppUrl';
import { openWebAddress } from '@/core/links/openWebAddress';
import { noteFailure } from '@/core/noteFailure';

/** Opens what an export has made: a page of the web, or a note in Obsidian. When nothing opens it, nothing happens. */
export async function openExportResult(address: string): Promise<void> {
  if (address.startsWith('obsidian://')) return openNativeAppUrl(address);
  await openWebAddress(address).catch((error) => noteFailure('export: open the result', error));
}
