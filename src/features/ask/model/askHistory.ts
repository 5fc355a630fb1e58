import type { AskHistoryItem } from '@/core/client/records/ask';
import { parseIsoDate } from '@/ui/parseDate';

const groupKeys = ['today', 'past7Days', 'earlier'] as const;
type AskHistoryGroupKey = (typeof groupKeys)[number];
type AskHistoryGroup = { key: AskHistoryGroupKey; items: AskHistoryItem[] };

const SIX_DAYS_MS = 6 * 24 * 60 * 60 * 1000;

/** Groups the questions by day. Empty groups are left out, and each group keeps the order of the items. */
export function groupAskHistoryItems(items: readonly AskHistoryItem[], now = new Date()): AskHistoryGroup[] {
  const today = new Date(now.getFullYear(), now.getMonth(), now.getDate()).getTime();
  const getGroup = ({ UpdatedAt }: AskHistoryItem): AskHistoryGroupKey => {
    const time = parseIsoDate(UpdatedAt)?.getTime();
    if (time === undefined || time < today - SIX_DAYS_MS) return 'earlier';
    return time >= today ? 'today' : 'past7Days';
  };
  return groupKeys
    .map((key) => ({ key, items: items.filter((item) => getGroup(item) === key) }))
    .filter((group) => group.items.length > 0);
}

/** What the history's list shows: the heading of each group, then its questions. */
export type AskHistoryListEntry =
  | { kind: 'group'; id: string; groupKey: AskHistoryGroupKey }
  | { kind: 'item'; id: string; item: AskHistoryItem; showDivider: boolean };

export const buildHistoryEntries = (items: readonly AskHistoryItem[]): AskHistoryListEntry[] =>
  groupAskHistoryItems(items).flatMap(({ key, items }): AskHistoryListEntry[] => [
    { kind: 'group', id: `group-${key}`, groupKey: key },
    ...items.map((item, index) => ({
      kind: 'item' as const,
      id: item.AnswerHash,
      item,
      showDivider: index < items.length - 1,
    })),
  ]);
