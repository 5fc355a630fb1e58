export default {
  targets: {
    notion: 'Notion',
    obsidian: 'Obsidian',
    reader: 'Reader',
    readwise: 'Readwise',
  },
  triggers: {
    api: 'API',
  },
};
