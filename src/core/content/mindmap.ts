import { parseEpisodeTimestamp } from './timestamp';

/** One entry of the mind map. An entry's parent is the nearest earlier one with a smaller depth. */
export type MindmapEntry = {
  /** From 0, the outermost level, to 6. */
  depth: number;
  text: string;
  /** The time that it refers to, in seconds of transcript time. */
  time: number | null;
};

const MAX_DEPTH = 6;

type OutlineLine = { text: string; time: number | null } & (
  { kind: 'heading'; level: number } | { kind: 'item'; indent: number } | { kind: 'text' }
);

/** Reads the markdown outline that the service writes: headings, lists below them, and plain lines. */
export function parseMindmapEntries(markdown: string): MindmapEntry[] {
  const lines = readOutline(markdown);
  const indents = [...new Set(lines.flatMap((line) => (line.kind === 'item' ? line.indent : [])))].sort(
    (a, b) => a - b,
  );
  let headingDepth = -1;
  return lines.map((line) => {
    if (line.kind === 'heading') headingDepth = line.level - 1;
    const depth =
      line.kind === 'heading'
        ? headingDepth
        : headingDepth + 1 + (line.kind === 'item' ? indents.indexOf(line.indent) : 0);
    return { depth: Math.min(MAX_DEPTH, depth), text: line.text, time: line.time };
  });
}

function readOutline(markdown: string): OutlineLine[] {
  const lines: OutlineLine[] = [];
  let inFence = false;
  for (const line of markdown.split(/\r?\n/)) {
    const trimmed = line.trim();
    if (trimmed.startsWith('```')) inFence = !inFence;
    else if (trimmed && !inFence) lines.push(readOutlineLine(line, trimmed));
  }
  return lines.filter((line) => line.text !== '');
}

function readOutlineLine(line: string, trimmed: string): OutlineLine {
  const heading = /^(#{1,6})\s+(.+)$/.exec(trimmed);
  if (heading) return { kind: 'heading', level: heading[1]!.length, ...readContent(heading[2]!) };
  const item = /^(\s*)(?:[-*+]|\d+[.)])\s+(.+)$/.exec(line);
  if (item) return { kind: 'item', indent: item[1]!.replaceAll('\t', '  ').length, ...readContent(item[2]!) };
  return { kind: 'text', ...readContent(trimmed) };
}

/**
 * A time is written as a link without an address: "[01:02](#)". An address may hold pairs of round brackets. Otherwise a
 * pattern ends where the next bracket begins: a line of 100,000 brackets would be searched 100,000 times.
 */
function readContent(content: string) {
  const moment = /\[([^[\]]*)\]\(#\)/.exec(content);
  const text = content
    .replace(/\[[^[\]]*\]\(#\)/g, '')
    .replace(/\[([^[\]]*)\]\([^()]*(?:\([^()]*\)[^()]*)*\)/g, '$1')
    .replace(/<[^<>]*>/g, '')
    .replace(/[*_~`]/g, '')
    .trim();
  return { text, time: parseEpisodeTimestamp(moment?.[1]) };
}

/** A single root only repeats the title of the episode, so the views leave it out. */
export function getMindmapDisplayEntries(entries: MindmapEntry[]): MindmapEntry[] {
  const [root, ...rest] = entries;
  const isLoneRoot = root?.depth === 0 && rest.length > 0 && rest.every((entry) => entry.depth > 0);
  return isLoneRoot ? rest.map((entry) => ({ ...entry, depth: entry.depth - 1 })) : entries;
}

function isBranch(entries: MindmapEntry[], index: number): boolean {
  return index + 1 < entries.length && entries[index + 1]!.depth > entries[index]!.depth;
}

export function getMindmapBranchIndexes(entries: MindmapEntry[]): Set<number> {
  return new Set([...entries.keys()].filter((index) => isBranch(entries, index)));
}

type VisibleMindmapEntry = {
  entry: MindmapEntry;
  hasChildren: boolean;
  /** Its index among all entries. Collapsed entries are stored by this index. */
  index: number;
};

export function getVisibleMindmapEntries(
  entries: MindmapEntry[],
  collapsed: ReadonlySet<number>,
): VisibleMindmapEntry[] {
  const visible: VisibleMindmapEntry[] = [];
  let hiddenBelow = Infinity;
  entries.forEach((entry, index) => {
    if (entry.depth > hiddenBelow) return;
    const hasChildren = isBranch(entries, index);
    hiddenBelow = hasChildren && collapsed.has(index) ? entry.depth : Infinity;
    visible.push({ entry, hasChildren, index });
  });
  return visible;
}

/** The outline opens with its top-level branches open. */
export function getInitialMindmapCollapsedIndexes(entries: MindmapEntry[]): Set<number> {
  const collapsed = getMindmapBranchIndexes(entries);
  let shallowest = Infinity;
  entries.forEach(({ depth }, index) => {
    if (depth <= shallowest) collapsed.delete(index);
    shallowest = Math.min(shallowest, depth);
  });
  return collapsed;
}

/** The graph opens with its root alone. */
export function getInitialMindmapGraphCollapsedIndexes(entries: MindmapEntry[]): Set<number> {
  const collapsed = getMindmapBranchIndexes(entries);
  const shallowest = Math.min(...entries.map(({ depth }) => depth));
  collapsed.delete(entries.findIndex(({ depth }) => depth === shallowest));
  return collapsed;
}
