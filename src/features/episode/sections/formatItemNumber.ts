/** 01, 02 … 100: the number of an entry in a list, from its index. */
export const formatItemNumber = (index: number): string => String(index + 1).padStart(2, '0');
