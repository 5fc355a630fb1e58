/** What this build offers, fixed at build time. */
export const platformCapabilities = {
  offlineDownloads: true,
  daiDetection: true,
  pushNotifications: true,
  computerUploadHandoff: true,
  navigationPanel: false,
} as const;
