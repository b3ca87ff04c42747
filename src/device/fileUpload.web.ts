/** In the browser the "file" is an address that the page itself has made. */
export async function putFile(url: string, path: string, headers: Record<string, string>): Promise<number> {
  const body = await (await fetch(path)).blob();
  const { status } = await fetch(url, { method: 'PUT', headers, body });
  return status;
}
