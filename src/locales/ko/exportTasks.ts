/**
 * Names of the export targets; `reader` appears here in full as Readwise Reader, unlike in the
 * export records.
 */
export default {
  targets: {
    notion: 'Notion',
    obsidian: 'Obsidian',
    reader: 'Readwise Reader',
    readwise: 'Readwise',
  },
};
