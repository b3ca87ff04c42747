export const Constants = {
  /** How many items a paged list asks for at a time. */
  defaultPageSize: 20,
};
