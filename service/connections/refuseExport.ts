import type { ConnectionProvider } from '@/core/client/records/connections';
import type { ExportTask } from '@/core/client/records/exports';
import { refuse } from '../http/replies';
import type { Listener } from '../world/listener';

/** Reader belongs to the connection with Readwise. */
export const getProvider = (target: ExportTask['target']): ConnectionProvider =>
  target === 'reader' ? 'readwise' : target;

/** Why nothing can be sent there, or null when it can. */
export function refuseExport({ connections }: Listener, target: ExportTask['target']) {
  const provider = getProvider(target);
  if (!connections[provider]?.hasAK) return refuse('not-connected');
  if (provider === 'notion' && !connections.notion?.config) return refuse('not-configured');
  return null;
}
