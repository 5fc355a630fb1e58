/** The phone may report large counts as big integers. */
export const toByteCount = (value: number | bigint): number => Number(value);
