/**
 * Describes the console and sends the user to the web for it, with actions to copy the address or
 * open it in a browser.
 */
export default {
  title: 'Enterprise Console',
  description: 'Manage shared API access tokens, webhook configuration, usage, and billing.',
  promptTitle: 'Use Enterprise Console on the web',
  promptDescription:
    'Enterprise Console isn’t available in the app yet. Open this address in a browser to manage shared access tokens, webhooks, usage, and billing.',
  copyUrl: 'Copy URL',
  copied: 'Copied',
  openWeb: 'Open in browser',
  notNow: 'Not now',
} as const;
