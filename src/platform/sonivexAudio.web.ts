import type { SonivexAudio } from './sonivexAudio.types';

export const sonivexAudio: SonivexAudio | null = null;
