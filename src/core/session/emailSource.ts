/** Tells the service which app the links in its e-mails should open. */
export const getAuthEmailSource = () => 'android' as const;
