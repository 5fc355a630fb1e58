/**
 * File endings, destinations and locations for an episode export, which keep their English form
 * and are listed in `NAMES`. The location key `new` is shown as Inbox, so key and label differ
 * there.
 */
export default {
  fileHints: {
    markdown: '.md',
    pdf: '.pdf',
    srt: '.srt',
    xmind: '.xmind',
  },
  destinations: {
    logseq: {
      title: 'Logseq',
    },
    markdown: {
      title: 'Markdown',
    },
    notion: {
      title: 'Notion',
    },
    obsidian: {
      title: 'Obsidian',
    },
    pdf: {
      title: 'PDF',
    },
    readwise: {
      title: 'Readwise',
    },
    xmind: {
      title: 'XMind',
    },
  },
  locations: {
    archive: 'Archive',
    later: 'Later',
    new: 'Inbox',
  },
};
