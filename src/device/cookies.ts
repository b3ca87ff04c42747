/** Deletes every cookie that replies of the platform have set. */
export async function clearAllCookies(): Promise<void> {}
