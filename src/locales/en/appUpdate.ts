/**
 * Words the choice of update channel, the check and the download. `versionLabel` needs two values:
 * 2.1 and 45 give "Version 2.1 (45)".
 */
export default {
  channel: 'Update channel',
  channelPreview: 'Preview',
  channelStable: 'Stable',
  check: 'Check for updates',
  upToDate: 'You’re on the latest version.',
  checkFailed: 'Couldn’t check for updates. Try again later.',
  title: 'New version available',
  versionLabel: 'Version {{version}} ({{build}})',
  whatsNew: 'What’s new',
  installHint: 'The update downloads in your browser. Open the downloaded file to install it.',
  download: 'Download update',
  later: 'Remind me later',
} as const;
