// An error text of the audio player can begin with one of these tags. The phone's player writes them (see patches/),
// and so does its browser twin.

/** The host answered that the recording does not exist. */
export const AUDIO_UNAVAILABLE_ERROR_TAG = '[sonivex-unavailable]';
/** The host has no valid https. */
export const TRANSPORT_SECURITY_ERROR_TAG = '[sonivex-transport-security]';
