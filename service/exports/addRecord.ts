/*
 * Writes an entry to the listener's export history and returns the address of the exported item.
 * `runTask` calls it once an export has gone through.
 */
import type { ExportRecord, ExportTask } from '@/core/client/records/exports';
import { getProvider } from '../connections/refuseExport';
import type { Listener } from '../world/listener';
import type { World } from '../world/world';

export const getResultAddress = (target: ExportTask['target'], id: string | number) =>
  `https://${getProvider(target)}.example.com/sonivex/${id}`;

export function addRecord(
  world: World,
  { outbox, connections }: Listener,
  item: Pick<ExportRecord, 'itemType' | 'itemId' | 'target' | 'trigger'>,
): string {
  const externalUrl = getResultAddress(item.target, item.itemId);
  const { config } = connections.notion ?? {};
  // New records go to the front. An Obsidian record starts as 'pending' and carries no address,
  // although the function still returns one. For Notion, clips and episodes can go to different
  // databases; without a config the record has no destination.
  outbox.records.unshift({
    ...item,
    status: item.target === 'obsidian' ? 'pending' : 'sent',
    exportedAt: world.isoTime(),
    ...(item.target === 'obsidian' ? {} : { externalUrl }),
    ...(item.target === 'notion' && config
      ? { destination: item.itemType === 'clip' ? config.clipConfig?.databaseId : config.databaseId }
      : {}),
  });
  return externalUrl;
}
