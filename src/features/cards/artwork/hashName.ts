/** Turns a name into a number from 0 to 2^31. Drawings that follow from a name use it. */
export function hashName(name: string): number {
  let hash = 0;
  for (let index = 0; index < name.length; index++) hash = (Math.imul(hash, 31) + name.charCodeAt(index)) | 0;
  return Math.abs(hash);
}

/** One of `colors`, going round. */
export function pickColor(colors: readonly string[], number: number): string {
  return colors[number % colors.length]!;
}

function getDigit(number: number, place: number): number {
  return Math.floor(number / 10 ** place) % 10;
}

export function isDigitEven(number: number, place: number): boolean {
  return getDigit(number, place) % 2 === 0;
}

/** A number below `range`, negative where the digit at `place` is even. */
export function getSignedUnit(number: number, range: number, place: number): number {
  const unit = number % range;
  // Never -0, which reads "-0" in a drawing and equals no 0 in a test.
  return isDigitEven(number, place) && unit !== 0 ? -unit : unit;
}
