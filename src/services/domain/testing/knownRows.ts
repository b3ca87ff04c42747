/** For tests and the sandbox: a list of their own, which is known to be long enough to be taken apart. */
export const knownRows = <Row>(rows: readonly Row[]) =>
  rows as unknown as [Row, Row, Row, Row, Row, Row, Row, Row, ...Row[]];
