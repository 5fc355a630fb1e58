/**
 * Names the four tabs; `tabs.library` also serves the language-change test.
 */
export default {
  ask: 'Ask',
  home: 'Home',
  library: 'Library',
  you: 'You',
} as const;
