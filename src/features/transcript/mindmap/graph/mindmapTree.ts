import { getMindmapDisplayEntries, type MindmapEntry } from '@/core/content/mindmap';

export type MindmapTreeNode = {
  id: string;
  children: MindmapTreeNode[];
  /** Its place in the palette. */
  colorIndex: number;
  /** 0 for the root. */
  depth: number;
  /** All nodes below it. */
  descendantCount: number;
  /** Its place in the outline, by which it folds; null for the root. */
  outlineIndex: number | null;
  text: string;
  /** Seconds on the transcript's clock. */
  time: number | null;
  translation: string | null;
};

/** One root for the whole outline: its own, or the episode. Null for an empty outline. */
export function buildMindmapTree(
  entries: MindmapEntry[],
  translationEntries: MindmapEntry[] | null = null,
  fallbackTitle = '',
): MindmapTreeNode | null {
  const [first] = entries;
  if (!first) return null;
  const display = getMindmapDisplayEntries(entries);
  const translated = translationEntries && getMindmapDisplayEntries(translationEntries);
  const hasRoot = display !== entries;
  const root = createNode({
    id: hasRoot ? 'root-0' : 'root-synthetic',
    text: hasRoot ? first.text : fallbackTitle.trim() || first.text,
    time: hasRoot ? first.time : null,
    translation: hasRoot ? findTranslation(first, translationEntries?.[0]) : null,
  });

  const ancestors = [{ node: root, entryDepth: -1 }];
  display.forEach((entry, index) => {
    while (ancestors.length > 1 && ancestors.at(-1)!.entryDepth >= entry.depth) ancestors.pop();
    const parent = ancestors.at(-1)!.node;
    const node = createNode({
      id: `node-${index}`,
      outlineIndex: index,
      depth: parent.depth + 1,
      colorIndex: parent.colorIndex + parent.children.length,
      text: entry.text,
      time: entry.time,
      translation: findTranslation(entry, translated?.[index]),
    });
    parent.children.push(node);
    for (const { node: ancestor } of ancestors) ancestor.descendantCount++;
    ancestors.push({ node, entryDepth: entry.depth });
  });
  return root;
}

function createNode(known: Partial<MindmapTreeNode> & Pick<MindmapTreeNode, 'id' | 'text'>): MindmapTreeNode {
  return {
    children: [],
    colorIndex: 0,
    depth: 0,
    descendantCount: 0,
    outlineIndex: null,
    time: null,
    translation: null,
    ...known,
  };
}

/** The translated entry at the same index, if it has the same depth. Otherwise the outlines don't match. */
function findTranslation(entry: MindmapEntry, translated: MindmapEntry | undefined): string | null {
  return translated?.depth === entry.depth ? translated.text : null;
}
