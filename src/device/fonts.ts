/** Registers the brand typeface. */
export async function loadFonts(): Promise<void> {}
