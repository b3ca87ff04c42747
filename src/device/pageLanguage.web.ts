/** By it browsers choose the shape of Chinese and Japanese signs, write capitals and read aloud. */
export function setPageLanguage(culture: string): void {
  globalThis.document?.documentElement.setAttribute('lang', culture);
}
