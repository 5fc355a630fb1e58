import { ApiError } from './client/apiError';
import { ScopeEndedError } from './scope';

/**
 * Writes a failure to the log that no screen reports: `.catch((error) => noteFailure('clips: send', error))`.
 * An empty `catch` is right only where nothing is lost, such as a haptic tap.
 */
export function noteFailure(where: string, error: unknown): void {
  if (error instanceof ScopeEndedError) return;
  console.warn(`${where}: ${describe(error)}`);
}

/**
 * The log may become part of a bug report. So leave out tokens, the queries of addresses and replies of the service.
 */
function describe(error: unknown): string {
  if (error instanceof ApiError) return `${error.method} ${error.schemaPath ?? 'a file'} answered ${error.status}`;
  if (!(error instanceof Error)) return hideSecrets(String(error));
  const cause = error.cause === undefined ? '' : ` (${describe(error.cause)})`;
  return `${error.name}: ${hideSecrets(error.message)}${cause}`;
}

const hideSecrets = (text: string) =>
  text.replace(/\?[^\s'")]+/g, '?…').replace(/\b(Bearer\s+)?eyJ[\w-]+(\.[\w-]+)*/g, '(token)');
