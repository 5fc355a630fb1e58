export default {
  title: 'Feedback',
  description: 'Share ideas or tell us what could be better.',
  report: 'Report',
  loadError: 'Could not load the feedback form. Check your connection and try again.',
  thanks: 'Thanks!',
  reviewDescription:
    'We really appreciate your support! Would you mind leaving us a review on the App Store? It helps us reach more podcast lovers.',
  leaveReview: 'Leave a review',
  noThanks: 'No thanks',
} as const;
