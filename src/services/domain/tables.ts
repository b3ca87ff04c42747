/** The union of the values of a constant table. */
export type ValueOf<Table> = Table[keyof Table];

/** A table whose members are sent to the platform under their own names. */
export const sameAsNames = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, name])) as { readonly [Key in Name]: Key };
