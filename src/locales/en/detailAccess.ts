export default {
  privateTitle: 'Access denied',
  privateEpisode: 'This episode was imported by another user and marked as private.',
  privatePodcast: 'This podcast was imported by another user and marked as private.',
  privateEpisodeSignedOut: 'This episode is private. Sign in to access your private content.',
  privatePodcastSignedOut: 'This podcast is private. Sign in to access your private content.',
  copyrightTitle: 'Copyright restricted',
  copyrightEpisode: 'This episode has been removed at the request of the copyright holder.',
  copyrightPodcast: 'This podcast has been removed at the request of the copyright holder.',
  rateLimitTitle: 'Request limit exceeded',
  rateLimitDescription: 'Please try again later.',
} as const;
