/** A table with the keys of the English one. A missing or extra key does not compile. */
export type Translation<Table> = {
  readonly [Key in keyof Table]: Table[Key] extends string ? string : Translation<Table[Key]>;
};
