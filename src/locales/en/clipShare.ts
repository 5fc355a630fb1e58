/**
 * Words the sharing of a clip by public link or image.
 */
export default {
  title: 'Share clip',
  publicLink: 'Public link',
  publicLinkDescription:
    'Anyone with the link can view this clip. The QR code in the image always opens the episode at this clip.',
} as const;
