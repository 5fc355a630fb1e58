/**
 * Words the scheduling of an export that runs once processing has finished, including the cases
 * where it fails or already exists. `destinations` and `notReady` share the same three keys, so a
 * new destination needs an entry in both. `reader` is set up through Readwise, hence the name in
 * its `notReady` text. `errors.unknown` is the general wording beside the specific `unavailable`.
 */
export default {
  description:
    'Export “{{title}}” automatically after AI processing finishes. You can leave this screen after scheduling.',
  destination: 'Destination',
  failedTitle: 'Could not schedule the export',
  originalLanguage: 'Exports in the original language, including summary, outlines, keywords and highlights.',
  processAction: 'Process & export',
  whenReadyAction: 'Export when ready',
  scheduledTitle: 'Automatic export scheduled',
  scheduledDescription: 'You can leave this screen. The export continues in the background.',
  reusedTitle: 'An automatic export already exists',
  reusedDescription: 'View tasks to check its options and status.',
  viewTasks: 'View tasks',
  destinations: {
    notion: 'Notion',
    obsidian: 'Obsidian',
    reader: 'Reader',
  },
  errors: {
    unavailable: 'The episode is unavailable. Processing was not started.',
    unknown: 'Could not schedule the export.',
  },
  notReady: {
    notion: 'Connect Notion and choose a database before scheduling.',
    obsidian: 'Connect the Sonivex Obsidian plugin in Connections before scheduling.',
    reader: 'Connect Readwise before scheduling.',
  },
} as const;
