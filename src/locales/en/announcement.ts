/**
 * Labels the opening and dismissing of an announcement; `open` needs its `title`.
 */
export default {
  open: 'Open announcement: {{title}}',
  dismiss: 'Dismiss announcement',
} as const;
