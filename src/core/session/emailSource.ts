/** Tells the service which app its e-mail links shall lead back to. */
export const getAuthEmailSource = () => 'android' as const;
