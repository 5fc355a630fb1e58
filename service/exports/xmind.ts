/*
 * Turns an outline of headings and bullets into a tree of topics and packs it as JSON files in a
 * ZIP archive.
 */
import { createZip } from '../files/zip';

interface Topic {
  id: string;
  title: string;
  children?: { attached: Topic[] };
}

/** A mind map file from a markdown outline. */
export function createXmind(title: string, outline: string): Buffer {
  const root: Topic = { id: 'root', title };
  // The path from the root to the latest topic. The root is never removed, so a parent is always
  // found.
  const open: { depth: number; topic: Topic }[] = [{ depth: -1, topic: root }];
  outline.split('\n').forEach((line, index) => {
    const match = /^(#+|-) (.+)$/.exec(line);
    if (!match) return;
    const depth = match[1] === '-' ? 9 : match[1]!.length;
    // Closes topics that are as deep or deeper. After "# A" and "## B", a line "# C" closes both
    // and joins the root. Bullets count as depth 9, so neighbouring bullets become siblings under
    // the last heading.
    while (open.length > 1 && open.at(-1)!.depth >= depth) open.pop();
    const topic: Topic = { id: `topic-${index}`, title: match[2]! };
    const parent = open.at(-1)!.topic;
    parent.children ??= { attached: [] };
    parent.children.attached.push(topic);
    open.push({ depth, topic });
  });
  return createZip({
    'content.json': JSON.stringify([{ id: 'sheet', class: 'sheet', title, rootTopic: root }]),
    'metadata.json': JSON.stringify({ creator: { name: 'Sonivex' } }),
    'manifest.json': JSON.stringify({ 'file-entries': { 'content.json': {}, 'metadata.json': {} } }),
  });
}
