import type { ConnectionProvider } from '@/core/client/records/connections';
import type { ExportTask } from '@/core/client/records/exports';
import { refuse } from '../http/replies';
import type { Listener } from '../world/listener';

/** Reader uses the connection of Readwise. */
export const getProvider = (target: ExportTask['target']): ConnectionProvider =>
  target === 'reader' ? 'readwise' : (target as ConnectionProvider);

/** Why exports to this destination fail. Null if they work. */
export function refuseExport({ connections }: Listener, target: ExportTask['target']) {
  const provider = getProvider(target);
  if (!connections[provider]?.hasAK) return refuse('not-connected');
  if (provider === 'notion' && !connections.notion?.config) return refuse('not-configured');
  return null;
}
