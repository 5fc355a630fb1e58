/**
 * Labels the app's version and build details; no text takes a value.
 */
export default {
  title: 'About',
  description: 'App version and build information.',
  version: 'Version',
  build: 'Build',
} as const;
