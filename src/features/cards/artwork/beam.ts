/*
 * Derives the measures of a face from the hash of a name, without any randomness. Remainders and
 * single digits of the one hash choose colours, offsets, angles and the mouth, so changing any of
 * these formulas changes the faces of existing names.
 */
import { getSignedUnit, hashName, isDigitEven, pickColor } from './hashName';

const BEAM_COLORS = ['#FFAD08', '#EDD75A', '#73B06F', '#0C8F8F', '#405059'];
/** The side of the square that the face is drawn in. */
export const BEAM_SIZE = 36;

type Beam = {
  background: string;
  wrapper: { color: string; x: number; y: number; rotation: number; scale: number; radius: number };
  face: { color: string; x: number; y: number; rotation: number; leftEye: number; rightEye: number };
  mouth: { path: string; isOpen: boolean };
};

/** A face that belongs to a name. */
export function createBeam(name: string): Beam {
  const hash = hashName(name);
  const color = pickColor(BEAM_COLORS, hash);
  // Lifts units below 5 by 4, so -5 becomes -1 and 4 becomes 8, while 5 to 9 stay.
  const nudge = (unit: number) => (unit < 5 ? unit + 4 : unit);
  const x = nudge(getSignedUnit(hash, 10, 1));
  const y = nudge(getSignedUnit(hash, 10, 2));
  const eyeSpread = hash % 5;
  const mouthY = 19 + (hash % 3);
  const isOpen = !isDigitEven(hash, 2);
  return {
    background: pickColor(BEAM_COLORS, hash + 13),
    wrapper: {
      color,
      x,
      y,
      rotation: hash % 360,
      scale: 1 + (hash % 3) / 10,
      radius: isDigitEven(hash, 1) ? BEAM_SIZE : 6,
    },
    face: {
      color: getBrightness(color) >= 128 ? '#000000' : '#FFFFFF',
      x: x > 6 ? x / 2 : getSignedUnit(hash, 8, 1),
      y: y > 6 ? y / 2 : getSignedUnit(hash, 7, 2),
      rotation: getSignedUnit(hash, 10, 3),
      leftEye: 14 - eyeSpread,
      rightEye: 20 + eyeSpread,
    },
    mouth: { path: isOpen ? `M13,${mouthY} a1,0.75 0 0,0 10,0` : `M15 ${mouthY}c2 1 4 1 6 0`, isOpen },
  };
}

/**
 * Weighted brightness from 0 to 255. #FFAD08 gives about 179, so its face is black; #405059 gives
 * about 76, so its face is white.
 */
function getBrightness(hex: string): number {
  const value = parseInt(hex.slice(1), 16);
  return (299 * (value >> 16) + 587 * ((value >> 8) & 255) + 114 * (value & 255)) / 1000;
}
