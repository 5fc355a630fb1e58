import { useState } from 'react';
import { ActionSheet, type ActionSheetAction } from './ActionSheet';

/**
 * The actions of a list's items in one sheet: draw `menu` beside the list, and call `open(item)` from a row. `open` stays
 * the same between renders.
 */
export function useItemMenu<Item extends object>(getGroups: (item: Item) => ActionSheetAction[][]) {
  const [opened, open] = useState<Item | null>(null);
  const menu = (
    <ActionSheet groups={opened ? getGroups(opened) : []} onClose={() => open(null)} visible={opened !== null} />
  );
  return { menu, open: open as (item: Item) => void };
}
