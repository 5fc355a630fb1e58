/**
 * Words the copying and sharing of an image, with separate texts for failed creation and missing
 * device support.
 */
export default {
  copyImage: 'Copy image',
  imageCopied: 'Image copied',
  shareImage: 'Share image',
  shareLink: 'Share link',
  failedTitle: 'Could not share',
  failed: 'Sonivex could not create the share image. Try again.',
  unavailable: 'File sharing is not available on this device',
} as const;
