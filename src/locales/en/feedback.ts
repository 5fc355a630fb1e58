/**
 * Labels the feedback form and words its failure to load.
 */
export default {
  title: 'Feedback',
  description: 'Share ideas or tell us what could be better.',
  report: 'Report',
  loadError: 'Could not load the feedback form. Check your connection and try again.',
} as const;
