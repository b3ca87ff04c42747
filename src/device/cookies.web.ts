/** Those that the page may see; the server alone can delete the others. */
export async function clearAllCookies(): Promise<boolean> {
  const names = document.cookie.split(';').map((cookie) => cookie.split('=')[0]?.trim());
  for (const name of names) document.cookie = `${name}=; expires=Thu, 01 Jan 1970 00:00:00 GMT; path=/`;
  return names.some(Boolean);
}
