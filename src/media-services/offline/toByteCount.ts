/** The phone may report large counts as `bigint`. */
export const toByteCount = (value: number | bigint): number => Number(value);
