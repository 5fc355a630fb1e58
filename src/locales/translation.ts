/** The keys of an English table with texts of another language: what is missing or too much doesn't compile. */
export type Translation<Table> = {
  readonly [Key in keyof Table]: Table[Key] extends string ? string : Translation<Table[Key]>;
};
