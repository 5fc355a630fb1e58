export default {
  destinations: {
    notion: 'Notion',
    obsidian: 'Obsidian',
    reader: 'Reader',
  },
};
