import { useState } from 'react';
import type { NotionDatabase } from '@/core/client/records/connections';
import { getDefaultMappings, type FieldMappings, type NotionSide, type SideChoice } from './notionConfiguration';

type NotionDatabases = Record<string, NotionDatabase>;
type Stored = { databaseId: string; fieldMappings: FieldMappings } | null | undefined;

/** The database that is chosen for episodes or for clips, and what goes where. */
export function useNotionSide(side: NotionSide, stored: Stored, databases: NotionDatabases | undefined) {
  const [databaseId, setDatabaseId] = useState(stored?.databaseId ?? '');
  const [mappings, setMappings] = useState(stored?.fieldMappings ?? null);
  const findDatabase = (id: string) => Object.values(databases ?? {}).find((known) => known.id === id) ?? null;
  const database = findDatabase(databaseId);
  const choice: SideChoice | null = database && mappings && { database, mappings };

  return {
    databaseId,
    choice,
    /** Back at the stored database, its stored mappings return. */
    selectDatabase(id: string) {
      const chosen = findDatabase(id);
      if (!chosen) return;
      setDatabaseId(id);
      setMappings(id === stored?.databaseId ? stored.fieldMappings : getDefaultMappings(side, chosen));
    },
    clear() {
      setDatabaseId('');
      setMappings(null);
    },
    map: (key: string, property: string | undefined) =>
      setMappings((current) => current && { ...current, [key]: property }),
  };
}
