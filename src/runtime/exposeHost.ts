/** Only for browsers. On a phone the system itself starts and stops the media root. */
export {};
