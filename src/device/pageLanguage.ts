/** A phone knows its language. */
export function setPageLanguage(_culture: string): void {}
