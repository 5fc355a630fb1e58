/**
 * Words the history of exports and the notice before a repeated one. `sent` and `queued` need
 * three values, as in "Sent to Notion · today · Manual". The notices put a full stop after
 * `record`, so that value must come without one. `targets` includes Readwise, but `alreadySent`
 * has no entry for it.
 */
export default {
  sendAgain: 'Send again',
  sent: 'Sent to {{target}} · {{date}} · {{trigger}}',
  queued: 'Queued for {{target}} · {{date}} · {{trigger}}',
  open: 'Open',
  openLabel: 'Open in {{target}}',
  alreadyQueued: {
    obsidian: {
      description: '{{record}}. Sending again updates the queued note waiting for your Obsidian vault.',
      title: 'Already queued for Obsidian',
    },
  },
  alreadySent: {
    notion: {
      description: '{{record}}. Sending again creates another page in the same database.',
      title: 'Already sent to Notion',
    },
    obsidian: {
      description: '{{record}}. Sending again queues an updated note for your Obsidian vault.',
      title: 'Already sent to Obsidian',
    },
    reader: {
      description: '{{record}}. Sending again creates another document in Reader.',
      title: 'Already sent to Reader',
    },
  },
  targets: {
    notion: 'Notion',
    obsidian: 'Obsidian',
    reader: 'Reader',
    readwise: 'Readwise',
  },
  triggers: {
    api: 'API',
    auto: 'Automatic',
    manual: 'Manual',
  },
} as const;
