/** Nothing to do on a phone, where the system itself stops and starts the media root. */
export {};
