import type { MindmapEntry } from './mindmap';

/** The lines that the outline draws beside one entry. Colours are indexes into the palette of the screen. */
export type MindmapConnector = {
  colorIndex: number;
  /** Null at the top level, as is the next sibling's colour. */
  parentDepth: number | null;
  nextSiblingColorIndex: number | null;
  /** Lines of outer levels that continue below this row, the outermost first. */
  through: { colorIndex: number; depth: number }[];
};

type Node = { depth: number; parent: Node | null; colorIndex: number; nextSibling: Node | null };

export function getMindmapConnectors(entries: MindmapEntry[]): MindmapConnector[] {
  return linkEntries(entries).map((node) => ({
    colorIndex: node.colorIndex,
    parentDepth: node.parent?.depth ?? null,
    nextSiblingColorIndex: (node.parent && node.nextSibling?.colorIndex) ?? null,
    through: getLinesThrough(node),
  }));
}

/** Siblings get successive colours, starting with the colour of their parent. */
function linkEntries(entries: MindmapEntry[]): Node[] {
  const youngestChild = new Map<Node | null, Node>();
  const ancestors: Node[] = [];
  return entries.map(({ depth }) => {
    while (ancestors.length > 0 && ancestors.at(-1)!.depth >= depth) ancestors.pop();
    const parent = ancestors.at(-1) ?? null;
    const sibling = youngestChild.get(parent);
    const colorIndex = sibling ? sibling.colorIndex + 1 : (parent?.colorIndex ?? 0);
    const node: Node = { depth, parent, colorIndex, nextSibling: null };
    if (sibling) sibling.nextSibling = node;
    youngestChild.set(parent, node);
    ancestors.push(node);
    return node;
  });
}

function getLinesThrough(node: Node): MindmapConnector['through'] {
  const lines: MindmapConnector['through'] = [];
  for (let ancestor = node.parent; ancestor?.parent; ancestor = ancestor.parent) {
    if (ancestor.nextSibling) {
      lines.unshift({ colorIndex: ancestor.nextSibling.colorIndex, depth: ancestor.parent.depth });
    }
  }
  return lines;
}
