/**
 * Words the editing and sharing of a highlight. Readwise has separate texts for a missing
 * connection, which the user can fix, and a failed delivery.
 */
export default {
  title: 'Share highlight',
  edit: 'Edit text',
  editTitle: 'Edit highlight',
  sendToReadwise: 'Send to Readwise',
  readwiseSentTitle: 'Sent to Readwise',
  readwiseSentDescription: 'This highlight is now in your Readwise library.',
  readwiseNotConnected: 'Connect Readwise before sending highlights.',
  readwiseFailed: 'Readwise could not receive this highlight. Try again later.',
  readwiseFailedTitle: 'Could not send to Readwise',
} as const;
