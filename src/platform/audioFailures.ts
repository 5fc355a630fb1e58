// Begins of error texts, written by the phone's audio player (see patches/) and its browser twin.

/** The host says that there is no such recording. */
export const AUDIO_UNAVAILABLE_ERROR_TAG = '[sonivex-unavailable]';
/** The connection could not be made safe. */
export const TRANSPORT_SECURITY_ERROR_TAG = '[sonivex-transport-security]';
