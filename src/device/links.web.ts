/** Follows the address as a tap on a link does; a page can't tell whether anything opened. */
export async function openLink(url: string): Promise<void> {
  const link = document.createElement('a');
  link.href = url;
  document.body.append(link);
  link.click();
  link.remove();
}

/** A page cannot open the browser's settings. */
export async function openSettings(): Promise<void> {}
