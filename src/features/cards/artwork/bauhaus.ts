import { getSignedUnit, hashName, isDigitEven, pickColor } from './hashName';

const BAUHAUS_COLORS = ['#c8cfae', '#96b397', '#525574', '#5c3e62', '#9b5f7b'];
/** The side of the square that the shapes are drawn in. */
export const BAUHAUS_SIZE = 80;

export type BauhausShape = { color: string; rotation: number; x: number; y: number; isSquare: boolean };

function getBauhausShape(hash: number, index: number): BauhausShape {
  const number = hash * (index + 1);
  const range = 23 - index;
  return {
    color: pickColor(BAUHAUS_COLORS, hash + index),
    rotation: number % 360,
    x: getSignedUnit(number, range, 1),
    y: getSignedUnit(number, range, 2),
    isSquare: isDigitEven(hash, 2),
  };
}

/** Flat shapes that belong to a name, from the ground up. */
export function createBauhaus(name: string) {
  const hash = hashName(name);
  const shape = (index: number) => getBauhausShape(hash, index);
  return { ground: shape(0), bar: shape(1), circle: shape(2), line: shape(3) };
}
