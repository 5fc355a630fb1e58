/**
 * Labels the home sections' controls; `reorder` and `toggle` need a `title`.
 */
export default {
  moveDown: 'Move section down',
  moveUp: 'Move section up',
  reorder: 'Reorder {{title}}',
  title: 'Customize home',
  toggle: 'Show {{title}}',
} as const;
