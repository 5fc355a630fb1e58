/*
 * Looks up the native audio module once, at import; the result is null in builds without it.
 */
import { requireOptionalNativeModule } from 'expo';
import type { SonivexAudio } from './sonivexAudio.types';

export const sonivexAudio = requireOptionalNativeModule<SonivexAudio>('SonivexAudio');
